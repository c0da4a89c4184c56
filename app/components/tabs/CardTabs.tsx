import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/core/theme';
import { TabSwitcher, type TabSwitcherProps } from './TabSwitcher';

interface Props extends TabSwitcherProps {
  /** Replaces the style of each heading. */
  customStyleTabs?: StyleProp<ViewStyle>;
  /** Replaces the style of the card. */
  customViewStyle?: StyleProp<ViewStyle>;
  /** "messageBlast": a card without a border. */
  messageBlast?: string;
  /** The margins beside the card. The line measures its way by the headings and needs no hint. */
  barMotionMargin?: number;
}

/** The two-tab switcher on a card of its own. */
export function TabbedComponent({
  customStyleTabs,
  customViewStyle,
  messageBlast,
  barMotionMargin: _,
  ...switcher
}: Props) {
  const card =
    messageBlast === 'messageBlast'
      ? styles.message
      : (customViewStyle ?? [styles.message, styles.border]);
  return <TabSwitcher {...switcher} style={card} headingStyle={customStyleTabs} />;
}

const styles = StyleSheet.create({
  message: {
    margin: 20,
    paddingVertical: 10,
    borderRadius: 12,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  border: { borderWidth: 1 },
});
