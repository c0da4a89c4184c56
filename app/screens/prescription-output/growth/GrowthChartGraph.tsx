import { scaleLinear } from 'd3-scale';
import { area, line } from 'd3-shape';
import { type Ref, useEffect, useId, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, ClipPath, Defs, G, Text as Label, Path, Rect } from 'react-native-svg';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { rounded } from './numbers';
import type { Bands, Point } from './types';

export interface GrowthChartHandle {
  /** Marks the point at a position of the line for a moment; -1 or nothing clears the mark. */
  onSelectFocusedPoint(index?: number): void;
}

interface Props extends Partial<Bands> {
  lineData?: Point[];
  xmin?: number;
  xmax?: number;
  ymin?: number;
  ymax?: number;
  xData?: number[];
  yData?: number[];
  xAxisLabelName?: string;
  isPatientAgeGreaterthanEighteen?: boolean;
  hideLegendOnMUAC?: boolean;
  ref?: Ref<GrowthChartHandle>;
}

const HEIGHT = 300;
const MARGIN = { left: 30, top: 18, right: 20, bottom: 30 };
const TOOLTIP = { width: 55, height: 18, milliseconds: 1000 };

/** Each colour is that of the zone just below its percentile. */
const zones = [
  ['area1', 'P03', '#F7A4A4'],
  ['area2', 'P25', '#FEBE8C'],
  ['area3', 'P50', '#FFFBC1'],
  ['area4', 'P75', '#B6E2A1'],
  ['area5', 'P97', '#A1C1E2'],
] as const;

/** Sets the pale yellow zone apart from its neighbours, and from white. */
const EDGE = palette.warmGrey;

export const tooltipText = ({ x, y }: Point) => `${rounded(x)}/${rounded(y)}`;

/** One growth chart: the percentile bands, and the patient's measurements over them. */
export function GrowthChartGraph({
  lineData = [],
  xmin = 0,
  xmax = 6,
  ymin = 0,
  ymax = 22,
  xData = [1, 2, 3, 4, 5, 6],
  yData = [2, 4, 6, 8, 10, 12, 14, 16, 18, 20],
  xAxisLabelName = '',
  isPatientAgeGreaterthanEighteen = false,
  hideLegendOnMUAC = false,
  ref,
  ...bands
}: Props) {
  const [width, setWidth] = useState(0);
  // A record, so that marking the same point again starts its time anew.
  const [selection, setSelection] = useState<{ index: number }>();
  useImperativeHandle(
    ref,
    () => ({ onSelectFocusedPoint: (index = -1) => setSelection({ index }) }),
    [],
  );
  useEffect(() => {
    if (!selection) return;
    // On a slow phone its time may end while the next mark is being drawn.
    const end = () => setSelection((present) => (present === selection ? undefined : present));
    const timer = setTimeout(end, TOOLTIP.milliseconds);
    return () => clearTimeout(timer);
  }, [selection]);
  const clipId = `plot${useId().replace(/\W/g, '')}`;

  const [right, bottom] = [width - MARGIN.right, HEIGHT - MARGIN.bottom];
  const across = scaleLinear([xmin, xmax], [MARGIN.left, right]);
  const up = scaleLinear([ymin, ymax], [bottom, MARGIN.top]);
  const [xOf, yOf] = [({ x }: Point) => across(x), ({ y }: Point) => up(y)];
  const painted = isPatientAgeGreaterthanEighteen
    ? []
    : zones.filter(([name]) => bands[name]?.length);
  const selected = selection && lineData[selection.index];
  const type = { fontFamily: typography.secondary, fontSize: 10, fill: palette.black };

  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`Chart over ${xAxisLabelName}: ${lineData.map(tooltipText).join(', ') || 'no measurements'}`}
      style={styles.box}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <View style={styles.plot}>
        {width > 0 && (
          <Svg width={width} height={HEIGHT}>
            <Defs>
              <ClipPath id={clipId}>
                <Rect
                  x={MARGIN.left}
                  y={MARGIN.top}
                  width={right - MARGIN.left}
                  height={bottom - MARGIN.top}
                />
              </ClipPath>
            </Defs>
            {yData.map((tick) => (
              <Label key={tick} {...type} x={MARGIN.left - 6} y={up(tick) + 4} textAnchor="end">
                {String(tick)}
              </Label>
            ))}
            {xData.map((tick) => (
              <Label key={tick} {...type} x={across(tick)} y={bottom + 18} textAnchor="middle">
                {String(tick)}
              </Label>
            ))}
            <G clipPath={`url(#${clipId})`}>
              {[...painted].reverse().map(([name, , fill]) => (
                <Path key={name} fill={fill} d={area(xOf, bottom, yOf)(bands[name] ?? []) ?? ''} />
              ))}
              {painted.map(([name]) => (
                <Path
                  key={`edge ${name}`}
                  d={line(xOf, yOf)(bands[name] ?? []) ?? ''}
                  fill="none"
                  stroke={EDGE}
                  strokeWidth={0.75}
                />
              ))}
              {lineData.length > 0 && (
                <Path
                  d={line(xOf, yOf)(lineData) ?? ''}
                  fill="none"
                  stroke={palette.blackTwo}
                  strokeWidth={1}
                />
              )}
            </G>
            {/* Not clipped: a visit at the end of an axis would lose half of its dot. */}
            {lineData.map((point, place) => (
              <Circle
                key={`${place} ${point.x}`}
                cx={xOf(point)}
                cy={yOf(point)}
                r={point === selected ? 4.5 : 3.5}
                fill={palette.blackTwo}
                stroke={palette.white}
                strokeWidth={1}
              />
            ))}
          </Svg>
        )}
        {painted.length > 0 && !hideLegendOnMUAC && <Legend />}
        {selected && (
          <View
            style={[
              styles.tooltip,
              {
                left: Math.min(xOf(selected) - TOOLTIP.width / 2, width - TOOLTIP.width),
                top: Math.max(0, yOf(selected) - TOOLTIP.height - 8),
              },
            ]}
          >
            <Text style={styles.tooltipText}>{tooltipText(selected)}</Text>
          </View>
        )}
      </View>
      <Text style={styles.caption}>{xAxisLabelName}</Text>
    </View>
  );
}

function Legend() {
  return (
    <View style={styles.legend}>
      {zones.map(([, name, backgroundColor]) => (
        <View key={name} style={styles.chip}>
          <View style={[styles.dot, { backgroundColor }]} />
          <Text style={styles.chipText}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: 20, borderRadius: 5, backgroundColor: palette.white },
  plot: { height: HEIGHT, pointerEvents: 'none' },
  legend: { position: 'absolute', top: 4, left: 34, flexDirection: 'row', gap: 3 },
  chip: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    paddingHorizontal: 5,
    borderWidth: 0.5,
    borderRadius: 10,
    borderColor: '#E3E3E3',
    backgroundColor: palette.white,
  },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 1, borderColor: EDGE },
  chipText: { fontSize: 11, fontFamily: typography.secondary },
  tooltip: {
    position: 'absolute',
    width: TOOLTIP.width,
    height: TOOLTIP.height,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: palette.primary,
  },
  tooltipText: { fontSize: 8.5, color: palette.white },
  caption: { fontSize: 10, color: palette.primary, textAlign: 'center' },
});
