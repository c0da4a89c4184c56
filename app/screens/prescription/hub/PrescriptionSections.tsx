import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import type { ListedFile } from './rows';

export function Heading({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.heading}>
      <Text variant="header" accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

export const Subheading = ({ title }: { title: string }) => (
  <Text variant="secondary" accessibilityRole="header" style={styles.subheading}>
    {title}
  </Text>
);

export function NoneYet({ text }: { text: string }) {
  return (
    <View style={styles.none}>
      <Text style={styles.noneText}>{text}</Text>
    </View>
  );
}

interface FileListProps {
  load: Load<ListedFile[]>;
  /** "The shared prescriptions". */
  subject: string;
  children: (files: ListedFile[]) => ReactNode;
}

export function FileList({ load, subject, children }: FileListProps) {
  const failed = (
    <FailedLine text={`${subject} could not be loaded`} style={styles.none} onRetry={load.reload} />
  );
  return (
    <Loaded load={load} loading={null} failed={failed}>
      {children}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  heading: { minHeight: 44, marginTop: 12, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  subheading: { marginTop: 8, color: palette.brownishGrey },
  none: {
    marginVertical: 10,
    padding: 20,
    borderWidth: 1,
    borderRadius: 12,
    borderStyle: 'dashed',
    borderColor: palette.warmGrey12,
  },
  noneText: { textAlign: 'center', color: palette.brownishGrey },
});
