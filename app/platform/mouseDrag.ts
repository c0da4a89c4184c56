import type { DragWithMouse } from './mouseDrag.types';

/** A phone's system scrolls under a mouse, too. */
export const dragWithMouse: DragWithMouse = () => () => {};
