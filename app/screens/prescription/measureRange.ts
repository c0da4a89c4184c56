/** What a field says of a value that it can't hold; "" of any other. */
export const rangeError = (value: unknown, most: number): string =>
  Number(value) < 0 || Number(value) > most ? `Minimum value is 0 & Maximum limit is ${most}` : '';

/** Nobody weighs more: these are grams, typed by habit. */
export const weightError = (weight: unknown, unit: unknown = 'Kg'): string =>
  rangeError(weight, String(unit).toLowerCase() === 'lbs' ? 1433 : 650);
