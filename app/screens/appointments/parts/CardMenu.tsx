/*
 * Lists the remaining actions of a card in a modal, one row each, and reports the name of the one
 * pressed. It runs nothing and doesn't close itself after a choice; both are left to the parent.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type CardAction, MenuOptionsConsultationCard } from '../cardModel/menuOptions';
import type { AppointmentCardModel } from '../cardModel/types';

interface Props {
  card: AppointmentCardModel;
  onChoose: (action: string) => void;
  onClose: () => void;
}

/** The actions for which the card has no room. */
export function CardMenu({ card, onChoose, onClose }: Props) {
  const { More, EditReciept } = MenuOptionsConsultationCard;
  // Takes what follows the More entry: if that is at index 2, the menu starts at 3. The entry is
  // found by reference, so the model must hold the very objects of the menu options. Without it,
  // indexOf gives -1 and the whole list is shown.
  const actions = card.actions.slice(card.actions.indexOf(More) + 1);
  // The end time for editing a receipt is shown only when no amount is pending and no partial
  // payment is marked.
  const isPaid = !card.pending_amount && !card.partial_payment_filter;
  return (
    <DynamicCrossModal
      accessibilityLabel="Appointment actions"
      onClose={onClose}
      onRequestClose={onClose}
    >
      <ScrollView accessibilityRole="menu" style={styles.list}>
        {actions.map((action, index) => (
          <Row
            key={action.name}
            action={action}
            isFirst={index === 0}
            limit={action === EditReciept && isPaid ? card.receiptEditEndTime : undefined}
            onPress={() => onChoose(action.name)}
          />
        ))}
      </ScrollView>
    </DynamicCrossModal>
  );
}

interface RowProps {
  /**
   * Its name is the row's key, its label and what `onChoose` gets, so names must be unique within
   * a menu.
   */
  action: CardAction;
  /**
   * Each row draws the line above itself, so the first goes without.
   */
  isFirst: boolean;
  limit?: string;
  onPress: () => void;
}

function Row({ action, isFirst, limit, onPress }: RowProps) {
  return (
    <Pressable
      accessibilityRole="menuitem"
      accessibilityLabel={action.name}
      style={({ pressed }) => [styles.row, !isFirst && styles.line, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={action.icon as IconName} />
      <View style={styles.texts}>
        <Text style={styles.name}>{action.name}</Text>
        {limit ? <Text style={styles.limit}>{limit}</Text> : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 16 },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  pressed: { backgroundColor: palette.lightPrimary },
  texts: { flex: 1, paddingVertical: 8 },
  name: { fontSize: 16 },
  limit: { fontSize: 12, color: palette.red2 },
});
