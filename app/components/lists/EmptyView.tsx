import type { ReactElement, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';

interface Props {
  picture: ReactElement;
  title: string;
  text?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A picture over a line that names what is missing and one that says more. */
export function EmptyView({ picture, title, text, style, children }: Props) {
  return (
    <View style={[styles.box, style]}>
      {picture}
      <Text style={styles.title}>{title}</Text>
      {text ? <Text style={styles.text}>{text}</Text> : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', padding: 16 },
  title: { marginTop: 15, fontFamily: typography.secondary, fontSize: 15, textAlign: 'center' },
  text: {
    maxWidth: 280,
    marginTop: 4,
    fontSize: 12,
    color: palette.brownishGrey,
    textAlign: 'center',
  },
});
