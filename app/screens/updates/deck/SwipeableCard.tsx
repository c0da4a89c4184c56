import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { articleParams } from '../params';
import type { MedJournalRecord } from '../records';
import { useMedTheme } from '../theme/useMedTheme';
import { CardInnerView } from './CardInnerView';
import { layersOf } from './deckRules';
import { useDeck } from './useDeck';

/** Its cards grow with large text. */
const DECK_HEIGHT = 450;

interface Props {
  /** Another list starts the deck at its first card. */
  data: MedJournalRecord[];
  navigation: AppNavigation;
  /** A drag begins, or has ended. */
  onHold: (isHeld: boolean) => void;
}

/** The articles of the day as a deck. A card that is thrown off goes to its back. */
export function SwipeableCard({ data, navigation, onHold }: Props) {
  const { screenWidth } = useWindowSize();
  const { swipeCardBackgrnd } = useMedTheme();
  const [showEmptyImage, setShowEmptyImage] = useState(false);
  const { throws, offset, panHandlers, press, swipedLeft, swipeRight } = useDeck(
    data,
    screenWidth,
    onHold,
  );
  const [room, setRoom] = useState(DECK_HEIGHT);
  const fullTurn = screenWidth / 2 + 300;
  const rotate = offset.interpolate({
    inputRange: [-fullTurn, fullTurn],
    outputRange: ['-40deg', '40deg'],
    extrapolate: 'clamp',
  });
  const open = ({ journal }: MedJournalRecord) =>
    openRoute(navigation, 'NVRMedDetails', articleParams(journal.id, 'med_of_the_day'));

  return (
    <View style={[styles.area, { height: room }]}>
      {layersOf(data.length, throws, isIOS).map((layer) => {
        const { name, index, top, opacity } = layer;
        const isTop = name === 'top';
        const width = screenWidth * 0.9 - layer.narrowerBy;
        return (
          <Animated.View
            key={name}
            testID={`${name} card`}
            aria-hidden={!isTop}
            {...(name === 'middle' ? undefined : panHandlers)}
            onLayout={({ nativeEvent: { layout } }) =>
              setRoom((most) => Math.max(most, layout.height + top))
            }
            style={[
              styles.card,
              { width, top, opacity, backgroundColor: swipeCardBackgrnd },
              isTop && { transform: [{ translateX: offset }, { rotate }] },
            ]}
          >
            <CardInnerView
              item={data[index]}
              showEmptyImage={showEmptyImage}
              onError={() => setShowEmptyImage(true)}
              onPress={isTop ? () => press(150, () => open(data[index])) : undefined}
              swipedLeft={swipedLeft}
              swipeRight={swipeRight}
              marginBottom={layer.marginBottom}
              cardLength={data.length}
            />
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', zIndex: 1 },
  card: {
    position: 'absolute',
    alignItems: 'center',
    padding: 10,
    borderRadius: 20,
    boxShadow: cardShadow,
    userSelect: 'none',
  },
});
