import { dragFrame, fittedSize, type Grip } from './cropFrame';

const picture = { width: 300, height: 400 };
const frame = { left: 50, top: 50, width: 100, height: 200 };

it.each<[string, Grip, number, number, number[]]>([
  ['moves as a whole', 'all', 20, -10, [70, 40, 100, 200]],
  ['stops at the far edges', 'all', 900, 900, [200, 200, 100, 200]],
  ['grows from a corner up to the edge', 'topLeft', -90, -10, [0, 40, 150, 210]],
  ['shrinks from the other one, but not to nothing', 'bottomRight', -500, -20, [50, 50, 40, 180]],
])('the frame %s', (_name, grip, x, y, [left, top, width, height]) => {
  expect(dragFrame(frame, grip, x, y, picture)).toEqual({ left, top, width, height });
});

it.each([
  ['keeps its shape inside the target', { width: 1000, height: 1000 }, [750, 1000]],
  ['is never enlarged', { width: 9000, height: 9000 }, [3000, 4000]],
  ['keeps its size without a target', {}, [3000, 4000]],
])('a picture %s', (_name, target, [width, height]) => {
  expect(fittedSize({ width: 3000, height: 4000 }, target)).toEqual({ width, height });
});
