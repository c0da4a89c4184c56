import Svg, { Circle, Path, type SvgProps } from 'react-native-svg';

/** Somebody without a picture; the avatar's colour shows around the figure. */
export function PersonArt(props: SvgProps) {
  return (
    <Svg viewBox="0 0 56 56" aria-hidden {...props}>
      <Circle cx={28} cy={22} r={9.5} fill="#FFFFFF" />
      <Path d="M8 56C8 43 16 36 28 36C40 36 48 43 48 56Z" fill="#FFFFFF" />
    </Svg>
  );
}
