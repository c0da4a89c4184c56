import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { palette } from '@/core/theme';
import { ConsultationTypeSearchList } from '../ConsultationTypeSearchList';
import { type LogKind, MYCALENDAR } from '../logs/logKinds';
import type { TypeChoice } from '../picker/useTypeChoice';
import { InformationModal } from './InformationModal';
import { SchedulePage, type SchedulePageProps, ViewLogs } from './SchedulePage';

interface Props extends Omit<SchedulePageProps, 'header'> {
  title: string;
  step: 1 | 2 | 3;
  kind: LogKind;
  choice: TypeChoice;
  maxLimitReached?: () => void;
}

/** One step of the wizard. Its content stands under the picker, once that has its list. */
export function WizardPage(props: Props) {
  const { title, step, kind, choice, maxLimitReached, children, ...page } = props;
  const { list, entries, selectedIndex, valueChanged, isResource } = choice;
  const [showInfo, setShowInfo] = useState(false);
  const header = (
    <NavigationHeader
      title={title}
      stack={`${step}/3`}
      goBack={page.navigation.goBack}
      info={() => setShowInfo(true)}
      style={styles.header}
    />
  );

  return (
    <>
      <SchedulePage {...page} header={header}>
        <View>
          <ConsultationTypeSearchList
            showHeading
            entries={entries}
            selectedIndex={selectedIndex}
            valueChanged={valueChanged}
            maxLimitReached={maxLimitReached}
            isResource={isResource}
          />
          <View style={styles.logs}>
            <ViewLogs navigation={page.navigation} kind={kind} />
          </View>
        </View>
        <Loaded load={list} loading={null} failedTitle="The consultation types could not be loaded">
          {() => children}
        </Loaded>
      </SchedulePage>
      {showInfo && (
        <DynamicCrossModal hideNotch scrolls accessibilityLabel="Information" onClose={setShowInfo}>
          <InformationModal isCalendar={kind === MYCALENDAR} />
        </DynamicCrossModal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: {
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  logs: { position: 'absolute', top: 0, right: 0 },
});
