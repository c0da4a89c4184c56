import { useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NoGrowthArt } from '@/assets/art/NoGrowthArt';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { ErxDetailsSheet } from '@/screens/prescription/ErxDetailsSection';
import { isEditGrowthChart, setIsEditGrowthChart } from '@/screens/prescription/menuOptions';
import { GrowthChartGraph, type GrowthChartHandle } from './GrowthChartGraph';
import { chartKinds } from './kinds';
import { ChartMenu, PrintSettings } from './sheets';
import { shownChart } from './shownChart';
import type { GrowthChartVisit, VisitRow } from './types';
import { type LoadedVisits, useVisits } from './useVisits';
import { VisitCard } from './VisitCard';

/** A child's visits on one of six charts. */
export function GrowthChartScreen({ navigation, route }: ScreenProps<'GrowthChartScreen'>) {
  const { load, refreshGraph, isOutdated } = useVisits();
  const [sheet, setSheet] = useState<'settings' | 'overview'>();
  const closeSheet = () => setSheet(undefined);
  const hasFailed = isOutdated && load.face === 'ready' && !load.isRefreshing;

  const editVisit = (visitObj: VisitRow) => {
    setIsEditGrowthChart(true);
    openRoute(navigation, 'AddNewVisitChartScreen', { visitObj, refreshGraph });
  };
  const actions = () => (
    <View style={styles.actions}>
      <IconButton
        icon="cog-outline"
        label="Settings"
        color={palette.primary}
        onPress={() => setSheet('settings')}
      />
      <IconButton
        icon="eye-outline"
        label="Prescription overview"
        onPress={() => setSheet('overview')}
      />
    </View>
  );

  return (
    <Screen>
      <UniversalNavigationHeader
        showRightView
        title="Growth Chart"
        goBack={() => navigation.goBack()}
        rightView={actions}
      />
      {hasFailed && (
        <FailedLine
          text="The latest measurements could not be loaded"
          style={styles.failed}
          onRetry={refreshGraph}
        />
      )}
      <Loaded load={load} failedTitle="The visits could not be loaded">
        {(loaded) => <Growth loaded={loaded} onEdit={isOutdated ? undefined : editVisit} />}
      </Loaded>
      {sheet === 'settings' && <PrintSettings onClose={closeSheet} />}
      {sheet === 'overview' && (
        <ErxDetailsSheet
          navigation={navigation}
          route={route}
          refreshGraph={refreshGraph}
          onClose={closeSheet}
        />
      )}
    </Screen>
  );
}

interface GrowthProps {
  loaded: LoadedVisits;
  /** Absent while the visit may not be edited. */
  onEdit?: (visit: VisitRow) => void;
}

function Growth({ loaded: { visits, current }, onEdit }: GrowthProps) {
  const appointment = useAppSelector((state) => state.prescriptionReducer.appointment);
  const tables = useAppSelector((state) => state.prescriptionReducer.growthChart.percentile);
  const sides = usePageSides();
  const graph = useRef<GrowthChartHandle>(null);
  const [kind, setKind] = useState(chartKinds[0]);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [press, setPress] = useState<{ visit: GrowthChartVisit; isHighlighted: boolean }>();

  const pressed = visits.find((visit) => visit === press?.visit);
  const highlightedId = press?.isHighlighted ? press.visit.id : undefined;
  const chart = useMemo(
    () => shownChart({ visits, current, appointment, pressed, kind, tables }, new Date()),
    [visits, current, appointment, pressed, kind, tables],
  );
  const { graphViewDataObj: axes, graphChildDataObj: series } = chart;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each press marks its point once
  useEffect(() => {
    const point = series.lineWithIndex.findIndex(({ id }) => id === highlightedId);
    graph.current?.onSelectFocusedPoint(highlightedId === undefined ? undefined : point);
  }, [press]);

  const clearHighlight = () => setPress(press && { ...press, isHighlighted: false });
  const mayEdit = onEdit && (highlightedId === undefined || highlightedId === current.id);

  return (
    <ScrollView contentContainerStyle={styles.grow}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.page, sides]}
        onPress={clearHighlight}
      >
        <Card style={styles.chartCard}>
          <View style={styles.chartHead}>
            <View style={styles.grow}>
              <Text variant="header" accessibilityRole="header">
                {kind.title}
              </Text>
              <Text style={styles.summary}>{chart.summary}</Text>
            </View>
            <IconButton
              icon="chart-line"
              label="Choose chart"
              style={styles.menu}
              onPress={() => setIsMenuOpen(true)}
            />
          </View>
          {/* It takes the press, which so doesn't count as one on free space. */}
          <Pressable accessible={false} tabIndex={-1} style={styles.chartBox}>
            <GrowthChartGraph
              ref={graph}
              lineData={series.line}
              area1={series.area1}
              area2={series.area2}
              area3={series.area3}
              area4={series.area4}
              area5={series.area5}
              xmin={axes.xMin}
              xmax={axes.xMax}
              xData={axes.xData}
              ymin={axes.yMin}
              ymax={axes.yMax}
              yData={axes.yData}
              xAxisLabelName={chart.xAxisLabelName}
              isPatientAgeGreaterthanEighteen={chart.isOver18}
              hideLegendOnMUAC={kind.y === 'muac'}
            />
          </Pressable>
        </Card>
        <View style={styles.visitsLine}>
          <Text variant="secondary" accessibilityRole="header">
            Patients Visits
          </Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={isEditGrowthChart ? 'Edit visit' : 'Add visit'}
            disabled={!mayEdit}
            style={[styles.edit, !mayEdit && styles.disabled]}
            onPress={() => onEdit?.(current)}
          >
            <Icon name={isEditGrowthChart ? 'pencil-outline' : 'plus'} color={palette.white} />
          </Pressable>
        </View>
        {visits.map((visit) => (
          <VisitCard
            key={visit.id}
            visit={visit}
            isSelected={highlightedId !== undefined && visit.id === highlightedId}
            onPress={() => setPress({ visit, isHighlighted: true })}
          />
        ))}
        {visits.length === 0 && (
          <View
            accessible
            accessibilityRole="image"
            accessibilityLabel="No visits"
            style={styles.empty}
          >
            <NoGrowthArt width={250} height={120} />
          </View>
        )}
      </Pressable>
      {isMenuOpen && (
        <ChartMenu
          kinds={chart.kinds}
          chosen={kind}
          onClose={() => setIsMenuOpen(false)}
          onChoose={(chosen) => {
            setKind(chosen);
            clearHighlight();
            setIsMenuOpen(false);
          }}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', paddingRight: 8 },
  failed: { padding: 12, backgroundColor: palette.lightRed2 },
  grow: { flexGrow: 1 },
  page: { flexGrow: 1, gap: 12, paddingTop: 16, paddingBottom: 24, cursor: 'auto' },
  chartCard: { paddingBottom: 0, paddingHorizontal: 4 },
  chartHead: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  summary: { color: palette.brownishGrey },
  menu: { borderRadius: 12, backgroundColor: palette.lightPrimary1 },
  chartBox: { height: 335, cursor: 'auto' },
  visitsLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  edit: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: palette.primary,
  },
  disabled: { backgroundColor: palette.silverTwo },
  empty: { alignItems: 'center', marginTop: 28 },
});
