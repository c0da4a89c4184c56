import { StyleSheet, View } from 'react-native';
import { DropDownInput } from '@/components/form/DropDownInput';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Caption } from './Detail';

/** What is shown beside the fields and changed elsewhere. */
export function ReadOnlyEntry({ heading, text }: { heading: string; text: string }) {
  return (
    <View accessible accessibilityLabel={`${heading}, ${text}`}>
      <Caption text={heading} />
      <View style={styles.closed}>
        <Text style={styles.text}>{text}</Text>
      </View>
    </View>
  );
}

interface ChoiceEntryProps {
  heading: string;
  choices: string[];
  value: string;
  /** Shown while nothing is chosen. */
  placeholder?: string;
  isLocked?: boolean;
  onChoose: (choice: string) => void;
}

export function ChoiceEntry(props: ChoiceEntryProps) {
  const { heading, choices, value, placeholder = '', isLocked = false, onChoose } = props;
  return (
    <View style={styles.choice}>
      <Caption text={heading} />
      <View style={styles.box}>
        <DropDownInput
          accessibilityLabel={heading}
          data={choices}
          value={value || placeholder}
          disableDropdown={isLocked}
          innerStyle={styles.innerBox}
          onPress={(index) => onChoose(choices[index])}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  closed: {
    minHeight: 56,
    marginVertical: 4,
    paddingHorizontal: 15,
    paddingVertical: 8,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.warmGrey9,
  },
  text: { fontSize: 16, color: palette.darkGrey },
  /** The open list lies over the fields that follow. */
  choice: { zIndex: 2 },
  box: { height: 64 },
  innerBox: { height: 56, borderColor: palette.warmGrey12 },
});
