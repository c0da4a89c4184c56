/*
 * Shows a measurement as a floating-title field with a unit box laid over its right end. Value and
 * unit both belong to the owner: typed text goes out through `setValue`, and arrows or Alt
 * shortcuts name the neighbouring unit through `setSelectedUnit`. A change of unit leaves the
 * value as it is here, so converting it is up to the owner. A picture can take the unit's place
 * and then acts as a button.
 */
import type { Ref } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { withDecimalPoint } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { FloatingTitleTextInputField } from './FloatingTitleTextInputField';
import { UnitArrow, unitKeys } from './UnitArrow';

interface Props {
  heading: string;
  value: string;
  /** The owner decides whether the text is taken. A typed comma comes as a point. */
  setValue?: (text: string) => void;
  keyboardType?: KeyboardTypeOptions;
  /** The units, in the order in which the arrows step through them. */
  options: readonly string[];
  /**
   * Compared exactly with the entries of `options`, and shown as it is given.
   */
  selectedUnit: string;
  setSelectedUnit?: (unit: string) => void;
  isNotEditable?: boolean;
  error?: string;
  handleOnBlur?: () => void;
  handleOnKeyPress?: TextInputProps['onKeyPress'];
  getRef?: Ref<FloatingTitleTextInputField>;
  containerStyles?: StyleProp<ViewStyle>;
  /** Stands in the place of the unit, as a button. */
  selectedImagePath?: PictureSource;
  onIconPress?: () => void;
}

/**
 * Shared by the box's width and the input's right margin, so that typed text ends where the box
 * begins; change both through this one number.
 */
const UNIT_BOX = 120;

/** One measurement: its value, and at the right its unit. On tablets two stand side by side. */
export function VitalsTextField(props: Props) {
  const { heading, options, selectedUnit, selectedImagePath } = props;
  const { isTablet } = useWindowSize();
  // With one unit or none there is nothing to step to, so arrows and shortcuts are both left out.
  // This also keeps the undefined neighbours of an empty list from being used.
  const hasArrows = options.length > 1;
  // From a unit that is spelt otherwise, the arrows lead to the ends of the list.
  const at = options.indexOf(selectedUnit);
  // Wraps at the start. With three units, `at` 2 gives index 1, and `at` 0 gives 3 - 1 = 2, the
  // last. An unknown unit has `at` -1 and also gives 2.
  const previous = options[(at > 0 ? at : options.length) - 1];
  // Wraps at the end: of three units, `at` 2 gives 3 % 3 = 0. An unknown unit gives (-1 + 1) % 3 =
  // 0, the first.
  const next = options[(at + 1) % options.length];
  // Returns a handler instead of calling the setter, so the arrow and the shortcut for one
  // direction are built the same way and cannot lead to different units.
  const choose = (unit: string) => () => props.setSelectedUnit?.(unit);

  return (
    <View style={[isTablet ? styles.half : styles.whole, props.containerStyles]}>
      <FloatingTitleTextInputField
        ref={props.getRef}
        attrName={heading}
        title={heading}
        value={props.value}
        error={props.error}
        noAutoFocus
        isEditable={!props.isNotEditable}
        maxLength={15}
        keyboardType={props.keyboardType ?? 'numeric'}
        textInputStyles={styles.input}
        updateMasterState={(_name, text) => props.setValue?.(withDecimalPoint(text ?? ''))}
        handleOnBlur={props.handleOnBlur}
        handleOnKeyPress={props.handleOnKeyPress}
        otherTextInputProps={hasArrows ? unitKeys(choose(previous), choose(next)) : undefined}
      />
      <View style={styles.unitBox}>
        <View style={styles.divider} />
        {hasArrows && <UnitArrow side="left" of={heading} onPress={choose(previous)} />}
        {selectedImagePath ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Choose ${heading}`}
            style={styles.unit}
            onPress={props.onIconPress}
          >
            <Picture source={selectedImagePath} size={24} />
          </Pressable>
        ) : (
          <View style={styles.unit} pointerEvents="none">
            <Text numberOfLines={1}>{selectedUnit}</Text>
          </View>
        )}
        {hasArrows && <UnitArrow side="right" of={heading} onPress={choose(next)} />}
      </View>
    </View>
  );
}

/**
 * Two halves of 47% leave 6% of the row between them. The box is positioned absolutely and takes
 * no room in the layout, which is why the input needs its margin.
 */
const styles = StyleSheet.create({
  whole: { width: '100%', marginVertical: 4 },
  half: { width: '47%', marginVertical: 4 },
  input: { paddingRight: 4, marginRight: UNIT_BOX },
  unitBox: {
    position: 'absolute',
    top: 4,
    right: 0,
    width: UNIT_BOX,
    height: 55,
    flexDirection: 'row',
    paddingHorizontal: 8,
  },
  divider: {
    position: 'absolute',
    top: 12,
    bottom: 11,
    left: 0,
    width: 1,
    backgroundColor: palette.warmGrey3,
  },
  unit: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
