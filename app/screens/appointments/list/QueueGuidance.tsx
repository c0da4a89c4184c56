import { type RefObject, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Button } from '@/components/Button';
import { CrossButton } from '@/components/modals/CrossButton';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { persistentStore } from '@/core/storage';
import { palette } from '@/core/theme';

export const QUEUE_GUIDANCE = 'isFreshLoginShowQueueGuidance';

const WINDOW = { width: 35, height: 30 };

interface Place {
  x: number;
  y: number;
}

interface Props {
  /** The filter button, which stays visible. */
  target: RefObject<View | null>;
  onClose: () => void;
}

/** Shows where the doctors of the queue are chosen, until the user has seen it once. */
export function QueueGuidance({ target, onClose }: Props) {
  const place = useRestingPlace(target);
  if (!place) return null;
  const close = () => {
    // If it can't be kept, the hint comes once more.
    persistentStore.setItem(QUEUE_GUIDANCE, 'false').catch(() => {});
    onClose();
  };
  const left = place.x - WINDOW.width / 2;
  const top = place.y - WINDOW.height / 2;
  const bottom = top + WINDOW.height;
  return (
    <SystemModal accessibilityLabel="Queue hint" animationType="fade" onRequestClose={close}>
      <View style={styles.fill}>
        <View style={[styles.cover, { top: 0, left: 0, right: 0, height: top }]} />
        <View style={[styles.cover, { top, left: 0, width: left, height: WINDOW.height }]} />
        <View
          style={[
            styles.cover,
            { top, left: left + WINDOW.width, right: 0, height: WINDOW.height },
          ]}
        />
        <View style={[styles.cover, { top: bottom, left: 0, right: 0, bottom: 0 }]} />
        <View style={styles.cross}>
          <CrossButton onPress={close} />
        </View>
        <View style={[styles.words, { top: bottom + 40 }]}>
          <Text style={styles.text}>You have to select Doctor to load the appointments.</Text>
          <Button title="OK" style={styles.button} onPress={close} />
        </View>
        <View style={[styles.curl, { top: bottom + 4, left: place.x - 10 }]}>
          <Curl />
        </View>
      </View>
    </SystemModal>
  );
}

/** An arrow that winds from the words up to the button. */
const Curl = () => (
  <Svg width={80} height={75} viewBox="0 0 80 75">
    <Path
      d="M4 66 C50 74 76 44 54 32 C36 23 26 48 46 50 C70 51 48 12 12 8 M22 3 L11 8 L19 17"
      fill="none"
      stroke={palette.white}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** The middle of a view, once the page has come to rest. */
function useRestingPlace(target: RefObject<View | null>): Place | undefined {
  const [place, setPlace] = useState<Place>();
  useEffect(() => {
    let last = '';
    const timer = setInterval(() => {
      // Not `measureInWindow`: on Android that leaves out the status bar, which a modal covers.
      target.current?.measure((_left, _top, width, height, x, y) => {
        const found = `${x} ${y}`;
        if (found !== last) {
          last = found;
          return;
        }
        clearInterval(timer);
        setPlace({ x: x + width / 2, y: y + height / 2 });
      });
    }, 100);
    return () => clearInterval(timer);
  }, [target]);
  return place;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: { position: 'absolute', backgroundColor: palette.semiTransparent3 },
  cross: { position: 'absolute', top: 30, right: 30 },
  words: { position: 'absolute', right: 80, width: 140, gap: 16 },
  curl: { position: 'absolute' },
  text: { color: palette.white },
  button: { height: 40, alignSelf: 'flex-start', minWidth: 80 },
});
