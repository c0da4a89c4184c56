import { createContext, useContext, useState } from 'react';
import type { View } from 'react-native';
import { useInputInView } from '@/components/useInputInView';

const ROOM = 12;

export interface StepScroll {
  /** Brings a card to the top. */
  scrollToView: (view: View | null) => void;
  scrollToEnd: () => void;
  /** Scrolls just enough to show the lower end of a view, above the keyboard if that is up. */
  reveal: (view: View | null) => void;
  /** The field that is revealed again whenever the keyboard takes room; null for the bare input. */
  typingIn: { current: View | null };
}

const nowhere: StepScroll = {
  scrollToView: () => {},
  scrollToEnd: () => {},
  reveal: () => {},
  typingIn: { current: null },
};

export const StepScrollContext = createContext(nowhere);

/** For anything inside a step's frame. */
export const useStepScroll = () => useContext(StepScrollContext);

/** For the frame: spread `scrollProps` on the scroll view. */
export function useScrollingStep() {
  const { showInput, scrollProps, scrolledBy } = useInputInView();
  const [scroll] = useState((): StepScroll => {
    const page = scrollProps.ref;
    const scrollBy = (view: View | null, distance: (top: number, overhang: number) => number) =>
      page.current?.getNativeScrollRef?.()?.measure((_x, _y, _width, room, _left, pageTop) => {
        view?.measure((_viewX, _viewY, _viewWidth, height, _viewLeft, viewTop) => {
          const top = viewTop - pageTop;
          const by = distance(top, top + height - room);
          if (by !== 0) page.current?.scrollTo({ y: Math.max(0, scrolledBy.current + by) });
        });
      });
    return {
      scrollToView: (view) => scrollBy(view, (top) => top - ROOM),
      scrollToEnd: () => page.current?.scrollToEnd(),
      reveal: (view) => scrollBy(view, (_top, overhang) => Math.max(0, overhang + ROOM)),
      typingIn: { current: null },
    };
  });
  const onLayout = () =>
    scroll.typingIn.current ? scroll.reveal(scroll.typingIn.current) : showInput();
  return { scroll, scrollProps: { ...scrollProps, onLayout } };
}
