type Value = string | number | null;

/** A visit's vitals as the backend keeps them, in their stored units. */
export interface VisitRow {
  id?: string | number;
  appointment_id?: string | number;
  appointment_date?: string | null;
  /** At the visit: "2 years 3 months 4 days", or a number of years. */
  patient_age?: Value;
  patient_dob?: string | null;
  weight?: Value;
  weight_unit?: string | null;
  height?: Value;
  height_unit?: string | null;
  bmi?: Value;
  head_circumference?: Value;
  muac?: Value;
  triceps?: Value;
  oedema?: string | null;
  measured?: string | null;
  notes?: string | null;
}

/** What the charts plot: kilograms, centimetres and years. */
export type Measure = 'weight' | 'height' | 'bmi' | 'headCircum' | 'muac' | 'age';

export interface GrowthChartVisit
  extends Omit<VisitRow, Measure>,
    Record<Measure, number | undefined> {
  /** "05" */
  date: string;
  /** "Mar 2024" */
  monthYear: string;
}

export interface Point {
  x: number;
  y: number;
}

export interface Axes {
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
  xData: number[];
  yData: number[];
}

/** The outlines of the 3rd, 25th, 50th, 75th and 97th percentile. */
export type Bands = Record<`area${1 | 2 | 3 | 4 | 5}`, Point[]>;

export interface Series extends Bands {
  line: Point[];
  lineWithIndex: (Point & Pick<VisitRow, 'id' | 'patient_age' | 'patient_dob'>)[];
}
