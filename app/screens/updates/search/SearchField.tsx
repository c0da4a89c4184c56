import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { BackArrow } from '../parts/HeaderButton';
import { useMedTheme } from '../theme/useMedTheme';

interface Props {
  text: string;
  onChangeText: (text: string) => void;
  onClear: () => void;
  onBack: () => void;
}

/** The bar of the search: the way back, and the field, which has the focus from the start. */
export function SearchField({ text, onChangeText, onClear, onBack }: Props) {
  const theme = useMedTheme();
  return (
    <View style={[styles.bar, { backgroundColor: theme.backgroundColor }]}>
      <BackArrow
        color={theme.isDark ? theme.searchIcon : palette.darkThemeColor}
        onPress={onBack}
      />
      <View style={[styles.field, { backgroundColor: theme.searchbodyBackgrnd }]}>
        <Icon name="magnify" size={20} color={theme.searchIcon} />
        <TextInput
          autoFocus
          autoCorrect={false}
          role="searchbox"
          returnKeyType="search"
          keyboardAppearance={theme.isDark ? 'dark' : 'light'}
          accessibilityLabel="Search Article"
          placeholder="Search Article"
          placeholderTextColor={theme.isDark ? palette.warmGrey5 : palette.warmGrey}
          value={text}
          onChangeText={onChangeText}
          style={textStyle('input', [styles.input, { color: theme.BW_Color }])}
        />
        {text !== '' && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Clear search"
            style={styles.clear}
            onPress={onClear}
          >
            <Icon name="close" size={20} color={theme.BW_Color} />
          </Pressable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 60, flexDirection: 'row', alignItems: 'center', paddingRight: 12 },
  field: {
    flex: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    borderRadius: 8,
  },
  input: { flex: 1, minWidth: 0, height: 44, paddingHorizontal: 8 },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
