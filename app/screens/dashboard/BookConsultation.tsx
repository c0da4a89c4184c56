import { StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { Icon, type IconName } from '@/components/Icon';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import type { ScreenProps } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { openBooking } from './openBooking';

interface Props {
  /** Called with the place of the option in the list. */
  optionsPressed?: (index: number) => void;
  close?: () => void;
}

const options: [title: string, icon: IconName][] = [
  ['Instant Consultation', 'flash-outline'],
  ['In-Clinic Consultation', 'hospital-building'],
  ['Online Consultation', 'video-outline'],
];

/** Asks which kind of appointment to book. */
export function BookConsultation({ optionsPressed, close }: Props) {
  useBackButton(() => {
    close?.();
    return close !== undefined;
  });
  return (
    <View>
      <Text accessibilityRole="header" style={styles.title}>
        Book Consultation
      </Text>
      <Text style={styles.subtitle}>Select the type of consultation</Text>
      {options.map(([title, icon], index) => (
        <View key={title}>
          {index > 0 && <Divider />}
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={title}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            onPress={() => optionsPressed?.(index)}
          >
            <Icon name={icon} />
            <Text style={styles.optionText}>{title}</Text>
            <Icon name="chevron-right" color={palette.brownishGrey} />
          </Pressable>
        </View>
      ))}
    </View>
  );
}

/** The same question as a screen of its own. */
export function BookConsultationScreen({ navigation }: ScreenProps<'BookConsultationScreen'>) {
  return (
    <Screen>
      <View style={styles.page}>
        <BookConsultation
          optionsPressed={(option) => openBooking(option, navigation, UserData.profile ?? {})}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 25 },
  title: { fontFamily: typography.secondary, fontSize: 20 },
  subtitle: { marginTop: 4, marginBottom: 12, color: palette.brownishGrey },
  option: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 16 },
  pressed: { opacity: 0.6 },
  optionText: { flex: 1, fontFamily: typography.secondary, fontSize: 16 },
});
