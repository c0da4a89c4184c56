import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Icon } from '@/components/Icon';
import { EmptyView } from '@/components/lists/EmptyView';
import { GrowingList } from '@/components/lists/GrowingList';
import { Loaded } from '@/components/lists/Loaded';
import { noRange } from '@/components/pickers/period';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { getFormattedDateLocalDDMMMYYYY } from '@/core/time/dates';
import { practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { getPastPrescription } from '@/services/prescriptionOutput';
import type { PrescriptionFileItem } from './files/types';
import { PrescriptionListItem } from './PrescriptionListItem';
import { type PrescriptionDaySection, parseListData } from './past/dayGroups';
import { type PeriodChoice, PeriodSheet } from './past/PeriodSheet';
import { datesOf } from './past/periods';

const everything: PeriodChoice = { period: 'All', range: noRange };

/** The earlier prescriptions of an appointment's patient, by day. */
export function PastPrescriptionView({ navigation, route }: ScreenProps<'PastPrescriptionView'>) {
  const { appointment_id, doctor_id, callBackAfterShare } = route.params;
  const { isTablet } = useWindowSize();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const [choice, setChoice] = useState(everything);
  const [applied, setApplied] = useState(everything);
  /** Those of the whole list, whatever period is shown. */
  const daysWithFiles = useRef<string[]>([]);
  const isFiltered = applied.period !== 'All';

  const dates = datesOf(applied.period, applied.range, practiceToday());
  const query = { appointment_id, is_dates: false, ...dates };
  const load = useLoaded(
    [query],
    async (need) => {
      const reply = await need((cancelToken) => getPastPrescription({ ...query, cancelToken }));
      const days = parseListData(reply.data, doctor_id);
      if (!isFiltered) daysWithFiles.current = days.map(({ title }) => title);
      return days;
    },
    { loader: 'busy' },
  );

  useBusEvent(EVENT_LISTENER_CONSTANTS.REFRESHPRESCRIPTIONLIST, load.reload);

  const onPressSelect = (next: PeriodChoice) => {
    const { start_date, end_date } = datesOf(next.period, next.range, practiceToday());
    if (start_date === dates.start_date && end_date === dates.end_date) void load.reload();
    setChoice(next.period === 'Date Range' ? next : { ...next, range: noRange });
    setApplied(next);
    setIsSheetOpen(false);
  };

  const renderRow = (row: PrescriptionDaySection | PrescriptionFileItem) =>
    'count' in row ? (
      <DayHeading {...row} />
    ) : (
      <PrescriptionListItem
        data={row}
        navigation={navigation}
        callBackAfterShare={() => {
          callBackAfterShare?.(row.doc_type === 'erx');
          void load.reload();
        }}
      />
    );

  return (
    <Screen>
      <NavigationHeader
        title="Past Prescription"
        goBack={() => navigation.goBack()}
        isNotShowInfo
        hideCounter
        showRightView
        style={styles.header}
        rightChild={
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={isFiltered ? `Filter, ${applied.period}` : 'Filter'}
            style={styles.filter}
            onPress={() => setIsSheetOpen(true)}
          >
            <Icon name="filter-variant" />
            {isFiltered && <View style={styles.dot} />}
          </Pressable>
        }
      />
      <Text style={[styles.lead, isTablet && styles.tabletSides]}>
        Find past prescriptions of the patient
      </Text>
      <Loaded load={load} loading={null} failedTitle="Past prescriptions could not be loaded">
        {(days) => (
          <GrowingList
            data={days.flatMap((day) => [day, ...day.data])}
            getItemType={(row) => ('count' in row ? 'day' : 'file')}
            renderItem={({ item }) => (
              <View style={[styles.sides, isTablet && styles.tabletSides]}>{renderRow(item)}</View>
            )}
            maintainVisibleContentPosition={{ disabled: true }}
            contentContainerStyle={styles.list}
            ListEmptyComponent={
              <EmptyView
                picture={<NoDocumentsArt width={250} height={120} />}
                title={`No Prescription Found${isFiltered ? ' For Date Range' : ''}`}
                style={styles.empty}
              />
            }
          />
        )}
      </Loaded>
      {isSheetOpen && (
        <PeriodSheet
          choice={choice}
          applied={applied.period}
          daysWithFiles={daysWithFiles.current}
          onChange={setChoice}
          onApply={onPressSelect}
          onClose={() => setIsSheetOpen(false)}
        />
      )}
    </Screen>
  );
}

function DayHeading({ title, count }: PrescriptionDaySection) {
  return (
    <View style={styles.day}>
      <Text variant="secondary" accessibilityRole="header" style={styles.date}>
        {getFormattedDateLocalDDMMMYYYY(title)}
      </Text>
      <Text variant="caption">{`${count} Document${count > 1 ? 's' : ''}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 60,
    paddingRight: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  filter: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 8,
    right: 6,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
  },
  lead: { paddingTop: 16, paddingBottom: 4, paddingHorizontal: 16, color: palette.brownishGrey },
  sides: { paddingHorizontal: 16 },
  tabletSides: { paddingHorizontal: 24 },
  list: { paddingBottom: 100 },
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 12,
  },
  date: { color: palette.primary },
  empty: { marginTop: 60 },
});
