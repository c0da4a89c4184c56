import { memo, type ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { restsOffScreen } from '@/platform/offScreen';
import { Pressable } from '@/platform/pressable';
import type { TagActions } from './useTagInput';

interface Props {
  text: string;
  position: number;
  save: 'none' | 'offered' | 'running';
  hasPencil: boolean;
  actions: TagActions;
}

const HEIGHT = 36;
const GAP = 8;
/** About a third of a phone's screen. */
const IN_A_BLOCK = 6;

/** One term of a chip input; a long one takes more lines. It isn't drawn again by typing. */
export const TagChip = memo(function TagChip({ text, position, save, hasPencil, actions }: Props) {
  return (
    <View style={styles.chip}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={text}
        accessibilityHint="Offers to edit this entry"
        style={styles.title}
        onPress={() => actions.choose(position)}
      >
        <Text>{text}</Text>
      </Pressable>
      {save === 'offered' && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Save ${text}`}
          hitSlop={{ top: 10, bottom: 10 }}
          style={styles.save}
          onPress={() => actions.saveTag(position)}
        >
          <Text variant="action" style={styles.saveLabel}>
            Save
          </Text>
        </Pressable>
      )}
      {save === 'running' && (
        <ActivityIndicator
          size={18}
          color={palette.primary}
          accessibilityLabel={`Saving ${text}`}
          style={styles.spinner}
        />
      )}
      {hasPencil && (
        <IconButton
          icon="pencil-outline"
          size={18}
          label={`Edit ${text}`}
          hitSlop={{ top: 4, bottom: 4 }}
          style={styles.button}
          onPress={() => actions.edit(position)}
        />
      )}
      <IconButton
        icon="close"
        size={18}
        label={`Remove ${text}`}
        hitSlop={{ top: 4, bottom: 4 }}
        style={styles.button}
        onPress={() => actions.remove(position)}
      />
    </View>
  );
});

/** The chips, one to a line. Touches beside them reach what lies behind. */
export const ChipColumn = memo(function ChipColumn({ chips }: { chips: ReactElement[] }) {
  return Array.from({ length: Math.ceil(chips.length / IN_A_BLOCK) }, (_, at) => {
    const block = chips.slice(at * IN_A_BLOCK, (at + 1) * IN_A_BLOCK);
    return (
      <View key={at} pointerEvents="box-none" style={restsOffScreen(block.length * (HEIGHT + GAP))}>
        {block}
      </View>
    );
  });
});

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: GAP,
    paddingLeft: 14,
    borderRadius: HEIGHT / 2,
    backgroundColor: palette.selectedFilterBG,
  },
  title: { flexShrink: 1, minWidth: 44, paddingVertical: 8 },
  save: {
    marginLeft: 10,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: palette.navyTwo,
  },
  saveLabel: { color: palette.white },
  spinner: { width: 48, marginLeft: 10 },
  button: { width: 38, height: HEIGHT },
});
