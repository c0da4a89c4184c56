import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title?: string;
  filedBy?: string;
  time?: string;
  close: () => void;
}

/** Who filed a document, and when. Any touch closes it. */
export const DocumentDetails = (props: Props) => (
  <SystemModal animationType="fade" onRequestClose={props.close}>
    <Panel {...props} />
  </SystemModal>
);

function Panel({ title, filedBy, time, close }: Props) {
  const { bottom } = useInsets();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Close details"
      style={styles.backdrop}
      onPress={close}
    >
      <Appear from="below" style={[styles.panel, { paddingBottom: 25 + bottom }]}>
        <View style={styles.handle} />
        <Text accessibilityRole="header" style={styles.heading}>
          Details
        </Text>
        <Text style={styles.title}>{title}</Text>
        {filedBy ? <Text>{camalize(filedBy)}</Text> : null}
        <Text style={styles.time}>{time}</Text>
      </Appear>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: palette.semiTransparent },
  panel: {
    gap: 6,
    paddingTop: 10,
    paddingHorizontal: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  handle: {
    width: 40,
    height: 4,
    alignSelf: 'center',
    borderRadius: 2,
    backgroundColor: palette.warmGrey10,
  },
  heading: { marginTop: 10, fontSize: 20, fontFamily: typography.secondary },
  title: { fontSize: 15, fontFamily: typography.secondary },
  time: { fontSize: 12, color: palette.brownishGrey },
});
