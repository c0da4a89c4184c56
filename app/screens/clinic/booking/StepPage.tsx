import { createContext, type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BOTTOM_BAR_HEIGHT, BottomBar } from '@/components/BottomBar';
import { Button, type ButtonProps } from '@/components/Button';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { Screen } from '@/components/Screen';
import { useInputInView } from '@/components/useInputInView';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { pageTouches } from '@/platform/touchWhileTyping';

const MARGIN = 16;
const INPUT_HEIGHT = 72;

interface PageProps {
  title: string;
  /** The step, such as "1/3". */
  stack: string;
  goBack: () => void;
  children: ReactNode;
}

export function StepPage({ children, ...header }: PageProps) {
  return (
    <Screen>
      <NavigationHeader {...header} isNotShowInfo style={whiteHeader} />
      {children}
    </Screen>
  );
}

export interface StepScroll {
  /** Brings a view to the top. */
  show: (view: View) => void;
  /** Scrolls just so far that its lower end is seen. */
  reveal: (view: View) => void;
}

export const StepScrollContext = createContext<StepScroll | undefined>(undefined);

interface BodyProps {
  /** The button that leads on; null while it gives its room to the keyboard. */
  button: ButtonProps | null;
  /** Stays at its end while its content or its room changes. */
  followsEnd?: boolean;
  children: ReactNode;
  ref?: Ref<StepScroll>;
}

/** What scrolls, above the button that doesn't. */
export function StepBody({ button, followsEnd = false, children, ref }: BodyProps) {
  const { isTablet } = useWindowSize();
  const { scrollProps, showInput, scrolledBy } = useInputInView();
  const scroll = scrollProps.ref;
  useKeepSnackbarAbove(BOTTOM_BAR_HEIGHT);
  const toEnd = () => scroll.current?.scrollToEnd();
  const [handle] = useState((): StepScroll => {
    const move = (view: View, distance: (toTop: number, toBottom: number) => number) =>
      scroll.current?.getNativeScrollRef()?.measure((_x, _y, _width, height, _left, top) =>
        view.measure((_viewX, _viewY, _viewWidth, viewHeight, _viewLeft, viewTop) => {
          const by = distance(viewTop - top, viewTop + viewHeight - top - height);
          if (by !== 0) scroll.current?.scrollTo({ y: scrolledBy.current + by });
        }),
      );
    return {
      show: (view) => move(view, (toTop) => toTop - MARGIN),
      // The input above a list stays in sight.
      reveal: (view) =>
        move(view, (toTop, toBottom) =>
          Math.max(0, Math.min(toBottom + MARGIN, toTop - INPUT_HEIGHT)),
        ),
    };
  });
  useImperativeHandle(ref, () => handle);

  return (
    <>
      <ScrollView
        {...scrollProps}
        style={styles.scroll}
        contentContainerStyle={styles.grown}
        onLayout={followsEnd ? toEnd : showInput}
        onContentSizeChange={followsEnd ? toEnd : undefined}
      >
        <View {...pageTouches} style={[styles.content, isTablet && styles.wide]}>
          <StepScrollContext value={handle}>{children}</StepScrollContext>
        </View>
      </ScrollView>
      {button && (
        <BottomBar style={isTablet && styles.wide}>
          <Button {...button} style={isTablet && styles.atRight} />
        </BottomBar>
      )}
    </>
  );
}

export const whiteHeader = {
  borderBottomWidth: 1,
  borderBottomColor: palette.whiteTwo,
  backgroundColor: palette.white,
};

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  grown: { flexGrow: 1 },
  content: { flexGrow: 1, gap: 16, padding: 16 },
  wide: { paddingHorizontal: 24 },
  atRight: { width: '30%', alignSelf: 'flex-end' },
});
