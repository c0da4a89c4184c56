import { type Ref, useState } from 'react';
import {
  type ImageStyle,
  Keyboard,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture } from '@/components/Picture';
import { TextInput } from '@/components/TextInput';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { focusRing } from './focusRing';

export interface SearchBarProps {
  searchText?: string;
  onChangeSearchText?: (text: string) => void;
  /** The cross was pressed; without it that is a change to the empty text. */
  onClear?: () => void;
  /** Makes the magnifier a button that closes the keyboard, above a list whose rows leave it open. */
  closesKeyboard?: boolean;
  placeholder?: string;
  placeholderTextColor?: string;
  autoFocus?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  ref?: Ref<TextInput>;
}

/** A search field; its cross appears with the text and asks the caller to empty it. */
export function SearchBar({
  searchText = '',
  onChangeSearchText = emptyFunction,
  onClear = () => onChangeSearchText(''),
  closesKeyboard = false,
  placeholder = '',
  placeholderTextColor = palette.warmGrey,
  autoFocus = false,
  containerStyle,
  imageStyle,
  ref,
}: SearchBarProps) {
  const [isFocused, setIsFocused] = useState(false);
  const magnifier = (
    <Picture
      source="magnify"
      size={20}
      color={palette.warmGrey}
      style={[styles.picture, imageStyle]}
    />
  );
  return (
    <View style={[styles.row, isFocused && focusRing(), containerStyle]}>
      {closesKeyboard ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close keyboard"
          hitSlop={12}
          onPress={() => Keyboard.dismiss()}
        >
          {magnifier}
        </Pressable>
      ) : (
        magnifier
      )}
      <TextInput
        ref={ref}
        accessibilityLabel={placeholder || 'Search'}
        role="searchbox"
        autoCorrect={false}
        autoFocus={autoFocus}
        value={searchText}
        onChangeText={onChangeSearchText}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        style={styles.input}
      />
      {searchText !== '' && (
        <TouchableImageWithContainer
          accessibilityLabel="Clear search"
          imageSource="close"
          imageStyle={styles.cross}
          containerStyle={styles.crossButton}
          onPress={onClear}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  picture: { marginHorizontal: 5 },
  input: {
    flex: 1,
    minWidth: 0,
    paddingVertical: 10,
    fontFamily: typography.primary,
    fontSize: 14,
    color: palette.darkGrey,
  },
  cross: { width: 20, height: 20, tintColor: palette.brownishGrey },
  crossButton: { width: 34, height: 34 },
});
