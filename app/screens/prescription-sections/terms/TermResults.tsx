import { useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { SuggestionMenu } from '@/components/form/SuggestionMenu';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { Pressable } from '@/platform/pressable';
import { fieldTouches } from '@/platform/touchWhileTyping';
import type { TermChip } from '@/screens/prescription/types';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { usePrescription } from '../frame/prescriptionState';
import { openPanel } from './openPanel';

const HEIGHT = 150;
const NEAR_END = 100;

interface Props {
  label: string;
  typed: string;
  results: readonly TermChip[];
  onPick: (result: TermChip) => void;
  onEnd: () => void;
}

/** What the search has found, as pills. No tap here closes the keyboard. */
export function TermResults({ label, typed, results, onPick, onEnd }: Props) {
  const isLoading = usePrescription(({ paginationLoading }) => paginationLoading);
  const pills = useRef<View>(null);

  // On a wide screen a whole page fits in, and then nobody can scroll to ask for the next.
  useOnChange([isLoading, results.length], () =>
    pills.current?.measure((_x, _y, _width, height) => height <= HEIGHT && onEnd()),
  );

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent;
    if (layoutMeasurement.height + contentOffset.y >= contentSize.height - NEAR_END) onEnd();
  };

  return (
    <SuggestionMenu typed={typed} accessibilityLabel={`Results for ${label}`} style={openPanel}>
      <ScrollView
        nestedScrollEnabled
        keyboardShouldPersistTaps="always"
        scrollEventThrottle={400}
        style={styles.list}
        onScroll={onScroll}
        onScrollEndDrag={onScroll}
        onMomentumScrollEnd={onScroll}
      >
        <View ref={pills} {...fieldTouches} style={styles.pills}>
          {results.map((result, at) => (
            <Pressable
              key={at}
              accessibilityRole="menuitem"
              accessibilityLabel={result.title}
              hitSlop={4}
              style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
              onPress={() => onPick(result)}
            >
              <Text>{result.title}</Text>
            </Pressable>
          ))}
        </View>
      </ScrollView>
      {isLoading && <LoadingIndicator additionalStyles={styles.spinner} />}
    </SuggestionMenu>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: HEIGHT },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 },
  pill: {
    maxWidth: '100%',
    paddingVertical: 7,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: palette.primary,
  },
  pressed: { backgroundColor: palette.selectedFilterBG },
  // It takes no room, or the page below would jump with every letter.
  spinner: { position: 'absolute', right: 8, bottom: 8, pointerEvents: 'none' },
});
