import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Initials } from '../parts/Initials';

export const CHIP_HEIGHT = 72;

interface Props {
  initials: string;
  name: string;
  /** The name may take several lines. */
  wraps?: boolean;
  onRemove: () => void;
}

/** Somebody who was picked. All of it takes the touch that its small cross invites. */
export function PickedChip({ initials, name, wraps, onRemove }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Remove ${name}`}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
      onPress={onRemove}
    >
      <View>
        <Initials letters={initials} size={44} />
        <View style={styles.cross}>
          <Icon name="close" size={12} color={palette.white} />
        </View>
      </View>
      <Text
        variant="caption"
        numberOfLines={wraps ? undefined : 1}
        text={name}
        style={styles.name}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    minWidth: 64,
    minHeight: CHIP_HEIGHT,
    alignItems: 'center',
    gap: 4,
    paddingTop: 4,
    paddingHorizontal: 6,
  },
  pressed: { opacity: 0.6 },
  cross: {
    position: 'absolute',
    top: -2,
    right: -6,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: palette.navyTwo,
  },
  name: { maxWidth: 104, textAlign: 'center', color: palette.black },
});
