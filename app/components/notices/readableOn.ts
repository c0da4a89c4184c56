import { palette } from '@/core/theme';

function luminance(hex: string): number {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const share = Number.parseInt(hex.slice(at, at + 2), 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: string, other: string): number {
  const [low, high] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (high + 0.05) / (low + 0.05);
}

/** White or black, whichever is easier to read on a colour; white where the colour isn't "#rrggbb". */
export function readableOn(background: string): string {
  if (!/^#[0-9a-f]{6}/i.test(background)) return palette.white;
  const isDark = contrast(palette.white, background) >= contrast(palette.black, background);
  return isDark ? palette.white : palette.black;
}
