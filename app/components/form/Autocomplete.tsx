import { type ReactElement, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { focusRing } from './focusRing';
import { OptionList } from './OptionList';

interface Props<Item> extends Omit<TextInputProps, 'style'> {
  data?: readonly Item[];
  /** Called with the position of the chosen element. */
  onSelect?: (index: number) => void;
  itemLayout: (item: Item) => ReactElement;
  iconRight?: PictureSource;
  onIconPress?: () => void;
  /** Taken for callers that keep their list here; nothing reads them. */
  setValue?: unknown;
  items?: unknown;
  setData?: unknown;
}

/** A text field with suggestions under it, until one is chosen or the field is left. */
export function Autocomplete<Item>({
  data = [],
  onSelect,
  itemLayout,
  iconRight,
  onIconPress,
  setValue: _setValue,
  items: _items,
  setData: _setData,
  ...rest
}: Props<Item>) {
  const [isFocused, setIsFocused] = useState(false);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View>
      <View style={[styles.row, isFocused && focusRing()]}>
        <TextInput
          accessibilityLabel={rest.placeholder}
          placeholderTextColor={palette.warmGrey}
          {...rest}
          style={styles.input}
          onChangeText={(text) => {
            setIsOpen(true);
            rest.onChangeText?.(text);
          }}
          onFocus={(event) => {
            setIsFocused(true);
            setIsOpen(true);
            rest.onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            setIsOpen(false);
            rest.onBlur?.(event);
          }}
        />
        {iconRight !== undefined && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Search"
            style={styles.icon}
            onPress={onIconPress}
          >
            <Picture source={iconRight} size={20} style={styles.picture} />
          </Pressable>
        )}
      </View>
      {isOpen && data.length > 0 && (
        <OptionList
          typed={rest.value ?? ''}
          options={data.map((item, index) => ({
            label: typeof item === 'string' ? item : `Suggestion ${index + 1}`,
            content: itemLayout(item),
          }))}
          onPick={(index) => {
            setIsOpen(false);
            onSelect?.(index);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: 12,
    fontFamily: typography.primary,
    fontSize: 16,
    color: palette.black,
  },
  icon: { width: 46, height: 46, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 20, height: 20 },
});
