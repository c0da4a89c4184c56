import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import type { ToastHandle } from '@/core/notices/toast';
import { palette } from '@/core/theme';
import { copyText } from '@/platform/clipboard';
import { Pressable } from '@/platform/pressable';

interface Props {
  transactionIds: string[];
  onClose: () => void;
}

/** The ids of one appointment's payments; a long press copies one. */
export function TransactionIdsSheet({ transactionIds, onClose }: Props) {
  const toast = useRef<ToastHandle>(null);
  const copy = (id: string) =>
    copyText(id).then(
      () => toast.current?.show('Transaction id copied'),
      () => toast.current?.show('Transaction id could not be copied'),
    );
  return (
    <DynamicCrossModal
      accessibilityLabel="Transaction ID"
      scrolls
      ToastRef={toast}
      onClose={onClose}
      onRequestClose={onClose}
    >
      {transactionIds.map((id, position) => (
        <View key={position} style={styles.row}>
          <Text style={styles.label} text="Transaction ID : " />
          {id !== '' && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={id}
              accessibilityHint="A long press copies it"
              style={styles.id}
              onLongPress={() => copy(id)}
            >
              <Text variant="header" selectable={false} text={id} />
            </Pressable>
          )}
        </View>
      ))}
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { color: palette.brownishGrey },
  id: { flex: 1, minHeight: 48, justifyContent: 'center' },
});
