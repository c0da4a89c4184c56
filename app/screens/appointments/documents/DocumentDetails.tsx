import { Pressable, StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import type { DocumentItem } from './lists';

interface Props {
  item: DocumentItem;
  close: () => void;
}

/** Who filed a document, and when. Any touch closes it. */
export const DocumentDetails = ({ item, close }: Props) => (
  <SystemModal animationType="fade" onRequestClose={close}>
    <Panel item={item} close={close} />
  </SystemModal>
);

function Panel({ item, close }: Props) {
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
        <Text style={styles.title}>{item.document_title}</Text>
        {item.uploader_name ? <Text>{camalize(item.uploader_name)}</Text> : null}
        <Text style={styles.time}>{item.createdString}</Text>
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
