import type { ReactNode } from 'react';
import {
  type DimensionValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { FilterButtons } from './FilterButtons';

export interface PaneSection {
  title: string;
  /** Its choice is not the default: it carries a dot. */
  isSet: boolean;
  /** Not listed; the others keep their indexes. */
  isHidden?: boolean;
}

interface Props {
  sections: readonly PaneSection[];
  /** The index of the section in view. */
  active: number;
  onSelect: (index: number) => void;
  /** The right pane, as a rule a `FilterOptionList`. It starts afresh with every section. */
  children: ReactNode;
  onReset: () => void;
  onApply: () => void;
  canApply?: boolean;
  /** Of the two panes, where the window allows. Without it they fill what the owner gives. */
  height?: number;
  sectionsWidth?: DimensionValue;
  sectionHeight?: number;
  buttonStyle?: StyleProp<ViewStyle>;
}

/**
 * The content of a filter sheet (`DynamicCrossModal` with `hideNotch`): what can be filtered by at
 * the left, its options at the right. The choices are the owner's.
 */
export function FilterPanes({
  sections,
  active,
  onSelect,
  children,
  onReset,
  onApply,
  canApply = true,
  height,
  sectionsWidth = 132,
  sectionHeight = 52,
  buttonStyle,
}: Props) {
  return (
    <>
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        Filter
      </Text>
      <View style={[styles.panes, height === undefined ? styles.fill : { height, flexShrink: 1 }]}>
        <View style={[styles.sections, { width: sectionsWidth }]}>
          <ScrollView accessibilityRole="tablist" keyboardShouldPersistTaps="handled">
            {sections.map(({ title, isSet, isHidden }, index) =>
              isHidden ? null : (
                <Pressable
                  key={title}
                  accessibilityRole="tab"
                  accessibilityLabel={isSet ? `${title}, set` : title}
                  aria-selected={index === active}
                  style={({ pressed }) => [
                    styles.section,
                    { minHeight: sectionHeight },
                    index === active && styles.active,
                    pressed && styles.pressed,
                  ]}
                  onPress={() => onSelect(index)}
                >
                  <Text variant={index === active ? 'strong' : 'default'} style={styles.name}>
                    {title}
                  </Text>
                  {isSet && <View style={styles.dot} />}
                </Pressable>
              ),
            )}
          </ScrollView>
        </View>
        <View key={active} style={styles.fill}>
          {children}
        </View>
      </View>
      <FilterButtons
        quiet={{ title: 'Reset All', onPress: onReset }}
        main={{ title: 'Apply', onPress: onApply, disabled: !canApply }}
        buttonStyle={buttonStyle}
      />
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12 },
  // The sections reach the sheet's edge.
  panes: {
    flexDirection: 'row',
    marginHorizontal: -25,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.whiteTwo,
  },
  fill: { flex: 1 },
  sections: { backgroundColor: palette.warmGrey9 },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 22,
    paddingRight: 4,
    paddingVertical: 8,
    borderLeftWidth: 3,
    borderLeftColor: 'transparent',
  },
  active: { borderLeftColor: palette.indicator, backgroundColor: palette.white },
  pressed: { opacity: 0.6 },
  name: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#E02020' },
});
