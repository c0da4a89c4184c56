import { type RefObject, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { CrossButton } from '../../../components/CrossButton';
import { SystemModal } from '../../../components/SystemModal';
import { Text } from '../../../components/Text';
import { persistentStore } from '../../../core/storage';
import { palette } from '../../../core/theme';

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
    <SystemModal animationType="fade" onRequestClose={close}>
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
        <View style={[styles.hint, { top: bottom + 10 }]}>
          <View style={styles.words}>
            <Text style={styles.text}>You have to select Doctor to load the appointments.</Text>
            <Button title="OK" style={styles.button} onPress={close} />
          </View>
        </View>
      </View>
    </SystemModal>
  );
}

/** The middle of a view, once the page has come to rest. */
function useRestingPlace(target: RefObject<View | null>): Place | undefined {
  const [place, setPlace] = useState<Place>();
  useEffect(() => {
    let last = '';
    const timer = setInterval(() => {
      target.current?.measureInWindow((x, y, width, height) => {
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
  hint: { position: 'absolute', right: 80 },
  words: { width: 140, marginTop: 30, gap: 16 },
  text: { color: palette.white },
  button: { height: 40, alignSelf: 'flex-start', minWidth: 80 },
});
