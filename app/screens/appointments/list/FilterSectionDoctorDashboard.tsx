import { memo, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { DropDownInput } from '@/components/form/DropDownInput';
import { TwoTabHeader } from '@/components/tabs/TwoTabHeader';
import { deferred } from '@/core/navigation/deferred';
import { useActing } from '@/core/session/currentActing';
import { persistentStore } from '@/core/storage';
import { useAppSelector, useDispatch, useFields } from '@/core/store/hooks';
import { parseBoolean } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { SET_CONSULT_CATEGORY } from '../slice';
import { DateRow } from './DateRow';
import { categories } from './headerTables';
import { PaymentRow } from './PaymentRow';
import { QUEUE_GUIDANCE, QueueGuidance } from './QueueGuidance';
import { StatusChips } from './StatusChips';
import { hasQueue, useQueueTabs } from './useQueueTabs';

/** The calendar is large, and most days start without it. */
const DateReportSheet = deferred(() => import('./DateReportSheet'), 'DateReportSheet');

const CATEGORY_MS = 100;

interface Props {
  /** The upper rows are shown. */
  dropdownOpen: boolean;
  openDropdown: () => void;
  scrollToTop: () => void;
  ShowFilterModal: () => void;
  /** The chosen day's appointments are still to come, or could not be loaded. */
  isAwaited: boolean;
}

/** Which of the day's appointments the list below shows. */
export const FilterSectionDoctorDashboard = memo(function FilterSectionDoctorDashboard(
  props: Props,
) {
  const { dropdownOpen, ShowFilterModal, isAwaited } = props;
  const { consultation_category: category, selectedDate } = useFields(
    'DoctorApptReducer',
    'consultation_category',
    'selectedDate',
  );
  const showsTabs = useAppSelector((state) => hasQueue(state.DoctorApptReducer));
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  const dispatch = useDispatch();
  const [sheet, setSheet] = useState<'day' | 'report' | null>(null);
  const [showsChips, setShowsChips] = useState(true);
  const filterButton = useRef<View>(null);
  const { statusStrip, paymentStrip } = useStrips();
  const { switcher, onTabChanged, round } = useQueueTabs();
  const [isGuiding, setIsGuiding] = useQueueGuidance(props);

  useOnChange([category, selectedDate], () => {
    setShowsChips(true);
    switcher.current?.openDropdown();
  });

  const side = isTablet ? 24 : 16;
  const sides = { paddingHorizontal: side };
  const chooseCategory = (index: number) =>
    setTimeout(() => dispatch({ type: SET_CONSULT_CATEGORY, payload: index }), CATEGORY_MS);

  return (
    <View style={styles.panel}>
      {dropdownOpen && (
        <View style={[sides, styles.upper, isTablet && styles.oneRow]}>
          <View style={[styles.category, isTablet && styles.halfRow]}>
            <DropDownInput
              accessibilityLabel="Consultation"
              data={categories}
              value={categories[category]}
              selectedIndex={category}
              innerStyle={styles.categoryBox}
              valueStyle={styles.categoryText}
              listStyle={styles.categoryList}
              onPress={chooseCategory}
            />
          </View>
          <DateRow
            filterRef={filterButton}
            onChooseDay={() => setSheet('day')}
            onFilter={ShowFilterModal}
            onDownload={() => setSheet('report')}
          />
        </View>
      )}
      {showsTabs && (
        <TwoTabHeader
          key={round}
          ref={switcher}
          leftHeading="List"
          rightHeading="Queue"
          enableLoader={false}
          containerStyle={styles.tabs}
          subContainerStyle={{ marginLeft: side }}
          onTabChanged={onTabChanged}
          onDropdownPress={setShowsChips}
        />
      )}
      <View style={[sides, styles.lower]}>
        {showsChips && <StatusChips ref={statusStrip} side={side} isAwaited={isAwaited} />}
        {category === 0 && <PaymentRow ref={paymentStrip} side={side} isAwaited={isAwaited} />}
      </View>
      {sheet && <DateReportSheet purpose={sheet} onClose={() => setSheet(null)} />}
      {isGuiding && <QueueGuidance target={filterButton} onClose={() => setIsGuiding(false)} />}
    </View>
  );
});

/** The strips of chips go back to their start when what they count has changed. */
function useStrips() {
  const statusStrip = useRef<ScrollView>(null);
  const paymentStrip = useRef<ScrollView>(null);
  const { consultation_category, isQueueSelected } = useFields(
    'DoctorApptReducer',
    'consultation_category',
    'isQueueSelected',
  );
  const { selectedClinic, selectedDoctors } = useAppSelector((state) => state.ClinicModuleReducer);
  const toStart = { x: 0, animated: false };
  useOnChange([consultation_category, isQueueSelected], () =>
    statusStrip.current?.scrollTo(toStart),
  );
  useOnChange([selectedClinic, selectedDoctors], () => paymentStrip.current?.scrollTo(toStart));
  return { statusStrip, paymentStrip };
}

/** Whoever chooses the queue's doctors is shown once after each login where that is done. */
function useQueueGuidance({ scrollToTop, openDropdown }: Props) {
  const [isGuiding, setIsGuiding] = useState(false);
  const isQueueSelected = useAppSelector((state) => state.DoctorApptReducer.isQueueSelected);
  const choosesDoctors = useActing().actsForOthers;
  useOnChange([isQueueSelected], () => {
    if (!isQueueSelected || !choosesDoctors) return;
    persistentStore.getItem(QUEUE_GUIDANCE).then(
      (flag) => {
        const isNew = parseBoolean(flag);
        if (isNew) scrollToTop();
        openDropdown();
        setIsGuiding(isNew);
      },
      () => {},
    );
  });
  return [isGuiding, setIsGuiding] as const;
}

const styles = StyleSheet.create({
  panel: {
    marginBottom: 12,
    paddingBottom: 12,
    backgroundColor: palette.white,
    boxShadow: `0px 4px 6px -2px ${palette.navyThree}14`,
  },
  upper: { zIndex: 1, gap: 4, paddingTop: 8 },
  oneRow: { flexDirection: 'row', alignItems: 'center', gap: 40 },
  category: { height: 44, zIndex: 1 },
  halfRow: { width: 300 },
  categoryBox: { height: 44, marginVertical: 0, borderColor: palette.warmGrey3 },
  categoryText: { fontSize: 15, fontFamily: typography.secondary },
  categoryList: { top: 48 },
  tabs: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  lower: { gap: 8, paddingTop: 8 },
});
