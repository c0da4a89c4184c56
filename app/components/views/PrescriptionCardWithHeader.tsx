import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  header?: string;
  leftIcon?: PictureSource;
  leftIconStyle?: StyleProp<ImageStyle>;
  leftIconOnPress?: () => void;
  settingIcon?: PictureSource;
  settingIconStyle?: StyleProp<ImageStyle>;
  settingIconOnPress?: () => void;
  /** For a screen reader, where that icon opens no settings. */
  settingIconLabel?: string;
  rightIcon?: PictureSource;
  rightIconStyle?: StyleProp<ImageStyle>;
  rightIconOnPress?: () => void;
  /** What the right icon does, for a screen reader. */
  rightIconLabel?: string;
  /** Told of a touch on the card that none of its controls takes. */
  onStartShouldSetResponder?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  stylesChildren?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The frame of a prescription section: a coloured bar with its name and icons, and a body. */
export function PrescriptionCardWithHeader({
  header = '',
  onStartShouldSetResponder = emptyFunction,
  containerStyle,
  stylesChildren,
  children,
  ...icons
}: Props) {
  return (
    <View
      style={[styles.card, containerStyle]}
      onStartShouldSetResponder={() => {
        onStartShouldSetResponder();
        return true;
      }}
    >
      <View style={styles.bar}>
        <HeaderIcon
          label={`${header} menu`}
          icon={icons.leftIcon}
          iconStyle={icons.leftIconStyle}
          onPress={icons.leftIconOnPress}
        />
        <Text accessibilityRole="header" numberOfLines={1} style={styles.header}>
          {header}
        </Text>
        <View style={!!(icons.settingIcon || icons.rightIcon) && styles.right}>
          <HeaderIcon
            label={icons.settingIconLabel ?? `${header} settings`}
            icon={icons.settingIcon}
            iconStyle={icons.settingIconStyle}
            style={icons.rightIcon ? styles.setting : undefined}
            onPress={icons.settingIconOnPress}
          />
          <HeaderIcon
            label={icons.rightIconLabel ?? `${header} options`}
            icon={icons.rightIcon}
            iconStyle={icons.rightIconStyle}
            onPress={icons.rightIconOnPress}
          />
        </View>
      </View>
      <View style={[styles.body, stylesChildren]}>{children}</View>
    </View>
  );
}

interface IconButtonProps {
  label: string;
  icon?: PictureSource;
  iconStyle?: StyleProp<ImageStyle>;
  style?: ViewStyle;
  onPress?: () => void;
}

function HeaderIcon({ label, icon, iconStyle, style, onPress }: IconButtonProps) {
  if (!icon) return null;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label.trim()}
      hitSlop={12}
      style={style}
      onPress={onPress}
    >
      <Picture
        source={icon}
        size={20}
        color={palette.white}
        style={[{ resizeMode: 'contain' }, iconStyle]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 5, backgroundColor: palette.white },
  bar: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    borderWidth: 1,
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
    borderColor: palette.primaryBorder,
    backgroundColor: palette.primary,
  },
  header: {
    flexShrink: 1,
    fontSize: 16,
    fontFamily: typography.secondary,
    color: palette.white,
  },
  right: { width: 60, flexDirection: 'row', justifyContent: 'flex-end' },
  setting: { marginRight: 20 },
  body: {
    padding: 20,
    borderWidth: 1,
    borderBottomLeftRadius: 5,
    borderBottomRightRadius: 5,
    borderColor: palette.lightGrey,
  },
});
