import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { getFormattedDateLocalMMMDDYYYY } from '@/core/time/dates';
import { Pressable } from '@/platform/pressable';
import { SET_IS_ARROW_SELECTED } from '@/screens/clinic/slice';
import { arrowActions } from '../chooseDay';
import { isSet } from './filterChoices';

interface Props {
  onChooseDay: () => void;
  onFilter: () => void;
  onDownload: () => void;
  filterRef: Ref<View>;
}

/** The day of the list, and what narrows it or takes it along. */
export function DateRow({ onChooseDay, onFilter, onDownload, filterRef }: Props) {
  const list = useAppSelector((state) => state.DoctorApptReducer);
  const isDownloading = useAppSelector(
    (state) => state.UploadFileReducer.downloadCountDashboard > 0,
  );
  const choosesDoctors = useActing().actsForOthers;
  const dispatch = useDispatch();
  const { selectedDate, selectedDocs, isQueueSelected } = list;
  const isFiltered = isQueueSelected
    ? Array.isArray(selectedDocs) && selectedDocs.length > 0
    : [
        selectedDocs,
        list.selectedConsultationType,
        list.presSelectedFilter,
        list.sortByOption,
      ].some(isSet);

  const move = (days: 1 | -1) => {
    for (const action of arrowActions(selectedDate, days)) dispatch(action);
  };
  return (
    <View style={styles.row}>
      <RowButton icon="chevron-left" label="Previous day" repeats onPress={() => move(-1)} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${getFormattedDateLocalMMMDDYYYY(selectedDate)}, choose a day`}
        hitSlop={{ top: 10, bottom: 10 }}
        style={({ pressed }) => [styles.dateLine, pressed && styles.pressed]}
        onPress={() => {
          dispatch({ type: SET_IS_ARROW_SELECTED, payload: false });
          onChooseDay();
        }}
      >
        <Text style={styles.date}>{getFormattedDateLocalMMMDDYYYY(selectedDate)}</Text>
      </Pressable>
      <RowButton icon="chevron-right" label="Next day" repeats onPress={() => move(1)} />
      <View style={styles.room} />
      <View ref={filterRef} collapsable={false}>
        <RowButton
          icon="filter-variant"
          label={isFiltered ? 'Filter, set' : 'Filter'}
          isMarked={isFiltered}
          isDisabled={isQueueSelected && !choosesDoctors}
          onPress={onFilter}
        />
      </View>
      <RowButton
        icon="download-outline"
        label="Download list"
        isDisabled={isDownloading}
        onPress={onDownload}
      />
    </View>
  );
}

interface RowButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  isDisabled?: boolean;
  isMarked?: boolean;
  repeats?: boolean;
}

function RowButton({
  icon,
  label,
  onPress,
  isDisabled = false,
  isMarked,
  repeats,
}: RowButtonProps) {
  return (
    <Pressable
      repeats={repeats}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      style={({ pressed }) => [styles.button, (pressed || isDisabled) && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} />
      {isMarked && <View style={styles.dot} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    // The icons stand at the page's sides, their touch areas reach beyond.
    marginHorizontal: -10,
  },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  dateLine: { borderBottomWidth: 1, borderBottomColor: palette.warmGrey12 },
  date: { fontSize: 16, fontFamily: typography.secondary },
  room: { flex: 1 },
  dot: {
    position: 'absolute',
    top: 8,
    right: 7,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
  },
});
