import { StyleSheet } from 'react-native';
import { palette } from '@/core/theme';
import { TabSwitcher, type TabSwitcherProps } from './TabSwitcher';

interface Props extends TabSwitcherProps {
  /** Nothing instead of a spinner while the tabs change. */
  hideIndicator?: boolean;
  disableSwipeCallback?: boolean;
  isRemoveBorder?: boolean;
  isWhiteBG?: boolean;
  isRemovePadding?: boolean;
  isRemoveMargin?: boolean;
  isRemoveShadow?: boolean;
  /** Takes the rest of the screen, for a child that scrolls by itself. */
  fills?: boolean;
  /** The margins beside the tabs. The line measures its way by the headings and needs no hint. */
  isRemoveExtraMargin?: boolean;
  removeExtraMargin?: number;
}

/** The two-tab switcher that blends into the page it stands on. */
export function TabbedComponent({
  isRemoveBorder = false,
  isWhiteBG = false,
  isRemovePadding = false,
  isRemoveMargin = false,
  isRemoveShadow = false,
  fills = false,
  isRemoveExtraMargin: _isRemoveExtraMargin,
  removeExtraMargin: _removeExtraMargin,
  ...switcher
}: Props) {
  return (
    <TabSwitcher
      {...switcher}
      headingsStyle={styles.headings}
      style={{
        flex: fills ? 1 : undefined,
        margin: isRemoveMargin ? 0 : 20,
        borderWidth: isRemoveBorder ? 0 : 1,
        borderColor: isRemoveShadow ? 'transparent' : palette.warmGrey3,
        backgroundColor: isWhiteBG ? palette.white : 'transparent',
        paddingBottom: isRemovePadding ? 0 : 10,
      }}
    />
  );
}

const styles = StyleSheet.create({
  headings: { paddingTop: 10, justifyContent: 'center', backgroundColor: palette.white },
});
