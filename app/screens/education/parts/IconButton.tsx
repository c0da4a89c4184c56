import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  icon: IconName;
  label: string;
  onPress?: () => void;
  /** Stands beside the icon. */
  text?: string;
  color?: string;
  size?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function IconButton(props: Props) {
  const { icon, label, text, color = palette.navyTwo, size = 22, style } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={props.disabled}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
      onPress={() => props.onPress?.()}
    >
      <Icon name={icon} size={size} color={color} />
      {text ? (
        <Text variant="action" style={{ color }}>
          {text}
        </Text>
      ) : null}
    </Pressable>
  );
}

interface BookmarkProps extends Pick<Props, 'color' | 'style' | 'onPress'> {
  title: string;
  isSaved: boolean;
}

export function Bookmark({ title, isSaved, ...button }: BookmarkProps) {
  return (
    <IconButton
      icon={isSaved ? 'bookmark' : 'bookmark-outline'}
      label={isSaved ? `Remove ${title} from saved` : `Save ${title}`}
      {...button}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: 44,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  pressed: { opacity: 0.6 },
});
