/*
 * Joins a box that shows the current choice with a list that opens below it. The chosen value
 * belongs to the caller and comes back in as a prop; only whether the list is open is kept here. A
 * press on the box toggles the list, and a choice closes it and reports the option's text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { ChoiceList } from '@/components/form/ChoiceList';
import { FloatingTitle } from '@/components/form/FloatingTitle';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  options: readonly string[];
  value: string;
  onChoose: (option: string) => void;
  error: string;
  isLoading?: boolean;
  /**
   * Called when a press opens the list, not when one closes it, which suits a caller that loads
   * its options late.
   */
  onOpen?: () => void;
}

/** A required choice that opens its list under itself, in line with the text fields around it. */
export function ListField(props: Props) {
  const { title, options, value, onChoose, error, isLoading, onOpen } = props;
  const [isOpen, setIsOpen] = useState(false);
  // The border shows three states: red with an error, the primary colour with a value, grey while
  // empty. The error wins over the other two.
  const chosenColour = value ? palette.primary : palette.warmGrey12;
  return (
    <View>
      <View>
        <ChoiceBox
          text={value}
          accessibilityLabel={value ? `${title}, ${value}` : title}
          accessibilityHint={error}
          aria-invalid={error !== ''}
          isOpen={isOpen}
          style={[styles.box, { borderColor: error ? palette.red2 : chosenColour }]}
          onPress={() => {
            if (!isOpen) onOpen?.();
            setIsOpen(!isOpen);
          }}
        />
        <View pointerEvents="none" style={styles.title}>
          <FloatingTitle
            title={title}
            raised={value !== ''}
            isRequired
            fontSize={value ? 11.5 : 15}
            color={error ? palette.red2 : palette.brownishGrey}
            width={0}
          />
        </View>
      </View>
      {isOpen && (
        <ChoiceList
          choices={options.map((label, index) => ({ label, index }))}
          isLoading={isLoading}
          style={styles.list}
          onChoose={(index) => {
            // The list reports a position, which is turned back into text here, so options must
            // keep the order in which they were mapped: index 1 of ['A', 'B'] reports 'B'.
            setIsOpen(false);
            onChoose(options[index]!);
          }}
        />
      )}
      {error !== '' && !isOpen && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 56, borderRadius: 4 },
  title: { position: 'absolute', top: 5, bottom: 5, left: 0, right: 0 },
  list: { position: 'relative', top: 0, marginBottom: 4 },
  error: { fontSize: 12, color: palette.red2 },
});
