/**
 * Every test starts on a Wednesday morning in India, and its time runs on from there. The application's
 * five-minute refresh is four minutes away.
 */
export const START = '2026-03-18 11:01:00';

/**
 * Puts `Date` that many milliseconds ahead of the machine's clock; timers and animations stay real.
 * A page runs the shifts of its past again at each load, in any order: the highest `turn` holds.
 * It is sent to browsers as text, so it uses nothing from outside.
 */
export function shiftDate({ offset, turn = 0 }: { offset: number; turn?: number }): void {
  const world = globalThis as { dateShift?: { offset: number; turn: number } };
  if (world.dateShift) {
    if (turn >= world.dateShift.turn) Object.assign(world.dateShift, { offset, turn });
    return;
  }
  const shift = { offset, turn };
  world.dateShift = shift;
  const machineNow = Date.now;
  Date.now = () => machineNow() + shift.offset;
  globalThis.Date = new Proxy(Date, {
    construct: (Machine, parts, Kind) =>
      Reflect.construct(Machine, parts.length ? parts : [Machine.now()], Kind),
  });
}
