import type { FastifyInstance } from 'fastify';

/**
 * Reference tables of the growth charts, close to what is usual: good for looking at a chart, not for
 * judging a child. A real practice names its own with EXPO_PUBLIC_GROWTH_CHART_PATH.
 */
interface Curve {
  /** Key (months, or centimetres for the weight for length) and median of boys and girls. */
  medians: [key: number, boys: number, girls: number][];
  /** From one key to the next: a fine step up to a key, a wide one above it. */
  steps: [fine: number, until: number, wide: number];
  /** One standard deviation as a share of the median. */
  spread: (key: number) => number;
}

const MONTHS: Curve['steps'] = [1, 60, 6];

const curves: Record<string, Curve> = {
  weight_for_age: {
    medians: [
      [0, 3.3, 3.2],
      [1, 4.5, 4.2],
      [2, 5.6, 5.1],
      [3, 6.4, 5.8],
      [4, 7, 6.4],
      [6, 7.9, 7.3],
      [9, 8.9, 8.2],
      [12, 9.6, 8.9],
      [18, 10.9, 10.2],
      [24, 12.2, 11.5],
      [36, 14.3, 13.9],
      [48, 16.3, 16.1],
      [60, 18.3, 18.2],
      [96, 25.4, 25],
      [120, 31.2, 31.9],
      [144, 39, 40.5],
      [168, 49, 47.5],
      [192, 57.5, 51],
      [216, 63, 53],
    ],
    steps: MONTHS,
    spread: (months) =>
      months < 12 ? 0.14 - months * 0.0025 : Math.min(0.17, 0.11 + (months - 12) * 0.0006),
  },
  length_for_age: {
    medians: [
      [0, 49.9, 49.1],
      [1, 54.7, 53.7],
      [2, 58.4, 57.1],
      [3, 61.4, 59.8],
      [4, 63.9, 62.1],
      [6, 67.6, 65.7],
      [9, 72, 70.1],
      [12, 75.7, 74],
      [18, 82.3, 80.7],
      [24, 87.1, 85.7],
      [36, 96.1, 95.1],
      [48, 103.3, 102.7],
      [60, 110, 109.4],
      [96, 127.3, 126.6],
      [120, 137.8, 138.6],
      [144, 149, 151],
      [168, 162, 157],
      [192, 170, 159],
      [216, 173, 160],
    ],
    steps: MONTHS,
    spread: (months) =>
      months < 12 ? 0.037 - months * 0.0004 : Math.min(0.044, 0.032 + (months - 12) * 0.0002),
  },
  hc_for_age: {
    medians: [
      [0, 34.5, 33.9],
      [1, 37.3, 36.5],
      [2, 39.1, 38.3],
      [3, 40.5, 39.5],
      [4, 41.6, 40.6],
      [6, 43.3, 42.2],
      [9, 45, 43.8],
      [12, 46.1, 44.9],
      [18, 47.4, 46.2],
      [24, 48.3, 47.2],
      [36, 49.5, 48.5],
      [48, 50.2, 49.3],
      [60, 50.7, 49.9],
      [120, 53, 52.2],
      [216, 56, 54.5],
    ],
    steps: MONTHS,
    spread: () => 0.029,
  },
  bmi_for_age: {
    medians: [
      [0, 13.4, 13.3],
      [1, 14.9, 14.6],
      [2, 16.3, 15.8],
      [3, 16.9, 16.4],
      [6, 17.3, 16.9],
      [9, 17.2, 16.8],
      [12, 16.8, 16.4],
      [24, 16, 15.7],
      [36, 15.6, 15.4],
      [48, 15.3, 15.3],
      [60, 15.2, 15.3],
      [96, 15.7, 15.7],
      [120, 16.4, 16.6],
      [168, 19, 19.6],
      [216, 21.7, 21.3],
    ],
    steps: MONTHS,
    spread: () => 0.085,
  },
  weight_for_length: {
    medians: [
      [45, 2.4, 2.5],
      [50, 3.3, 3.4],
      [55, 4.5, 4.5],
      [60, 6, 5.9],
      [65, 7.3, 7.2],
      [70, 8.4, 8.2],
      [75, 9.5, 9.1],
      [80, 10.4, 10.1],
      [85, 11.6, 11.4],
      [90, 12.9, 12.7],
      [95, 13.9, 13.9],
      [100, 15.4, 15.2],
      [110, 18.5, 18.6],
      [120, 22.6, 23],
      [140, 32.5, 33],
      [160, 47.5, 50],
    ],
    steps: [0.5, 120, 5],
    spread: () => 0.09,
  },
};

/** Distance from the median in standard deviations. */
const percentiles = { P3: -1.881, P25: -0.674, P50: 0, P75: 0.674, P97: 1.881 };

function medianAt({ medians }: Curve, key: number, isGirl: boolean): number {
  const next = Math.max(
    1,
    medians.findIndex(([known]) => known >= key),
  );
  const [from, to] = [medians[next - 1], medians[next]];
  const column = isGirl ? 2 : 1;
  return from[column] + ((to[column] - from[column]) * (key - from[0])) / (to[0] - from[0]);
}

/** The five percentiles at a key, the lowest first; nothing outside the tables. */
export function percentilesAt(chart: string, key: number, isGirl: boolean): number[] | undefined {
  const curve = curves[chart];
  if (!curve || key < curve.medians[0][0] || key > curve.medians.at(-1)![0]) return undefined;
  const median = medianAt(curve, key, isGirl);
  return Object.values(percentiles).map((away) => median * Math.exp(away * curve.spread(key)));
}

/** "weight_for_age_girls", or with "z_score_" in front: the size of one standard deviation. */
export function growthTable(name: string): string | undefined {
  const [, isZScore, chart, sex] = /^(z_score_)?(\w+)_(boys|girls)$/.exec(name) ?? [];
  const curve = curves[chart];
  if (!curve) return undefined;
  const lines = [isZScore ? 'key,sd' : ['key', ...Object.keys(percentiles)].join(',')];
  const last = curve.medians.at(-1)![0];
  const [fine, until, wide] = curve.steps;
  for (let key = curve.medians[0][0]; key <= last; key += key < until ? fine : wide) {
    const values = isZScore
      ? [medianAt(curve, key, sex === 'girls') * curve.spread(key)]
      : percentilesAt(chart, key, sex === 'girls')!;
    lines.push([key, ...values.map((value) => value.toFixed(2))].join(','));
  }
  return `${lines.join('\r\n')}\r\n`;
}

export function serveGrowthTables(app: FastifyInstance): void {
  app.get('/files/erx_graph_csv/:name.csv', (request, response) => {
    const table = growthTable((request.params as { name: string }).name);
    return table ? response.type('text/csv').send(table) : response.code(404).send();
  });
}
