import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { apiMaskCall } from '@/screens/appointments/callMasking';
import type { Call } from '../call/Call';
import { handleBackButtonClick } from '../call/ending';
import { otherParty } from '../call/names';
import { reconnect } from '../call/room';
import { TimeOfDay } from './TimeOfDay';

export const HEADER_HEIGHT = 60;

export function TopBar({ call, isConnected }: { call: Call; isConnected: boolean }) {
  return (
    <View style={styles.bar}>
      <View
        accessible
        role="img"
        accessibilityLabel={isConnected ? 'Network connected' : 'Network disconnected'}
        style={styles.row}
      >
        <Text variant="strong">Network</Text>
        <Icon
          name={isConnected ? 'signal' : 'signal-off'}
          size={20}
          color={isConnected ? palette.green1 : palette.red2}
        />
      </View>
      {call.isDoctor ? (
        <Button
          variant="secondary"
          title="Call Patient"
          icon="phone-outline"
          style={styles.phone}
          onPress={() => apiMaskCall(call.body.appointment_id)}
        />
      ) : (
        <TimeOfDay color={palette.black} />
      )}
    </View>
  );
}

export function CallHeader({ call }: { call: Call }) {
  const canLeave = call.role !== 'receiver';
  return (
    <View style={styles.header}>
      {canLeave && (
        <HeaderButton
          icon="arrow-left"
          label="Go back"
          onPress={() => handleBackButtonClick(call)}
        />
      )}
      <View style={[styles.names, !canLeave && styles.withoutArrow]}>
        <View style={styles.row}>
          <Text style={styles.white}>{call.isDoctor ? 'Patient' : 'Doctor'}</Text>
          {call.isDoctor && (
            <>
              <Text aria-hidden style={styles.white}>
                |
              </Text>
              <TimeOfDay color={palette.white} />
            </>
          )}
        </View>
        <Text variant="header" accessibilityRole="header" numberOfLines={1} style={styles.white}>
          {otherParty(call.params.appointment, call.isDoctor)}
        </Text>
      </View>
      <HeaderButton icon="refresh" label="Reconnect" onPress={() => reconnect(call)} />
    </View>
  );
}

function HeaderButton(props: { icon: IconName; label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={props.label}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={props.onPress}
    >
      <Icon name={props.icon} color={palette.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  phone: { height: 36 },
  header: {
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: palette.semiTransparent1,
  },
  names: { flex: 1 },
  withoutArrow: { marginLeft: 16 },
  white: { color: palette.white },
  button: { width: 56, height: HEADER_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
