import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import { useInputInView } from '@/components/useInputInView';

/** Scrolls below a fixed header, and keeps the field in use in view when the keyboard takes room. */
export function FormScroll(props: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { scrollProps } = useInputInView();
  return (
    <ScrollView {...scrollProps} contentContainerStyle={props.style}>
      {props.children}
    </ScrollView>
  );
}
