import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { TabHeadings } from './TabHeadings';
import { useSwipe } from './useSwipe';
import { SWITCH_MS, type Tab, useTabLine } from './useTabLine';

export interface TabSwitcherHandle {
  /** From the first tab to the second; nothing on the second. */
  moveToNext: () => void;
  moveToPrev: () => void;
}

export interface TabSwitcherProps {
  tab1Heading: string;
  tab2Heading: string;
  /** The content of the chosen tab. */
  child?: ReactNode;
  onTabChanged: (tab: Tab) => void;
  /** No swipes over the content. */
  IgnoreSwipe?: boolean;
  ref?: Ref<TabSwitcherHandle>;
}

interface Props extends TabSwitcherProps {
  disableSwipeCallback?: boolean;
  hideIndicator?: boolean;
  style: StyleProp<ViewStyle>;
  headingsStyle?: StyleProp<ViewStyle>;
  headingStyle?: StyleProp<ViewStyle>;
}

/** Two headings with the content of the chosen one below. It keeps the choice itself. */
export function TabSwitcher({
  tab1Heading,
  tab2Heading,
  child,
  onTabChanged,
  IgnoreSwipe = false,
  disableSwipeCallback = false,
  hideIndicator = false,
  style,
  headingsStyle,
  headingStyle,
  ref,
}: Props) {
  const [selected, setSelected] = useState<Tab>(0);
  const [isHidden, setIsHidden] = useState(false);
  const { line, slideTo } = useTabLine();
  // Two moves may follow each other before the next drawing.
  const current = useRef(selected);

  const moveTo = (tab: Tab) => {
    if (current.current === tab) return;
    current.current = tab;
    setSelected(tab);
    slideTo(tab);
    setIsHidden(true);
    setTimeout(() => setIsHidden(false), SWITCH_MS);
    onTabChanged(tab);
  };
  useImperativeHandle(ref, () => ({ moveToNext: () => moveTo(1), moveToPrev: () => moveTo(0) }));

  const swipe = (tab: Tab) => () => {
    if (!disableSwipeCallback) moveTo(tab);
  };
  const swipeHandlers = useSwipe(swipe(1), swipe(0));
  return (
    <View {...(IgnoreSwipe ? undefined : swipeHandlers)} style={style}>
      <TabHeadings
        headings={[tab1Heading, tab2Heading]}
        selected={selected}
        line={line}
        onPress={moveTo}
        onSwipe={moveTo}
        style={headingsStyle}
        headingStyle={headingStyle}
      />
      {isHidden ? !hideIndicator && <ContentSpinner /> : child}
    </View>
  );
}
