import type { GrowthReferenceRow } from '@/screens/prescription/growthTables';
import { monthsOf } from './ages';
import { type ChartKind, OLDEST_YEARS } from './kinds';
import { rounded } from './numbers';
import type { Axes, Bands, GrowthChartVisit, Point, Series } from './types';

export interface ChartData {
  graphViewDataObj: Axes;
  graphChildDataObj: Series;
  /** The x axis of an age chart counts months, and not years. */
  isMonthMode: boolean;
}

const steps = (first: number, step: number, count: number) =>
  Array.from({ length: count }, (_, place) => first + place * step);

const axesOf = (xData: number[], yData: number[]): Axes => ({
  xMin: xData[0],
  xMax: xData[xData.length - 1],
  yMin: yData[0],
  yMax: yData[yData.length - 1],
  xData,
  yData,
});

const emptyChart: ChartData = {
  graphViewDataObj: axesOf(steps(0, 1, 6), steps(0, 2, 11)),
  graphChildDataObj: { ...dataParserToAreaGraph([], false), line: [], lineWithIndex: [] },
  isMonthMode: false,
};

/** Six ticks, and the two ends at which the reference table is read. */
function xTicks(lowest: number, highest: number) {
  const [from, to] = [Math.floor(lowest), Math.ceil(highest)];
  if (to - from >= 3) return { from, to, ticks: steps(from, Math.ceil((to - from) / 5), 6) };
  const start = Math.max(0, from - 0.5);
  return { from: start, to: start + 2.5, ticks: steps(start, 0.5, 6) };
}

/** Room for the measurements, and for the bands between two keys of the table. */
function yTicks(values: number[], table: GrowthReferenceRow[], lowKey: number, highKey: number) {
  const [lowest, highest] = [Math.min(...values), Math.max(...values)];
  let from = Math.floor(lowest) - (Number.isInteger(lowest) || lowest < 1 ? 1 : 0);
  let to = Math.ceil(highest) + (Number.isInteger(highest) ? 1 : 0);

  const rowAt = (key: number) => table.find(({ value }) => rounded(value) === key);
  const [bottom, top, last] = [rowAt(lowKey), rowAt(highKey), table.at(-1)];
  if (top && top.P97 > to) to = Math.ceil(top.P97);
  else if (last && last.P97 > to && last.value <= highKey) to = Math.ceil(last.P97);
  if (bottom && bottom.P3 < from) from = Math.floor(bottom.P3);

  if (to - from < 10) {
    if (from + 9 > to && from >= 1) from -= 1;
    to = from + 10;
  }
  const step = Math.ceil((to - from) / 10);
  return steps(from, step, from + 9 * step < to ? 11 : 10);
}

/** The five outlines over the whole table, drawn straight from one row to the next. */
export function dataParserToAreaGraph(table: GrowthReferenceRow[], isInYears: boolean): Bands {
  const outline = (percentile: string): Point[] =>
    table.map((row) => ({
      x: isInYears ? rounded(row.value / 12) : row.value,
      y: row[percentile],
    }));
  const [area1, area2, area3, area4, area5] = ['P3', 'P25', 'P50', 'P75', 'P97'].map(outline);
  return { area1, area2, area3, area4, area5 };
}

/** The axes, the patient's line and the bands of one chart. Without a table there are no bands. */
export function dataParserToGraph(
  visits: GrowthChartVisit[],
  kind: ChartKind,
  isOver18: boolean,
  table: GrowthReferenceRow[],
  now: Date,
): ChartData {
  // On the day of its birth a child is 0 years old.
  const charted = visits.filter(
    (visit) => visit[kind.x] !== undefined && visit[kind.y] && (visit.age ?? 0) <= OLDEST_YEARS,
  );
  if (!charted.length || isOver18) return emptyChart;

  const [xs, ys] = [kind.x, kind.y].map((measure) =>
    charted.map((visit) => rounded(visit[measure] ?? 0, 3)),
  );
  const isMonthMode = kind.x === 'age' && Math.max(...xs) <= 2;
  const isInYears = kind.x === 'age' && !isMonthMode;
  const [unitsPerX, keysPerUnit] = [isMonthMode ? 12 : 1, isInYears ? 12 : 1];
  const { from, to, ticks } = xTicks(Math.min(...xs) * unitsPerX, Math.max(...xs) * unitsPerX);

  const lineWithIndex = charted.map((visit, place) => ({
    x: isMonthMode ? rounded(monthsOf(visit, now) ?? 0) : xs[place],
    y: ys[place],
    id: visit.id,
    patient_age: visit.patient_age,
    patient_dob: visit.patient_dob,
  }));
  return {
    graphViewDataObj: axesOf(ticks, yTicks(ys, table, from * keysPerUnit, to * keysPerUnit)),
    graphChildDataObj: {
      ...dataParserToAreaGraph(table, isInYears),
      line: lineWithIndex.map(({ x, y }) => ({ x, y })),
      lineWithIndex,
    },
    isMonthMode,
  };
}

/**
 * The lowest curve that the visit's measurement doesn't exceed; "100" above all; "" when unknown. Between two rows of
 * the table a curve runs straight: by the row before, a baby of seven weeks would be judged as one of four.
 */
export function getSelectedCardPercentaileValue(
  visit: GrowthChartVisit,
  kind: ChartKind,
  table: GrowthReferenceRow[],
): string {
  const y = visit[kind.y];
  const key = (visit[kind.x] ?? Number.NaN) * (kind.x === 'age' ? 12 : 1);
  const after = table.find(({ value }) => value >= key);
  const before = table.findLast(({ value }) => value <= key);
  if (!y || !before || !after) return '';
  const share = (key - before.value) / (after.value - before.value || 1);
  const levelOf = (curve: string) => before[curve] + (after[curve] - before[curve]) * share;
  return ['3', '25', '50', '75', '97'].find((curve) => y <= levelOf(`P${curve}`)) ?? '100';
}
