import { type Ref, useImperativeHandle, useState } from 'react';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { ChoiceBox } from './ChoiceBox';
import { FloatingChoices } from './FloatingChoices';

export type DropDownItem =
  string | number | { label?: string; name?: string; title?: string; isDisabled?: boolean };

export interface DropDownInputHandle {
  openDropDown: () => void;
  closeDropDown: () => void;
}

interface Props {
  data: readonly DropDownItem[];
  /** Shown in the box. */
  value?: string;
  /** Left out of the list. */
  selectedIndex?: number;
  /** Gets the position of the chosen item, and its `name` when it is a record. */
  onPress?: (index: number, name?: string) => void;
  /** Distance from the top of the parent. */
  top?: number;
  style?: StyleProp<ViewStyle>;
  innerStyle?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
  listStyle?: StyleProp<ViewStyle>;
  /** Draws only the list, which the owner opens through the reference. */
  hideSelectedView?: boolean;
  disableDropdown?: boolean;
  makeFirstItemGray?: boolean;
  isLoading?: boolean;
  getDropDownStatus?: (isOpen: boolean) => void;
  /** What is chosen here, for a screen reader. */
  accessibilityLabel?: string;
  ref?: Ref<DropDownInputHandle>;
}

const labelOf = (item: DropDownItem) =>
  typeof item === 'object' ? item.label || item.name || item.title || '' : String(item);

/**
 * A choice field with a list that floats over what follows. It takes no room: the owner reserves that.
 */
export function DropDownInput({
  data,
  value = '',
  selectedIndex,
  onPress,
  top,
  style,
  innerStyle,
  valueStyle,
  listStyle,
  hideSelectedView = false,
  disableDropdown = false,
  makeFirstItemGray = false,
  isLoading = false,
  getDropDownStatus,
  accessibilityLabel,
  ref,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  useImperativeHandle(ref, () => ({
    openDropDown: () => setIsOpen(true),
    closeDropDown: () => setIsOpen(false),
  }));

  const tellStatus = (open: boolean) => {
    if (typeof getDropDownStatus === 'function') getDropDownStatus(open);
  };
  const toggle = () => {
    Keyboard.dismiss();
    tellStatus(!isOpen);
    setIsOpen(!isOpen);
  };
  const close = () => {
    tellStatus(false);
    setIsOpen(false);
  };
  const choose = (index: number) => {
    const item = data[index];
    onPress?.(index, typeof item === 'object' ? item.name : undefined);
    close();
  };

  const choices = data
    .map((item, index) => ({
      label: labelOf(item),
      index,
      isGray: makeFirstItemGray && index === 0,
      isDisabled: typeof item === 'object' && item.isDisabled,
    }))
    .filter(({ index }) => index !== selectedIndex);

  return (
    <View style={[styles.field, { top }, style]} pointerEvents="box-none">
      {!hideSelectedView && (
        <ChoiceBox
          text={value}
          isOpen={isOpen}
          accessibilityLabel={[accessibilityLabel, value].filter(Boolean).join(', ')}
          disabled={disableDropdown}
          onPress={toggle}
          style={innerStyle}
          textStyle={valueStyle}
        />
      )}
      {isOpen && (
        <FloatingChoices
          choices={choices}
          onChoose={choose}
          onClose={close}
          isLoading={isLoading}
          style={listStyle}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { position: 'absolute', width: '100%' },
});
