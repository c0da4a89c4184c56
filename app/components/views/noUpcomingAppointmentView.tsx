import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { Text } from '@/components/Text';
import { addDotToDoctorNamePrefix } from '@/core/text';
import { palette, typography } from '@/core/theme';

/** The doctor name of a list that is shown for several doctors. */
const SEVERAL_DOCTORS = '...';

/** What an appointment list shows when it has none; with a doctor name it says whose list it is. */
export function noUpcomingAppointmentView(
  isHidden?: unknown,
  doctorName = '',
  message = 'There are no upcoming appointments',
  style?: StyleProp<ViewStyle>,
) {
  if (isHidden) return null;
  const name = doctorName === SEVERAL_DOCTORS ? doctorName : addDotToDoctorNamePrefix(doctorName);
  return (
    <View style={[styles.box, name ? styles.bare : styles.white, style]}>
      <NoAppointmentsArt width={250} height={120} />
      {name ? (
        <Text style={styles.forDoctor}>
          There are no appointments available
          {name !== SEVERAL_DOCTORS && (
            <>
              {' for '}
              <Text style={styles.name}>{name}</Text>
            </>
          )}
        </Text>
      ) : (
        <>
          <Text style={styles.title}>No Appointments</Text>
          <Text style={styles.message}>{message}</Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 300,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 7,
  },
  bare: { backgroundColor: 'transparent' },
  white: { backgroundColor: palette.white },
  forDoctor: { marginTop: 15, fontSize: 15, textAlign: 'center' },
  name: { fontSize: 15, fontFamily: typography.secondary },
  title: { marginTop: 15, fontSize: 15, fontFamily: typography.secondary },
  message: { marginTop: 4, fontSize: 12, opacity: 0.5, textAlign: 'center' },
});
