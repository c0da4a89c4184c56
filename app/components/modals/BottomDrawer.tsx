import type { Ref } from 'react';
import { useWindowSize } from '@/components/useWindowSize';
import { emptyFunction } from '@/core/notices/snackbar';
import { Drawer, type DrawerProps } from './Drawer';

type Given = Omit<DrawerProps, 'screenHeight' | 'screenWidth'>;
type Props = Pick<Given, 'containerHeight'> & Partial<Given> & { ref?: Ref<Drawer> };

/** What a screen gets through the drawer's reference. */
export type BottomDrawerHandle = Drawer;

/**
 * A sheet at the bottom of the window that the user drags between two resting positions. The screen
 * moves it through `refDrawer`; it is expanded while `state.currentPosition` is `UP_POSITION`.
 */
export function BottomDrawer({ ref, ...props }: Props) {
  const { screenHeight, screenWidth } = useWindowSize();
  return (
    <Drawer
      offset={0}
      startUp
      downDisplay={0}
      backgroundColor="#ffffff"
      roundedEdges
      shadow
      onExpanded={emptyFunction}
      onCollapsed={emptyFunction}
      {...props}
      ref={ref}
      screenHeight={screenHeight}
      screenWidth={screenWidth}
    />
  );
}
