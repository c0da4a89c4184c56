/*
 * Lets the user choose a relationship in a sheet at the bottom of the screen. A choice is reported
 * as a registration code and then closes the sheet; the backdrop and the modal's own close request
 * end it without reporting anything.
 */
import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { RadioGroup } from '@/components/form/RadioGroup';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { RELATIONSHIPS } from './relationship';

interface Props {
  /**
   * A code counted from 1; 0 or -1 gives a negative index below, so no option matches.
   */
  registration_type: number;
  selectedRelationship: (type: number) => void;
  close: () => void;
}

/**
 * An option's position decides its code, so reordering RELATIONSHIPS would change what a choice
 * means.
 */
const options = RELATIONSHIPS.map((name) => ({ name }));

export function RelationshipModal(props: Props) {
  return (
    <SystemModal animationType="fade" onRequestClose={props.close}>
      <RelationshipPanel {...props} />
    </SystemModal>
  );
}

/**
 * The backdrop's Pressable comes before the panel and so lies beneath it: a tap beside the panel
 * closes, one on it doesn't.
 */
function RelationshipPanel({ registration_type, selectedRelationship, close }: Props) {
  const { bottom } = useInsets();
  return (
    <View style={styles.backdrop}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        style={StyleSheet.absoluteFill}
        onPress={close}
      />
      <Appear from="below" style={[styles.panel, { paddingBottom: 24 + bottom }]}>
        <Text variant="title" accessibilityRole="header">
          Select Relationship
        </Text>
        <RadioGroup
          options={options}
          padding={12}
          selectedIndex={registration_type - 1}
          setSelectedIndex={(index) => {
            // Back from index to code: the second option, index 1, reports 2.
            selectedRelationship(index + 1);
            close();
          }}
        />
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: palette.semiTransparent1 },
  panel: {
    gap: 12,
    padding: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
});
