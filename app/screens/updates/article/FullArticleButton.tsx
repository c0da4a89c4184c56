/*
 * Leads to the full text of an article, either directly at its source or by way of a request. A
 * request moves from undefined to 'sending', and then to 'placed' if it is accepted while the
 * screen is in focus, or back to undefined. The placed state shows a popup, and an effect ends it
 * after a while and goes on to the source.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { env } from '@/services/settings';
import { requestMedUpdatesArticle } from '@/services/updates';
import { isAccepted } from '../refusal';
import { useMedTheme } from '../theme/useMedTheme';

const PLACED = 'Request for full article placed successfully';
/**
 * How long the popup stays, here three seconds. Nothing in the popup can be pressed, so this timer
 * is what takes it down.
 */
const POPUP_MS = 3000;

interface Props {
  journal_id: number | string;
  /** The full text can be read at the source; otherwise it is requested first. */
  isOpen: boolean;
  openSource: () => void;
  navigation: AppNavigation;
}

export function FullArticleButton({ journal_id, isOpen, openSource, navigation }: Props) {
  const [request, setRequest] = useState<'sending' | 'placed'>();
  // Holds the newest openSource for the timer. The caller makes a new function on each render, so
  // naming it as a dependency of the effect would start the three seconds over each time, and
  // capturing it directly would call an outdated one.
  const goOn = useRef(openSource);
  goOn.current = openSource;

  // The clock runs only in the placed state. The cleanup stops it if the button is unmounted
  // before the time is up, so nobody is taken to the source after closing the article.
  useEffect(() => {
    if (request !== 'placed') return;
    const timer = setTimeout(() => {
      setRequest(undefined);
      goOn.current();
    }, POPUP_MS);
    return () => clearTimeout(timer);
  }, [request]);

  const requestArticleShowPopUp = async () => {
    // Drops a press while a request is under way or its popup is showing, so that the same article
    // isn't requested twice.
    if (request) return;
    setRequest('sending');
    const body = { user_id: UserData.user_id, journal_id, admin_email: env.muSupportEmail };
    const { ok } = await ask(() => requestMedUpdatesArticle(body), {
      accept: isAccepted,
      fallback: 'The request could not be placed.',
    });
    // A doctor who has gone on meanwhile is told, and not taken anywhere.
    const isHere = navigation.isFocused();
    if (ok && !isHere) showSnackBar(PLACED, palette.successColor);
    // Accepted with the screen in focus brings the popup. Accepted after the doctor has moved on
    // leaves it at the snack bar, and a refusal clears the state too, so in both cases the button
    // can be pressed again.
    setRequest(ok && isHere ? 'placed' : undefined);
  };

  return (
    <>
      <Button
        title={`${isOpen ? 'Read ' : 'Request'} Full Article`}
        loading={request === 'sending'}
        style={styles.button}
        textStyle={styles.label}
        onPress={isOpen ? openSource : requestArticleShowPopUp}
      />
      {request === 'placed' && <RequestPlaced />}
    </>
  );
}

/**
 * Keeps no state of its own: it is there as long as the request counts as placed, and the
 * semi-transparent layer around the card fills the modal.
 */
function RequestPlaced() {
  const { cardBackground, BW_Color, listCardSubtitle } = useMedTheme();
  return (
    <SystemModal animationType="fade">
      <View style={styles.layer}>
        <View style={[styles.card, { backgroundColor: cardBackground }]}>
          <Icon name="check-circle" size={64} color={palette.primary} />
          <Text
            variant="title"
            accessibilityRole="header"
            style={[styles.centred, { color: BW_Color }]}
            text={PLACED}
          />
          <Text style={[styles.centred, { color: listCardSubtitle }]}>
            The article will be mailed to your registered email id in 2-3 business days.
          </Text>
        </View>
      </View>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  button: { height: 36, paddingHorizontal: 14 },
  label: { fontSize: 12 },
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
    backgroundColor: palette.semiTransparent1,
  },
  card: { maxWidth: 480, alignItems: 'center', gap: 12, padding: 32, borderRadius: 10 },
  centred: { textAlign: 'center' },
});
