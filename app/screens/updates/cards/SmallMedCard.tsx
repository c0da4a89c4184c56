import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HighlightedText } from '@/components/HighlightedText';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { MedJournalRecord } from '../records';
import { useMedTheme } from '../theme/useMedTheme';
import { JournalPicture } from './JournalPicture';
import { badgeOf, pictureOf, shownDate } from './journal';
import { TypeBadge } from './TypeBadge';

interface Props {
  item: MedJournalRecord;
  onOpen: (journalId: number) => void;
  /** Its matches stand out in both texts. */
  searchText?: string;
  hidePaidDollar?: boolean;
}

/** An article among search results and suggestions. */
export const SmallMedCard = memo(function SmallMedCard(props: Props) {
  const { item, onOpen, searchText = '', hidePaidDollar } = props;
  const theme = useMedTheme();
  const { journal } = item;
  const badge = hidePaidDollar ? undefined : badgeOf(journal);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={journal.title}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: theme.medDetailsCard, borderColor: theme.backgroundColor },
        pressed && styles.pressed,
      ]}
      onPress={() => onOpen(journal.id)}
    >
      <JournalPicture path={pictureOf(item)} shade={40} style={styles.picture}>
        <Text numberOfLines={1} style={styles.date} text={shownDate(journal)} />
      </JournalPicture>
      <View style={styles.texts}>
        <HighlightedText
          text={journal.title}
          search={searchText}
          numberOfLines={2}
          style={[styles.title, { color: theme.BW_Color }]}
        />
        <HighlightedText
          text={journal.description}
          search={searchText}
          numberOfLines={2}
          style={[styles.summary, { color: theme.listCardSubtitle }]}
        />
      </View>
      <TypeBadge kind={badge} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', marginBottom: 8, padding: 8, borderWidth: 1, borderRadius: 12 },
  pressed: { opacity: 0.85 },
  picture: { width: 104, height: 80, justifyContent: 'flex-end', borderRadius: 8 },
  date: { marginBottom: 4, fontSize: 9, color: palette.white, textAlign: 'center' },
  texts: { flex: 1, justifyContent: 'center', gap: 6, marginLeft: 12, marginRight: 4 },
  title: { fontSize: 12 },
  summary: { fontSize: 10, lineHeight: 14 },
});
