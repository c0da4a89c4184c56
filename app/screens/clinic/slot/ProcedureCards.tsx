import { ScrollView, StyleSheet, View } from 'react-native';
import { RadioMark } from '@/components/form/RadioMark';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import { Pressable } from '@/platform/pressable';
import { sharesTime } from '../booking/procedures';
import type { SelectedProcedure } from '../records';
import { hasValidSlot } from './stepRules';

interface Props {
  procedures: SelectedProcedure[];
  selected: SelectedProcedure | undefined;
  /** The procedures may be on different days. */
  showsDays: boolean;
  now: number;
  onSelect: (procedure: SelectedProcedure) => void;
  onRemove: (procedure: SelectedProcedure) => void;
}

export function ProcedureCards(props: Props) {
  const { procedures, selected, showsDays, now, onSelect, onRemove } = props;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.cards}
    >
      {procedures.map((procedure) => {
        const { id, procedure_name, slot } = procedure;
        const isMarked = selected !== undefined && sharesTime(selected)(procedure);
        const isValid = hasValidSlot(procedure, now);
        const times = slot && `${slot.start_time} - ${slot.end_time}`;
        const spoken = [procedure_name, times, slot && !isValid && 'not available'];
        return (
          <View key={id}>
            <Pressable
              accessibilityRole="radio"
              accessibilityLabel={spoken.filter(Boolean).join(', ')}
              aria-checked={isMarked}
              style={[styles.card, isMarked && styles.marked]}
              onPress={() => onSelect(procedure)}
            >
              <RadioMark isSelected={isMarked} />
              <View style={styles.texts}>
                <Text variant="strong" numberOfLines={2} text={procedure_name} />
                {slot && (
                  <Text variant="action" style={isValid ? styles.held : styles.lost} text={times} />
                )}
                {slot && showsDays && (
                  <Text variant="caption" text={getFormattedDateFromDateStr(slot.selectedDate)} />
                )}
              </View>
            </Pressable>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`Remove ${procedure_name}`}
              hitSlop={11}
              style={styles.cross}
              onPress={() => onRemove(procedure)}
            >
              <Icon name="close" size={14} color={palette.white} />
            </Pressable>
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { marginHorizontal: -16, marginTop: -8 },
  cards: { gap: 4, paddingHorizontal: 16 },
  card: {
    flexGrow: 1,
    minHeight: 60,
    maxWidth: 220,
    marginTop: 8,
    marginRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingLeft: 12,
    paddingRight: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  marked: { borderColor: palette.primary, backgroundColor: palette.lightPrimary },
  texts: { flexShrink: 1 },
  held: { color: palette.green },
  lost: { color: palette.red2, textDecorationLine: 'line-through' },
  cross: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: palette.red2,
  },
});
