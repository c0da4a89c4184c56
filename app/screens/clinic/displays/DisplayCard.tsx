/*
 * Shows one queue display with its name, its location and the address of its page, which is built
 * from the display and clinic ids. The address can be opened by pressing it or copied with the
 * button beside it. Both actions end in their own handlers, so a rejected promise becomes a toast
 * and doesn't reach the press handler.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Fact } from '@/components/Fact';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { ToastRef } from '@/core/notices/toast';
import { toTitleCase } from '@/core/text';
import { palette } from '@/core/theme';
import { copyText } from '@/platform/clipboard';
import { canOpenUrl, openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';
import { encoded } from '@/services/operation';
import { env } from '@/services/settings';

export interface QueueDisplayRecord {
  display_id: string | number;
  display_name?: string | null;
  display_location?: string | null;
}

/**
 * Reduces three outcomes to one boolean: a link that can't be opened gives false, a rejection of
 * either call gives false, and only a finished openUrl gives true. A successful opening shows no
 * toast.
 */
async function open(link: string): Promise<void> {
  const isOpened = await canOpenUrl(link)
    .then((can) => can && openUrl(link).then(() => true))
    .catch(() => false);
  if (!isOpened) ToastRef?.show("Can't open url");
}

const copy = (link: string) =>
  copyText(link).then(
    () => ToastRef?.show('Link copied'),
    () => ToastRef?.show('The link could not be copied'),
  );

export function DisplayCard({
  display,
  clinicId,
}: {
  display: QueueDisplayRecord;
  clinicId: string;
}) {
  // Only the path goes through the encoded tag; the base address is joined in front unchanged.
  // Display 7 of clinic c1 gives the base followed by /displays/7/c1.
  const link = env.displayUrl + encoded`/displays/${display.display_id}/${clinicId}`;
  // The dash stands in for a missing or empty name, and the same text goes into both accessibility
  // labels, so they are never left without a name.
  const name = toTitleCase(display.display_name) || '-';
  return (
    <Card style={styles.card}>
      <Fact isStrong caption="Display Name" value={name} />
      <Fact caption="Display Location" value={toTitleCase(display.display_location) || '-'} />
      <Fact caption="Display URL">
        <View style={styles.address}>
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={`Open ${name}`}
            style={({ pressed }) => [styles.link, pressed && styles.pressed]}
            onPress={() => open(link)}
          >
            <Text numberOfLines={1} style={styles.linkText} text={link} />
          </Pressable>
          <IconButton
            icon="content-copy"
            label={`Copy the link of ${name}`}
            size={20}
            onPress={() => copy(link)}
          />
        </View>
      </Fact>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: 8, margin: 8, paddingBottom: 4 },
  address: { flexDirection: 'row', marginTop: -10, marginRight: -12 },
  link: { flex: 1, height: 44, justifyContent: 'center' },
  linkText: { color: palette.navyTwo, textDecorationLine: 'underline' },
  pressed: { opacity: 0.6 },
});
