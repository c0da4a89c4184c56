import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { FailedView } from '@/components/lists/FailedView';
import {
  MedUpdatesNetworkErrorView,
  MedUpdatesNoDataView,
} from '@/components/views/MedUpdatesViews';
import { noUpcomingAppointmentView } from '@/components/views/noUpcomingAppointmentView';
import { selectDoctorEmptyView } from '@/components/views/selectDoctorEmptyView';
import { GlobalLoader } from '@/core/notices/loaders';
import { palette } from '@/core/theme';
import { Note, Section } from './Section';

function showBouncingDots() {
  GlobalLoader.showBouncingLoader();
  setTimeout(GlobalLoader.hideBouncingLoader, 2000);
}

export function States() {
  return (
    <>
      <Section title="Empty">
        {noUpcomingAppointmentView(false, '', undefined, styles.low)}
        {noUpcomingAppointmentView(false, 'Dr Ananya Iyer', undefined, styles.low)}
        {selectDoctorEmptyView()}
        <View style={styles.screen}>
          <MedUpdatesNoDataView />
        </View>
      </Section>
      <Section title="Failed">
        <FailedView onRetry={() => {}} />
        <View style={styles.screen}>
          <MedUpdatesNetworkErrorView />
        </View>
      </Section>
      <Section title="Loading">
        <ActivityIndicator size="large" color={palette.primary} />
        <Note text="lists, sheets, screens" />
        <Button variant="secondary" title="Signing in" onPress={showBouncingDots} />
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  low: { height: 210 },
  /** The middle of what fills a whole screen. */
  screen: { height: 280, justifyContent: 'center', overflow: 'hidden' },
});
