import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { Sheet } from '@/components/modals/Sheet';
import { Text } from '@/components/Text';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { generateThreeWayLink } from '@/services/consultation';
import { env } from '@/services/settings';
import type { CallAppointment } from './params';
import { LinkFields } from './parts/LinkFields';

const CLOSING_MS = 100;

interface Props {
  appointment: CallAppointment;
  onClose: () => void;
}

function invitation(appointment: CallAppointment): string {
  const name = camelCaseName(appointment).name.replace(/^Dr\. /, '');
  const address = `${env.url}receiver/video?appointment_id=${appointment.id}`;
  return `Dr ${name} is now available online. Please visit the url ${address} to consult.`;
}

/** The patient invites one relative into the running consultation. */
export function SendConsultationLink({ appointment, onClose }: Props) {
  const [number, setNumber] = useState('');
  const [isBusy, setIsBusy] = useState(false);

  const share = async () => {
    setIsBusy(true);
    const body = {
      appointment_id: appointment.id,
      patient_id: UserData.user_id,
      receiver_phone_no: number,
    };
    const { ok, reply, message } = await ask(() => generateThreeWayLink(body), { say: false });
    setIsBusy(false);
    if (!reply) showSnackBar(message, palette.lightRed);
    if (!ok) return;
    onClose();
    setTimeout(() => showSnackBar('Link shared successfully', palette.successColor), CLOSING_MS);
  };

  return (
    <>
      <Sheet
        backdropStyle={styles.backdrop}
        panelStyle={styles.panel}
        footer={
          <Button title="Share Link" disabled={number.length < 10 || isBusy} onPress={share} />
        }
        onClose={onClose}
      >
        <Pressable accessible={false} focusable={false} style={styles.strip} onPress={onClose}>
          <View style={styles.handle} />
        </Pressable>
        <Text variant="title" accessibilityRole="header">
          Invite your family members to join
        </Text>
        <Text style={styles.text}>
          Share link with your family so that they can join the consultation. Only one additional
          consultation access allowed
        </Text>
        <View style={styles.fields}>
          <MobileNumberTF value={number} valueChanged={setNumber} />
          <LinkFields message={invitation(appointment)} />
        </View>
      </Sheet>
      {isBusy && (
        <View style={styles.busy}>
          <ActivityIndicator size="large" color={palette.primary} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: palette.semiTransparent1 },
  panel: { paddingHorizontal: 25, paddingBottom: 24, paddingTop: 4 },
  strip: { height: 28, alignItems: 'center', justifyContent: 'center' },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: palette.warmGrey3 },
  text: { marginTop: 8, color: palette.brownishGrey },
  fields: { gap: 8, marginTop: 16 },
  busy: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.semiTransparent1,
  },
});
