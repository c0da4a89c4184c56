import { useIsFocused } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useLoader } from '@/core/requests/load';
import { useBusEvent } from '@/core/store/hooks';
import { kNotableTime } from '@/core/time/clock';
import { useOnLaterChange } from '@/core/useOnChange';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { KMyPatients, MyPatientsDetailRefresh } from '../events';
import { FormScroll } from '../parts/FormScroll';
import { useTabs } from '../parts/useTabs';
import type { Correction } from './corrections';
import { DetailsTab } from './DetailsTab';
import { HistoryTab } from './HistoryTab';
import { PatientHead } from './PatientHead';
import { useHistory } from './useHistory';
import { usePatientRecord } from './usePatientRecord';

/** One patient: the record, and the history of appointments. */
export function MyPatientsDetail({ navigation, route }: ScreenProps<'MyPatientsDetailScreen'>) {
  const { params } = route;
  const isFocused = useIsFocused();
  const { tab, moveTo, swipe, headings } = useTabs('Details', 'Appointments');
  const [drafts, setDrafts] = useState<Correction>({});
  const history = useHistory(params);
  // The home's day, the cards here and the list beneath all show the patient.
  const record = usePatientRecord(params, () => {
    refreshAppointments('', true, true);
    history.refresh();
    AppEventBus.emit(kNotableTime);
    AppEventBus.emit(KMyPatients);
  });

  const reloadBoth = () => {
    history.refresh();
    record.reload();
  };
  const refresh = (reloadsList?: boolean) => {
    history.refresh();
    if (!params.isSkip) record.reload();
    if (reloadsList === true) params.reloadList?.();
  };
  const newestRefresh = useRef(refresh);
  newestRefresh.current = refresh;
  const refreshAppt = useCallback(
    (reloadsList?: boolean) => newestRefresh.current(reloadsList),
    [],
  );
  const showDetails = useCallback(() => moveTo(0), [moveTo]);

  useBusEvent(MyPatientsDetailRefresh, () => isFocused && refresh());
  useOnLaterChange([isFocused], () => {
    if (isFocused) reloadBoth();
  });
  // One loader for both: it stays until the later one has answered. The history's tab has its own.
  useLoader(
    'busy',
    isFocused && tab === 0 && [record.load.face, history.pages.face].includes('loading'),
  );

  const head = (
    <>
      {record.load.face === 'ready' && <PatientHead record={record.load.data} />}
      {headings}
    </>
  );

  return (
    <Screen>
      <UniversalNavigationHeader title="Patient Details" goBack={() => navigation.goBack()} />
      {tab === 0 ? (
        <FormScroll style={styles.grow}>
          {head}
          <View {...swipe} style={styles.grow}>
            <Loaded
              load={record.load}
              loading={null}
              failedTitle="The patient's details could not be loaded"
            >
              {(data) => (
                <DetailsTab
                  record={data}
                  isUhidManual={record.isUhidManual}
                  drafts={drafts}
                  onDraft={(field, text) => setDrafts((open) => ({ ...open, [field]: text }))}
                  onCorrect={record.correct}
                />
              )}
            </Loaded>
          </View>
        </FormScroll>
      ) : (
        <HistoryTab
          navigation={navigation}
          history={history}
          head={head}
          onDetailsClosed={reloadBoth}
          refreshAppt={refreshAppt}
          onSwipeRight={showDetails}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 } });
