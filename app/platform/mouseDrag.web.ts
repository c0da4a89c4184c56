import type { DragWithMouse } from './mouseDrag.types';
import { dropStrayClick } from './strayClick.web';

/** Less than this is an unsteady click. */
const SLACK = 5;

/** What moves sideways under the pointer, if anything does. */
function stripUnder(target: Element | null): Element | undefined {
  for (let at = target; at && !at.matches('input, textarea'); at = at.parentElement) {
    const isWider = at.scrollWidth > at.clientWidth + 1;
    if (isWider && /auto|scroll/.test(getComputedStyle(at).overflowX)) return at;
  }
  return undefined;
}

export const dragWithMouse: DragWithMouse = () => {
  if (typeof document === 'undefined') return () => {};
  let drag: { strip: Element; from: number; scrolled: number; isMoving: boolean } | undefined;

  const grab = ({ pointerType, button, target, clientX }: PointerEvent) => {
    const strip = pointerType === 'mouse' && button === 0 && stripUnder(target as Element);
    drag = strip
      ? { strip, from: clientX, scrolled: strip.scrollLeft, isMoving: false }
      : undefined;
  };
  const move = ({ clientX, buttons }: PointerEvent) => {
    if (!drag || buttons === 0) return;
    const by = clientX - drag.from;
    drag.isMoving ||= Math.abs(by) > SLACK;
    if (drag.isMoving) drag.strip.scrollLeft = drag.scrolled - by;
  };
  const letGo = () => {
    if (drag?.isMoving) dropStrayClick();
    drag = undefined;
  };
  document.addEventListener('pointerdown', grab, true);
  document.addEventListener('pointermove', move, true);
  document.addEventListener('pointerup', letGo, true);
  return () => {
    document.removeEventListener('pointerdown', grab, true);
    document.removeEventListener('pointermove', move, true);
    document.removeEventListener('pointerup', letGo, true);
  };
};
