import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { ArticlePress, ArticleSummary } from '../library/ArticleParts';
import { Keyword } from '../library/ListKeyWords';
import { OwnAvatar } from '../parts/Avatars';
import { TextButton } from '../parts/TextButton';
import type { PEMArticleRecord, PEMKeywordRecord } from '../records';

interface KeywordProps {
  keywords: PEMKeywordRecord[];
  selected: string;
  choose: (title: string) => void;
  openSearch: () => void;
}

export function SuggestedKeywords({ keywords, selected, choose, openSearch }: KeywordProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <View style={styles.area}>
      <View style={styles.heading}>
        <Text variant="secondary" accessibilityRole="header">
          Suggested Keywords
        </Text>
        <IconButton icon="magnify" label="Search" size={22} onPress={openSearch} />
      </View>
      <View
        accessibilityRole="radiogroup"
        accessibilityLabel="Keywords"
        style={[styles.chips, !isExpanded && styles.collapsed]}
      >
        {keywords.map(({ title, count }) => (
          <Keyword
            key={title}
            title={title}
            count={count}
            selectedItem={selected}
            onPress={choose}
          />
        ))}
      </View>
      <TextButton
        title={isExpanded ? 'Show Less' : 'Show More'}
        variant="action"
        color={palette.navyTwo}
        onPress={() => setIsExpanded(!isExpanded)}
      />
    </View>
  );
}

export function LimitWarning() {
  return (
    <View style={styles.warning}>
      <Icon name="alert-circle-outline" size={18} color={palette.red2} />
      <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.warningText}>
        You cannot select more than 3 contents
      </Text>
    </View>
  );
}

export function PickRow(props: {
  item: PEMArticleRecord;
  isSelected: boolean;
  onPress: () => void;
}) {
  const { item, isSelected, onPress } = props;
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={item.article_title}
      aria-checked={isSelected}
      style={[styles.row, isSelected && styles.picked]}
      onPress={onPress}
    >
      <ArticlePress value={onPress}>
        <ArticleSummary item={item} />
      </ArticlePress>
      <View style={[styles.ring, isSelected && styles.ticked]}>
        {isSelected && <Icon name="check-bold" size={14} />}
      </View>
    </Pressable>
  );
}

const WRITE = 'Write Patient Education Content';

/** Leads to the composer without an article. */
export function WriteBar({
  open,
}: {
  open: (how?: { isMedia?: true; isRecording?: true }) => void;
}) {
  return (
    <View style={styles.field}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={WRITE}
        style={styles.write}
        onPress={() => open()}
      >
        <OwnAvatar size={18} />
        <Text variant="caption" style={styles.hint}>
          {WRITE}
        </Text>
      </Pressable>
      <IconButton
        icon="image-outline"
        label="Upload"
        size={22}
        onPress={() => open({ isMedia: true })}
      />
      <IconButton
        icon="video-outline"
        label="Record"
        size={22}
        onPress={() => open({ isRecording: true })}
      />
    </View>
  );
}

const row = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  area: { paddingTop: 4, borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  heading: { ...row, justifyContent: 'space-between', paddingLeft: 16, paddingRight: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16 },
  collapsed: { maxHeight: 120, overflow: 'hidden' },
  warning: {
    ...row,
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 16,
    backgroundColor: palette.lightRed2,
  },
  warningText: { flex: 1 },
  row: {
    ...row,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  picked: { backgroundColor: palette.lightPrimary },
  ring: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 11,
    borderColor: palette.brownishGrey,
  },
  ticked: { borderColor: palette.primary, backgroundColor: palette.primary },
  field: {
    ...row,
    height: 48,
    paddingRight: 4,
    borderWidth: 1,
    borderRadius: 24,
    borderColor: palette.warmGrey12,
  },
  write: { ...row, flex: 1, alignSelf: 'stretch', gap: 8, paddingLeft: 14 },
  hint: { flexShrink: 1 },
});
