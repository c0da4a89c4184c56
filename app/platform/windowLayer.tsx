import {
  type ComponentType,
  type Context,
  type ReactNode,
  useLayoutEffect,
  useSyncExternalStore,
} from 'react';
import { Keyboard, Modal, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { backGesture } from './backButton';
import { isSystemWindowShown, watchSystemWindow } from './systemWindow';
import type { WindowLayerFeature } from './windowLayer.types';

/** Lists in a window scroll by themselves, also where it is opened from within a list or a scrolled page. */
const { Context: OwnLists } = Modal as unknown as {
  Context: ComponentType<{ children: ReactNode }>;
};
const { Context: AroundScrolled } = ScrollView as unknown as { Context: Context<unknown> };

/**
 * On iOS a `Modal` is a view controller, and one controller presents another: what is opened while the
 * one before still fades is lost, and an outer one that goes together with its inner one stays, empty,
 * and takes every touch. A layer of the device's window depends on no other. It also lies above
 * whatever the device itself presents, its pickers for one, and is then neither seen nor touched.
 */
function Layer({ children }: { children: ReactNode }) {
  const isAside = useSyncExternalStore(watchSystemWindow, isSystemWindowShown);
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isAside}>
      <OwnLists>
        <AroundScrolled value={null}>
          <KeyboardLeaves />
          <View
            {...backGesture}
            // Else the view is left out, and the gesture with it.
            collapsable={false}
            style={[StyleSheet.absoluteFill, isAside && styles.aside]}
            pointerEvents={isAside ? 'none' : 'auto'}
          >
            {children}
          </View>
        </AroundScrolled>
      </OwnLists>
    </FullWindowOverlay>
  );
}

/** The one of the screen below. It stands before the content, whose inputs may ask for their own. */
function KeyboardLeaves() {
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return null;
}

const styles = StyleSheet.create({ aside: { opacity: 0 } });

export const WindowLayer: WindowLayerFeature['WindowLayer'] = Platform.OS === 'ios' ? Layer : null;
