import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { showSnackBar } from '@/core/notices/snackbar';
import type { ToastHandle } from '@/core/notices/toast';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { copyText } from '@/platform/clipboard';
import { canOpenUrl, openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';
import { medShareJournal } from '@/services/updates';
import type { MedType } from '../records';
import { isSuccess } from '../refusal';
import { useMedTheme } from '../theme/useMedTheme';
import { longLink, messengerAddresses } from './shareRules';
import { TagValueTextInput } from './TagValueTextInput';

const channels = {
  SMS: {
    field: 'mobile',
    recipient: 'mobile number',
    through: 'SMS',
    input: { inputFormat: 'phonenumber', keyboardType: 'number-pad' },
  },
  Email: {
    field: 'email',
    recipient: 'email id',
    through: 'email',
    input: { inputFormat: 'email', keyboardType: 'default' },
  },
} as const;

type Channel = keyof typeof channels;

interface Props {
  close: () => void;
  title: string;
  journal_id: number | string;
  med_type: MedType;
  /** "" while there is none. */
  shareSortLink: string;
}

/** Passes an article on: its link copied, sent by the backend, or handed to the messenger. */
export function ShareBottomDrawerMedupdates(props: Props) {
  const { close, title, journal_id, med_type, shareSortLink } = props;
  const theme = useMedTheme();
  const { isTablet } = useWindowSize();
  const toast = useRef<ToastHandle>(null);
  const [channel, setChannel] = useState<Channel>();
  /** Whom a failed share did not reach: nobody types them twice. */
  const [unreached, setUnreached] = useState<{ by?: Channel; chips?: string[] }>({});
  const link = longLink(med_type, journal_id);
  const shownLink = shareSortLink || link;
  const ink = { color: theme.BW_Color };

  const copy = () =>
    copyText(shownLink).then(
      () => toast.current?.show('Link copied'),
      () => toast.current?.show('The link could not be copied'),
    );
  const sendToMessenger = async () => {
    try {
      const { application, web } = messengerAddresses(title, shownLink);
      await openUrl((await canOpenUrl(application)) ? application : web);
    } catch {
      toast.current?.show("Can't open url");
    }
  };
  const shareAPICall = async (by: Channel, chips: string[]) => {
    setChannel(undefined);
    const body = {
      user_id: UserData.user_id,
      journal_id,
      share_type: by.toLowerCase(),
      link,
      [channels[by].field]: chips,
    };
    const { ok } = await ask(() => medShareJournal(body), {
      accept: isSuccess,
      fallback: 'The article could not be shared.',
    });
    if (!ok) return setUnreached({ by, chips });
    close();
    showSnackBar('The article has been shared.', palette.successColor, true);
  };

  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      ToastRef={toast}
      onClose={close}
      onRequestClose={close}
      modalBackgrndView={{
        backgroundColor: theme.isDark ? palette.semiTransparent3 : palette.semiTransparent,
      }}
      subContainerStyle={{ backgroundColor: theme.headerFilterButton }}
    >
      <Text variant="title" accessibilityRole="header" style={[styles.title, ink]}>
        {channel ? `Share Via ${channel}` : 'Share Journal'}
      </Text>
      {channel ? (
        <>
          <Text style={{ color: theme.headerSubtitleText }}>
            {`Enter the recipients ${channels[channel].recipient} and click share. We will send a link of the article through ${channels[channel].through}`}
          </Text>
          {channel === 'Email' && (
            <Text variant="caption" style={[styles.note, theme.isDark && styles.noteOnDark]}>
              Enter a comma after entering email id to enter another
            </Text>
          )}
          <TagValueTextInput
            {...channels[channel].input}
            placeHolder={`Enter ${channels[channel].recipient}`}
            onPositiveButtonPress={(chips) => shareAPICall(channel, chips)}
            valueArr={unreached.by === channel ? unreached.chips : undefined}
            onNegativeButtonPress={() => {
              setChannel(undefined);
              setUnreached({});
            }}
          />
        </>
      ) : (
        <>
          <View style={styles.linkRow}>
            <Text numberOfLines={2} style={[styles.link, { color: theme.linkedText }]}>
              {shownLink}
            </Text>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Copy"
              hitSlop={4}
              style={[styles.copy, { backgroundColor: theme.copyText }]}
              onPress={copy}
            >
              <Icon name="content-copy" size={16} color={theme.BW_Color} />
              <Text variant="strong" style={ink} text="Copy" />
            </Pressable>
          </View>
          <View
            style={[
              styles.options,
              isTablet && styles.spread,
              { borderColor: theme.isDark ? '#515369' : '#E2E2E2' },
            ]}
          >
            <Option label="SMS" icon="message-text-outline" onPress={() => setChannel('SMS')} />
            <Option label="Email" icon="email-outline" onPress={() => setChannel('Email')} />
            <Option label="WhatsApp" icon="whatsapp" onPress={sendToMessenger} />
          </View>
        </>
      )}
    </DynamicCrossModal>
  );
}

function Option({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) {
  const { BW_Color: color } = useMedTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({ pressed }) => [styles.option, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} size={28} color={color} />
      <Text style={{ color }} text={label} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  note: { marginTop: 8 },
  noteOnDark: { color: palette.warmGrey5 },
  linkRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  link: { flex: 1 },
  copy: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    borderWidth: 1.5,
    borderRadius: 18,
    borderColor: palette.primary,
  },
  options: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 20,
    paddingTop: 20,
    borderTopWidth: 1,
  },
  spread: { justifyContent: 'space-evenly' },
  option: { minWidth: 80, alignItems: 'center', gap: 6 },
  pressed: { opacity: 0.6 },
});
