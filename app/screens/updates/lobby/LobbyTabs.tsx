import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { LobbyItem } from '../webinar/sections';

/** About the width of a tab. */
const STEP = 90;

interface Props {
  tabs: LobbyItem[];
  selected: LobbyItem;
  onSelect: (tab: LobbyItem) => void;
}

/** A strip of tabs that opens scrolled to the chosen one. */
export function LobbyTabs({ tabs, selected, onSelect }: Props) {
  const strip = useRef<ScrollView>(null);
  const [x] = useState(Math.max(0, tabs.indexOf(selected)) * STEP);
  return (
    <ScrollView
      ref={strip}
      horizontal
      accessibilityRole="tablist"
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      onContentSizeChange={() => strip.current?.scrollTo({ x, animated: false })}
    >
      {tabs.map((tab) => (
        <Pressable
          key={tab}
          accessibilityRole="tab"
          accessibilityLabel={tab}
          aria-selected={tab === selected}
          style={[styles.tab, tab === selected && styles.chosen]}
          onPress={() => onSelect(tab)}
        >
          {tab === selected ? (
            <Text variant="secondary" text={tab} />
          ) : (
            <Text style={styles.other} text={tab} />
          )}
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexGrow: 0,
    flexShrink: 0,
    borderBottomWidth: 1,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  tab: {
    width: 104,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: 'transparent',
  },
  chosen: { borderColor: palette.indicator },
  other: { fontSize: 15, color: palette.brownishGrey },
});
