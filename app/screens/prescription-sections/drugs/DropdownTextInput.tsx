import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInputProps, View } from 'react-native';
import { SuggestionMenu } from '@/components/form/SuggestionMenu';
import type { TextInput } from '@/components/TextInput';
import { holdsName } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { fieldTouches } from '@/platform/touchWhileTyping';
import { LineBox } from '../frame/LineBox';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { growing } from '../frame/nearEnd';
import { useStepScroll } from '../frame/stepScroll';
import { useFinishTyping } from '../frame/typing';
import { openPanel } from '../terms/openPanel';

export interface DropdownTextInputHandle {
  focusInput: () => void;
  blurInput: () => void;
  clearInput: () => void;
  isListVisible: boolean;
}

interface Props<Item> extends Pick<TextInputProps, 'multiline' | 'maxLength'> {
  value: string;
  placeholder: string;
  data: readonly Item[];
  /** Only suggestions whose field of this name holds the text are shown; all without it. */
  filterKey?: keyof Item;
  labelOf: (item: Item) => string;
  renderItem: (item: Item) => ReactNode;
  /** Stands at the right of a row, and takes its own presses. */
  renderAction?: (item: Item) => ReactNode;
  /** A search is running. */
  paginationLoading?: boolean;
  onChangeText: (text: string) => void;
  onPress: (item: Item) => void;
  onFocus: () => void;
  /** Once for each focus, and before a save that ends the typing. */
  onBlur: () => void;
  onEndReached?: () => void;
  onEndReachedThreshold?: number;
  textInputStyle?: TextInputProps['style'];
  /** Lies over the right end of the field. */
  children?: ReactNode;
  ref?: Ref<DropdownTextInputHandle>;
}

/** A text field with its owner's suggestions below it, from the first typed letter to a pick. */
export function DropdownTextInput<Item>(props: Props<Item>) {
  const { value, data, filterKey, paginationLoading = false, onEndReachedThreshold = 0.7 } = props;
  const [isTyping, setIsTyping] = useState(false);
  const field = useRef<View>(null);
  const input = useRef<TextInput>(null);
  const hasFocus = useRef(false);
  const { reveal } = useStepScroll();

  const shown = filterKey ? data.filter((item) => holdsName(String(item[filterKey]), value)) : data;
  const isListVisible = isTyping && (shown.length > 0 || paginationLoading);

  const leave = () => {
    if (!hasFocus.current) return;
    hasFocus.current = false;
    setIsTyping(false);
    props.onBlur();
  };
  useFinishTyping(leave);
  useImperativeHandle(props.ref, () => ({
    focusInput: () => input.current?.focus(),
    blurInput: () => {
      leave();
      input.current?.blur();
    },
    clearInput: () => input.current?.clear(),
    isListVisible,
  }));

  return (
    <View ref={field} {...fieldTouches} onLayout={() => isListVisible && reveal(field.current)}>
      <View>
        <LineBox
          ref={input}
          accessibilityLabel={props.placeholder}
          value={value}
          placeholder={props.placeholder}
          multiline={props.multiline}
          maxLength={props.maxLength}
          style={props.textInputStyle}
          onChangeText={(text) => {
            hasFocus.current = true;
            props.onChangeText(text);
            setIsTyping(text !== '');
          }}
          onFocus={() => {
            hasFocus.current = true;
            props.onFocus();
          }}
          onBlur={leave}
        />
        {props.children}
      </View>
      {isListVisible && (
        <SuggestionMenu typed={value} style={openPanel}>
          <ScrollView
            {...growing(onEndReachedThreshold, () => props.onEndReached?.())}
            nestedScrollEnabled
            keyboardShouldPersistTaps="always"
            style={styles.list}
          >
            {shown.map((item, at) => (
              // A row that new results have replaced must not finish the press of the old one.
              <View
                key={`${at} ${props.labelOf(item)}`}
                style={[styles.row, at > 0 && styles.line]}
              >
                <Pressable
                  accessibilityRole="menuitem"
                  accessibilityLabel={props.labelOf(item)}
                  style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
                  onPress={() => {
                    props.onPress(item);
                    setIsTyping(false);
                  }}
                >
                  {props.renderItem(item)}
                </Pressable>
                {props.renderAction?.(item)}
              </View>
            ))}
            {paginationLoading && <LoadingIndicator additionalStyles={styles.spinner} />}
          </ScrollView>
        </SuggestionMenu>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 200 },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  entry: {
    flex: 1,
    minHeight: 46,
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 12,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  spinner: { alignSelf: 'center', marginTop: 20, marginBottom: 20 },
});
