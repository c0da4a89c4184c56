import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title?: string;
  iconSize?: number;
  onPressBack?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A plain row of an arrow and a title. */
export function UniversalNavigationHeaderWithArrow({
  title = '',
  iconSize = 25,
  onPressBack = emptyFunction,
  containerStyle,
  titleStyle,
}: Props) {
  return (
    <View style={[styles.row, containerStyle]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Go back"
        style={styles.arrow}
        onPress={onPressBack}
      >
        <Icon name="arrow-left" size={iconSize} color={palette.darkGrey} />
      </Pressable>
      <Text accessibilityRole="header" style={[styles.title, titleStyle]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  arrow: { padding: 10 },
  title: { flex: 1, marginLeft: 10, fontSize: 18, fontFamily: typography.secondary },
});
