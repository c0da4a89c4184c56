import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cardShadow } from '@/components/Card';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { MedJournalRecord } from '../records';
import { useMedTheme } from '../theme/useMedTheme';
import { JournalPicture } from './JournalPicture';
import { badgeOf, shownDate } from './journal';
import { LikeCountView } from './LikeCountView';
import { TypeBadge } from './TypeBadge';

interface Props {
  item: MedJournalRecord;
  onOpen: (journalId: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** An article among the recommendations and in the listings. */
export const LargeMedCard = memo(function LargeMedCard({ item, onOpen, style }: Props) {
  const { cardBackground, BW_Color, isDark } = useMedTheme();
  const { journal } = item;
  return (
    <View style={[styles.card, { backgroundColor: cardBackground }, style]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={journal.title}
        style={({ pressed }) => [styles.body, pressed && styles.pressed]}
        onPress={() => onOpen(journal.id)}
      >
        <JournalPicture path={item.journal_document?.path} shade={90} style={styles.picture}>
          <TypeBadge kind={badgeOf(journal)} style={styles.badge} />
          <Text style={styles.date} text={shownDate(journal)} />
        </JournalPicture>
        <View style={styles.texts}>
          <Text variant="strong" numberOfLines={2} style={{ color: BW_Color }}>
            {journal.title}
          </Text>
          <Text
            variant="caption"
            numberOfLines={3}
            style={[styles.summary, isDark && styles.onDark]}
          >
            {journal.description}
          </Text>
        </View>
        <Text variant="caption" numberOfLines={1} style={styles.source} text={journal.ext_name} />
      </Pressable>
      {/* Beside the touch area, so that a screen reader finds both. */}
      <View style={styles.reaction}>
        <LikeCountView article={item} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: 7, boxShadow: cardShadow },
  body: { flexGrow: 1 },
  pressed: { opacity: 0.85 },
  picture: { height: 150, borderTopLeftRadius: 7, borderTopRightRadius: 7 },
  badge: { position: 'absolute', top: 10, right: 10 },
  date: { position: 'absolute', right: 12, bottom: 8, fontSize: 10, color: palette.white },
  texts: { flexGrow: 1, gap: 4, paddingTop: 12, paddingHorizontal: 16 },
  summary: { lineHeight: 18, color: palette.brownishGrey2 },
  onDark: { color: palette.warmGrey5 },
  source: {
    margin: 16,
    marginRight: 88,
    fontFamily: typography.itallic,
    color: palette.primary,
  },
  reaction: { position: 'absolute', right: 7, bottom: 1, padding: 9, pointerEvents: 'box-none' },
});
