/*
 * Explains, on one card, what the app may do once a health ID is set up. The page holds no state
 * and sends nothing: it maps a fixed list of benefits to blocks of icon, title and text, and its
 * one action is to go back. Only the width of a block depends on the device.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { Page } from './healthId/Page';

/**
 * The title is also the React key of its block, so no two entries may share one. The `\n` in a
 * description is a fixed line break, and a narrow block may wrap the text further.
 */
const benefits: { icon: IconName; title: string; description: string }[] = [
  {
    icon: 'folder-file-outline',
    title: 'Grant Permission To Link Documents.',
    description:
      'Grant Permission To The Noverra App To \n Link Your Medical Documents With The \nABHA Address.',
  },
  {
    icon: 'bell-outline',
    title: 'Enroll For Notifications',
    description:
      'You Will Receive Notifications On The \nNoverra App Whenever New Medical \nRecords Are Linked To Your ABHA Address.',
  },
  {
    icon: 'thumb-up-outline',
    title: 'Auto Consent',
    description:
      'Upon linking new medical records with your ABHA \naddress, they will be automatically available on the \nNoverra app. We will provide consent on your \nbehalf to the requesting entity.',
  },
];

/** What a patient allows by setting up a health ID. */
export function CreateABHAInfoScreen({ navigation }: ScreenProps<'CreateABHAInfoScreen'>) {
  // On a tablet two blocks fill a row, so of three benefits the last stands alone below, centred
  // by `justifyContent`. On a phone each has its own row.
  const { isTablet } = useWindowSize();
  return (
    <Page title="Create ABHA(Health ID)Card" goBack={navigation.goBack}>
      <Card style={styles.card}>
        <Text variant="title" accessibilityRole="header">
          Setup your Locker
        </Text>
        <Text style={styles.lesser}>This action allows Noverra to</Text>
        <View style={styles.benefits}>
          {benefits.map(({ icon, title, description }) => (
            <View key={title} style={[styles.benefit, { width: isTablet ? '50%' : '100%' }]}>
              <View style={styles.ring}>
                <View style={styles.disc}>
                  <Icon name={icon} size={36} />
                </View>
              </View>
              <Text variant="secondary" style={styles.centred}>
                {title}
              </Text>
              <Text variant="caption" style={styles.centred}>
                {description}
              </Text>
            </View>
          ))}
        </View>
      </Card>
    </Page>
  );
}

/**
 * `ring` takes its size from what it holds: 72 for the disc, 12 of padding and 3 of border make
 * 87. Its radius of 48 is more than half of that, so it stays round; a much larger disc would need
 * a larger radius.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4, paddingTop: 20, paddingBottom: 24, paddingHorizontal: 8 },
  lesser: { color: palette.brownishGrey },
  benefits: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  benefit: { alignItems: 'center', gap: 4, marginTop: 24 },
  ring: {
    marginBottom: 8,
    padding: 6,
    borderWidth: 1.5,
    borderRadius: 48,
    borderStyle: 'dashed',
    borderColor: palette.primary,
  },
  disc: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    backgroundColor: palette.lightPrimary1,
  },
  centred: { textAlign: 'center' },
});
