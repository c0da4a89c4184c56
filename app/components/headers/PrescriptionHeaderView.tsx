import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { UniversalNavigationHeader } from './UniversalNavigationHeader';

interface Props {
  goBack: () => void;
  title?: string;
  /** The step, such as "1/6". */
  stackString?: string;
  rightView?: (() => ReactNode) | null;
}

/** The header of a prescription step. */
export function PrescriptionHeaderView({
  goBack,
  title = '',
  stackString = '',
  rightView = null,
}: Props) {
  const hasOwnView = typeof rightView === 'function';
  return (
    <UniversalNavigationHeader
      title={title}
      paddingValue={15}
      goBack={() => goBack()}
      showRightView={stackString !== '' || hasOwnView}
      rightView={() => (hasOwnView ? rightView() : <Step text={stackString} />)}
    />
  );
}

function Step({ text }: { text: string }) {
  return (
    <View style={styles.pill}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    marginLeft: 8,
    marginRight: 16,
    paddingVertical: 5,
    paddingHorizontal: 15,
    borderRadius: 16,
    backgroundColor: palette.primaryDark,
  },
  text: { fontSize: 17, fontFamily: typography.secondary, color: palette.white },
});
