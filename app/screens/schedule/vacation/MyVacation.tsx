import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { cardShadow } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Loaded } from '@/components/lists/Loaded';
import { TabbedComponent } from '@/components/tabs/CardTabs';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { stdFormatDate } from '@/core/time/dates';
import { MYVACATION } from '../logs/logKinds';
import { PickField } from '../parts/PickField';
import { SchedulePage, ViewLogs } from '../parts/SchedulePage';
import type { VacationRecord } from '../records';
import { UpcomingVacations } from './UpcomingVacations';
import { useVacations } from './useVacations';
import { VacationDialog } from './VacationDialog';
import { PickDaysSheet, ViewCalendarSheet } from './VacationSheets';
import { daysOf, emptyVacation, pressDay, type VacationForm } from './vacationForm';

/** Whole days on which no patient can book. */
export function MyVacation({ navigation }: ScreenProps<'MyVacation'>) {
  const { vacations, form, setForm, alert, ...act } = useVacations();
  const [showCalendarPicker, setShowCalendarPicker] = useState(false);
  const [viewed, setViewed] = useState<VacationRecord>();

  const plan = (
    <PlanVacation
      form={form}
      onPickStart={() => {
        setForm({ ...form, picksEnd: false, opened: form.days });
        setShowCalendarPicker(true);
      }}
      onPickEnd={() => {
        setForm({ ...form, picksEnd: true, opened: undefined });
        setShowCalendarPicker(true);
      }}
      onConfirm={act.confirm}
    />
  );
  const upcoming = (
    <Loaded load={vacations} failedTitle="The vacations could not be loaded">
      {(all) => (
        <UpcomingVacations
          vacations={all}
          onView={setViewed}
          onEdit={act.edit}
          onDelete={act.askToDelete}
        />
      )}
    </Loaded>
  );

  return (
    <>
      <SchedulePage
        navigation={navigation}
        header={<UniversalNavigationHeader title="My Vacation" goBack={navigation.goBack} />}
        hint="Plan your leaves / vacation up to 180 days in advance"
      >
        <ViewLogs navigation={navigation} kind={MYVACATION} />
        <TabbedComponent
          ref={act.switcher}
          tab1Heading="Plan Vacation"
          tab2Heading="Upcoming Vacation"
          customViewStyle={styles.card}
          onTabChanged={act.onTabChanged}
          child={act.selectedIndex === 0 ? plan : upcoming}
        />
      </SchedulePage>
      {showCalendarPicker && (
        <PickDaysSheet
          days={form.days}
          onPressDay={(day) => setForm(pressDay(form, day))}
          onSave={() => setShowCalendarPicker(false)}
          onCancel={() => {
            act.resetAll();
            setShowCalendarPicker(false);
          }}
          onClose={() => {
            setForm(emptyVacation);
            setShowCalendarPicker(false);
          }}
        />
      )}
      {viewed && <ViewCalendarSheet days={daysOf(viewed)} onClose={() => setViewed(undefined)} />}
      {alert && <VacationDialog alert={alert} onAgree={act.agree} onDecline={act.decline} />}
    </>
  );
}

interface PlanProps {
  form: VacationForm;
  onPickStart: () => void;
  onPickEnd: () => void;
  onConfirm: () => void;
}

function PlanVacation({ form: { days, edited }, onPickStart, onPickEnd, onConfirm }: PlanProps) {
  const { isTablet } = useWindowSize();
  const field = (title: string, day: string, onPress: () => void) => (
    <PickField
      title={title}
      value={stdFormatDate(day) || ''}
      placeholder="DD/MM/YYYY"
      style={isTablet && styles.share}
      onPress={onPress}
    />
  );
  return (
    <View style={[styles.plan, isTablet && styles.row]}>
      {field('Start Date', days.start, onPickStart)}
      {field('End Date', days.end, onPickEnd)}
      <Button
        title={edited ? 'Update & Save' : 'Confirm'}
        disabled={!days.start || !days.end}
        style={isTablet && styles.button}
        onPress={() => onConfirm()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 12, borderRadius: 12, backgroundColor: palette.white, boxShadow: cardShadow },
  plan: { gap: 16, padding: 16, paddingTop: 24 },
  row: { flexDirection: 'row', alignItems: 'center' },
  share: { flex: 1 },
  button: { width: 180 },
});
