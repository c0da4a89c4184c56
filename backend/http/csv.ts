/** Without it Excel takes the letters of Indian names for others. */
const BYTE_ORDER_MARK = '\uFEFF';

/** Rows as a CSV file: a header from the names, every line ended. */
export function csvOf(names: string[], rows: unknown[][]): string {
  const lines = [names, ...rows].map((row) => `${row.map(cell).join(',')}\r\n`);
  return BYTE_ORDER_MARK + lines.join('');
}

/** With its country's code a telephone number has twelve digits, which a spreadsheet shows as 9.2E+11. */
const COUNTRY_CODE = /^\+91(?=[\dX]{10}$)/;

/** A name typed by somebody must not become a formula in whoever's spreadsheet opens the file. */
function cell(value: unknown): string {
  const text = String(value ?? '').replace(COUNTRY_CODE, '');
  const isNumber = /^[+-]\d+(\.\d+)?$/.test(text);
  const harmless = /^[=@+\-\t\r]/.test(text) && !isNumber ? `'${text}` : text;
  return /[",\r\n]/.test(harmless) ? `"${harmless.replace(/"/g, '""')}"` : harmless;
}
