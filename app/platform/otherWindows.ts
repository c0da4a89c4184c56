import type { OtherWindows } from './otherWindows.types';

/** A phone has one. */
export const watchOtherWindows: OtherWindows['watchOtherWindows'] = () => {};
