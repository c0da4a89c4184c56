import { getGrowthGraphCSVAPI } from '@/services/prescription';
import { env } from '@/services/settings';

/** One line of a reference table: the age or length, and what is usual there. */
export interface GrowthReferenceRow {
  value: number;
  /** By percentile: `P3`, `P50` and so on. */
  [percentile: string]: number;
}

export type GrowthTables = Record<string, GrowthReferenceRow[]>;

/** For the upper-arm circumference there is no table. */
const charts = [
  'bmi_for_age',
  'hc_for_age',
  'length_for_age',
  'weight_for_age',
  'weight_for_length',
];

/** `nameOf` turns a column's heading into the name of its field; the first column is the key. */
export function readGrowthTable(
  csv: string,
  nameOf: (heading: string) => string,
): GrowthReferenceRow[] {
  const [headings, ...lines] = csv.split('\r\n').map((line) => line.split(','));
  return lines
    .filter((cells) => cells.join('').trim() !== '')
    .map((cells) => {
      const fields = headings.map((heading, index) => [
        index === 0 ? 'value' : nameOf(heading),
        Number(cells[index]),
      ]);
      return Object.fromEntries(fields);
    });
}

export const getGrowthGraphPercentile = async (url: string) =>
  readGrowthTable(await getGrowthGraphCSVAPI(url), (heading) => heading);

export const getGrowthGraphZscore = async (url: string) =>
  readGrowthTable(await getGrowthGraphCSVAPI(url), () => 'zscore');

/** The tables of one kind for boys or girls. One that can't be had is left out. */
async function fetchTables(kind: 'percentile' | 'zScore', isGirl: boolean): Promise<GrowthTables> {
  const [prefix, load] =
    kind === 'percentile' ? ['', getGrowthGraphPercentile] : ['z_score_', getGrowthGraphZscore];
  const loaded = await Promise.all(
    charts.map(async (chart): Promise<[string, GrowthReferenceRow[]][]> => {
      const file = `${prefix}${chart}_${isGirl ? 'girls' : 'boys'}.csv`;
      try {
        return [[chart, await load(`${env.growthChartPath}erx_graph_csv/${file}`)]];
      } catch {
        return [];
      }
    }),
  );
  return Object.fromEntries(loaded.flat());
}

export async function fetchGrowthTables(isGirl: boolean) {
  const percentile = await fetchTables('percentile', isGirl);
  return { percentile, zScore: await fetchTables('zScore', isGirl) };
}
