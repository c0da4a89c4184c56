import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { MenuCard } from '@/components/lists/MenuCard';
import { MenuRow } from '@/components/lists/MenuRow';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';
import { getHelpNSupport } from '@/services/accounts';
import { env } from '@/services/settings';
import { FAQ_REQUEST } from '../faq';
import { useOfflineNotice } from '../useOfflineNotice';

interface Props {
  navigation: AppNavigation;
  faqRoute: 'FAQScreen' | 'PFAQScreen';
}

/** A row without a setting leads to the questions. */
const rows = [
  { title: 'Terms of Use', setting: 'terms_of_use' },
  { title: 'Privacy Policy', setting: 'privacy_policy' },
  { title: 'HCP Policy', setting: 'hcp_policy' },
  { title: "FAQ's", setting: undefined },
  { title: 'Investors', setting: 'company' },
] as const;

/** Nothing waits for it: whoever is stuck on a bad line must still be able to call. */
const callHelpNSupport = () => void ask(() => getHelpNSupport(FAQ_REQUEST), { say: false });

const makeCoutumerCareCall = () => void openUrl(`tel:${env.supportPhoneNumber}`).catch(() => {});

/** The support number and the legal pages, for both sides. */
export function HelpContent({ navigation, faqRoute }: Props) {
  useOnChange([], callHelpNSupport);
  useOfflineNotice();

  const open = ({ title, setting }: (typeof rows)[number]) => {
    if (!setting) return openRoute(navigation, faqRoute);
    openRoute(navigation, 'InnerWebviewScreen', {
      incomingURL: env[setting],
      incomingTitle: title,
    });
  };

  return (
    <>
      <Card style={styles.box}>
        <View style={styles.circle}>
          <Icon name="headset" size={28} />
        </View>
        <View style={styles.texts}>
          <Text variant="header" text="Customer Support Number" />
          <Text variant="caption" text="Contact us for any supported related query" />
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={`Call ${env.supportPhoneNumber}`}
            style={({ pressed }) => [styles.call, pressed && styles.pressed]}
            onPress={makeCoutumerCareCall}
          >
            <Icon name="phone" size={22} color={palette.primary} />
            <Text variant="figure" style={styles.number} text={env.supportPhoneNumber} />
          </Pressable>
        </View>
      </Card>
      <Text variant="secondary" accessibilityRole="header" text="Legal & About" />
      <MenuCard style={styles.rows}>
        {rows.map((row, index) => (
          <MenuRow
            key={row.title}
            title={row.title}
            divider={index < rows.length - 1}
            actsOnTouch
            onPress={() => open(row)}
          />
        ))}
      </MenuCard>
    </>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 12, paddingTop: 16 },
  circle: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: palette.lightPrimary1,
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  call: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
  number: { flexShrink: 1, color: palette.navyTwo },
  rows: { marginTop: -8 },
});
