export interface Frame {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface Size {
  width: number;
  height: number;
}

/** What of the frame is being dragged: a corner, or the whole of it. */
export type Grip = 'topLeft' | 'topRight' | 'bottomLeft' | 'bottomRight' | 'all';

const SMALLEST = 40;

const between = (low: number, value: number, high: number) =>
  Math.max(low, Math.min(value, Math.max(low, high)));

/** The frame after a drag. It stays inside the picture and never gets too small to grip. */
export function dragFrame(frame: Frame, grip: Grip, x: number, y: number, picture: Size): Frame {
  if (grip === 'all') {
    return {
      ...frame,
      left: between(0, frame.left + x, picture.width - frame.width),
      top: between(0, frame.top + y, picture.height - frame.height),
    };
  }
  let right = frame.left + frame.width;
  let bottom = frame.top + frame.height;
  let { left, top } = frame;
  if (grip === 'topLeft' || grip === 'bottomLeft') left = between(0, left + x, right - SMALLEST);
  else right = between(left + SMALLEST, right + x, picture.width);
  if (grip === 'topLeft' || grip === 'topRight') top = between(0, top + y, bottom - SMALLEST);
  else bottom = between(top + SMALLEST, bottom + y, picture.height);
  return { left, top, width: right - left, height: bottom - top };
}

/** The size that a picture is brought to: as large as the target allows, never stretched. */
export function fittedSize(picture: Size, target: Partial<Size>): Size {
  const scale = Math.min(
    1,
    (target.width || picture.width) / picture.width,
    (target.height || picture.height) / picture.height,
  );
  return {
    width: Math.max(1, Math.round(picture.width * scale)),
    height: Math.max(1, Math.round(picture.height * scale)),
  };
}
