/**
 * Lets the space bar press the chip, tab, switch, check box or menu entry that has the keyboard's
 * focus, as it presses a button. The answer ends that.
 */
export type PressWithSpace = () => () => void;
