import { useEffect } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { useInsets } from '@/components/useInsets';
import { type Spot, useSpot } from '@/components/useSpot';
import { Pressable } from '@/platform/pressable';
import { ChoiceList, type ChoiceListProps } from './ChoiceList';

interface Props extends ChoiceListProps {
  /** A touch beside the list. */
  onClose: () => void;
}

/** What the list needs below its upper edge. Two lines fit a row, and a long list scrolls. */
const roomFor = (rows: number) => Math.min(190, 10 + 60 * Math.max(rows, 1));

/**
 * A choice list over the content below its field. It lies in a window of its own: Android scrolls nothing
 * that reaches out of its parent, and no bar of the page covers it there.
 */
export function FloatingChoices({ onClose, style, ...list }: Props) {
  const { spot, measure, spotProps } = useSpot();
  // The page may move when the keyboard leaves.
  useEffect(() => {
    const hidden = Keyboard.addListener('keyboardDidHide', measure);
    return () => hidden.remove();
  }, [measure]);
  return (
    <View {...spotProps} style={[styles.spot, style, styles.empty]}>
      <SystemModal animationType="none" accessibilityLabel="Options" onRequestClose={onClose}>
        <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
        <PlacedList {...list} style={style} place={spot} />
      </SystemModal>
    </View>
  );
}

function PlacedList({ place, style, ...list }: ChoiceListProps & { place: Spot | undefined }) {
  const { height } = useWindowDimensions();
  const { bottom } = useInsets();
  const position = place
    ? { ...place, top: Math.min(place.top, height - bottom - roomFor(list.choices.length)) }
    : styles.unplaced;
  return <ChoiceList {...list} style={[style, styles.placed, position]} />;
}

const styles = StyleSheet.create({
  spot: { position: 'absolute', top: 66, width: '100%' },
  empty: { height: 0, minHeight: 0 },
  placed: { position: 'absolute', margin: 0, alignSelf: 'auto' },
  unplaced: { opacity: 0 },
});
