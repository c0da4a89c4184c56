import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Toast } from '@/components/notices/Toast';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import { LOADER_EVENT } from '@/core/notices/loaders';
import type { ToastHandle } from '@/core/notices/toast';
import { useBusEvent } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import type { KnownAppointment } from '../knownAppointment';
import { refreshAppointments } from '../refreshAppointments';
import { BusyContent } from './BusyContent';
import { DetailsView } from './DetailsView';
import { JourneyView } from './JourneyView';
import { PatientEditor } from './PatientEditor';
import type { AppointmentDetails } from './records';
import { SectionTitle } from './SectionTitle';
import { momentText } from './texts';
import { useDetails } from './useDetails';

export interface ViewDetailsProps {
  /** Its id is enough; the rest is shown until the details are there. */
  appointment: KnownAppointment;
  /** Asks the owner to remove the sheet. */
  bottomDraweCollapsed: (isOpen?: boolean) => void;
  /** The names of the consultation may take several lines. */
  fromAppointmentHistory?: boolean;
  /** Opens the form, at the UHID. */
  isEditUHIDPress?: boolean;
}

const ROOM_ABOVE = isIOS ? 120 : 90;
/** How high a toast without a place of its own stands. */
const TOAST_BOTTOM = 150;

/** All about one appointment, with a form to correct it. */
export function ViewDetailsBottomDrawer({
  appointment,
  bottomDraweCollapsed,
  fromAppointmentHistory = false,
  isEditUHIDPress = false,
}: ViewDetailsProps) {
  const { screenHeight } = useWindowSize();
  const toast = useRef<ToastHandle>(null);
  const say = (message: string) => toast.current?.show(message);
  const loaded = useDetails(appointment, say);
  const { record, details, isLoading } = loaded;
  const [isEditing, setIsEditing] = useState(isEditUHIDPress);
  const [isWaiting, setIsWaiting] = useState(false);
  useBusEvent(LOADER_EVENT, ({ isVisible }: { isVisible: boolean }) => setIsWaiting(isVisible));
  const isBusy = isLoading || isWaiting;

  const showSaved = (saved: AppointmentDetails, message: string) => {
    loaded.setDetails(saved);
    setIsEditing(false);
    say(message);
    setTimeout(() => refreshAppointments('', true), 100);
  };
  const cancel = () => {
    setIsEditing(false);
    if (isEditUHIDPress) bottomDraweCollapsed();
  };

  const edit = {
    label: 'Edit',
    icon: 'pencil-outline',
    onPress: () => setIsEditing(true),
  } as const;
  const retry = { label: 'Try Again', icon: 'refresh', onPress: loaded.load } as const;
  const action = details ? edit : retry;

  return (
    <DynamicCrossModal
      hideNotch
      subContainerStyle={{ height: screenHeight - ROOM_ABOVE, paddingBottom: 0 }}
      onClose={bottomDraweCollapsed}
    >
      <Text accessibilityRole="header" style={styles.title}>
        Appointments Details
      </Text>
      <View style={styles.date}>
        <Icon name="calendar-blank-outline" size={18} />
        <Text style={styles.moment}>
          {momentText(`${record.appointment_date} ${record.start_time}`)}
        </Text>
      </View>
      {details && isEditing ? (
        <PatientEditor
          details={details}
          record={record}
          appointment={appointment}
          isEditUHIDPress={isEditUHIDPress}
          isBusy={isBusy}
          say={say}
          onSaved={showSaved}
          onCancel={cancel}
        />
      ) : (
        <ScrollView style={styles.content} contentContainerStyle={styles.end}>
          <SectionTitle action={isBusy ? undefined : action} />
          <BusyContent isBusy={isBusy}>
            {!isLoading && (
              <>
                <DetailsView
                  record={record}
                  appointment={appointment}
                  fromAppointmentHistory={fromAppointmentHistory}
                  say={say}
                />
                <View style={styles.divider} />
                <JourneyView
                  journey={loaded.journey}
                  isLoading={loaded.isLoadingAppointmentJourney}
                />
              </>
            )}
          </BusyContent>
        </ScrollView>
      )}
      <View style={[styles.toast, { bottom: 0.3 * screenHeight - TOAST_BOTTOM }]}>
        <Toast ref={toast} />
      </View>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 20, fontFamily: typography.secondary },
  date: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 16 },
  moment: { fontFamily: typography.secondary },
  content: { flex: 1 },
  end: { paddingBottom: 30 },
  divider: { height: 1, marginVertical: 16, backgroundColor: palette.whiteTwo },
  toast: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
