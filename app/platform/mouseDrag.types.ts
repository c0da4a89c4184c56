/**
 * Lets a mouse drag what scrolls sideways, such as a strip of days: it has no finger to push with, and
 * its wheel moves the page. The answer ends that.
 */
export type DragWithMouse = () => () => void;
