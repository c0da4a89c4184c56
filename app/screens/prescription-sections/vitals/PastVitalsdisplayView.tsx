import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import { isIOS } from '@/core/device';
import { showSnackBar } from '@/core/notices/snackbar';
import { usePages } from '@/core/requests/usePages';
import { Pressable } from '@/platform/pressable';
import { fieldTouches } from '@/platform/touchWhileTyping';
import { listpastvitals } from '@/services/prescription';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { growing } from '../frame/nearEnd';
import type { PastVitalsRow } from './pastVitals';
import { VitalsCard } from './VitalsCard';

const NONE_SAVED = 511;
const FAILED = 'Past vitals could not be loaded';

/** What was measured at the patient's earlier visits. Nothing shows when there were none. */
export function PastVitalsdisplayView({ appointment_id }: { appointment_id: string }) {
  const [isOpen, setIsOpen] = useState(true);
  const pages = usePages<PastVitalsRow>([appointment_id], {
    firstPage: 0,
    idOf: ({ id }) => id,
    load: async (page_number, need) => {
      const reply = await need(() => listpastvitals({ appointment_id, page_number }), {
        none: [NONE_SAVED],
      });
      return { rows: reply?.data ?? [], total: Number(reply?.total_count ?? 0) };
    },
    onFailed: ({ reply, message }) => !reply && showSnackBar(message),
  });
  const spinner = <LoadingIndicator additionalStyles={styles.spinner} />;

  if (pages.face === 'loading') return spinner;
  if (pages.face === 'failed') return <FailedLine text={FAILED} onRetry={pages.reload} />;
  if (pages.rows.length === 0) return null;

  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Vitals From Past Visit's"
        aria-expanded={isOpen}
        style={styles.header}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Text variant="secondary">Vitals From Past Visit's</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {isOpen && (
        // Not a recycling list: it stands inside the step's own scroll view, and visits are few.
        <ScrollView
          {...growing(0.1, () => pages.next === 'unasked' && pages.more())}
          nestedScrollEnabled
          style={styles.list}
        >
          <View {...fieldTouches} style={styles.cards}>
            {pages.rows.map((row) => (
              <VitalsCard key={row.id} row={row} />
            ))}
          </View>
        </ScrollView>
      )}
      {pages.next === 'loading' && spinner}
      {isOpen && pages.next === 'failed' && (
        <FailedLine text={pages.message ?? FAILED} style={styles.failed} onRetry={pages.more} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  list: { maxHeight: isIOS ? 320 : 340 },
  cards: { gap: 10 },
  spinner: { alignSelf: 'center' },
  failed: { marginTop: 12 },
});
