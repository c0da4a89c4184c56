import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type BadgeKind, badgeOf } from '../cards/journal';
import { TypeBadge } from '../cards/TypeBadge';
import { FilterDot } from '../parts/HeaderButton';
import { QuietButton } from '../parts/pieces';
import type { SpecialityChoice } from '../records';
import { useMedTheme } from '../theme/useMedTheme';
import { useUpdates } from '../useUpdates';
import {
  ALL_TYPES,
  type FilterTab,
  isSameChoice,
  journalTypes,
  type Selection,
  verifyDot,
} from './filterRules';

interface Props {
  showJournalType?: boolean;
  applied: Selection;
  /** The doctor's speciality, to which "Reset All" returns. */
  own: SpecialityChoice;
  onApply: (selection: Selection) => void;
}

/** The content of the filter sheet. What is ticked here counts only once it is applied. */
export function FilterMedupdates({ showJournalType, applied, own, onApply }: Props) {
  const theme = useMedTheme();
  const { screenHeight, isTablet } = useWindowSize();
  const specialityList = useUpdates((state) => state.specialityList);
  const [activeTab, setActiveTab] = useState<FilterTab>('Specialization');
  const [working, setWorking] = useState(applied);
  const tabs: FilterTab[] = showJournalType
    ? ['Specialization', 'Journal Type']
    : ['Specialization'];
  const ink = { color: theme.BW_Color };

  const entries: EntryProps[] =
    activeTab === 'Specialization'
      ? specialityList.map((speciality) => ({
          name: speciality.name,
          isSelected: isSameChoice(speciality, working.speciality),
          onPress: () => setWorking({ ...working, speciality }),
        }))
      : journalTypes.map((journalType) => ({
          name: journalType.name,
          badge: journalType.id ? badgeOf({ ext_type: journalType.name }) : undefined,
          isSelected: isSameChoice(journalType, working.journalType),
          onPress: () => setWorking({ ...working, journalType }),
        }));

  return (
    <>
      <Text variant="title" accessibilityRole="header" style={ink} text="Filter" />
      <View
        style={[
          styles.panes,
          { height: Math.floor(screenHeight * 0.7), borderColor: theme.filterLineSep },
        ]}
      >
        <View
          accessibilityRole="tablist"
          style={{ flex: isTablet ? 2 : 3, backgroundColor: theme.swipeCardBackgrnd }}
        >
          {tabs.map((tab) => {
            const isSet = verifyDot(tab, working, own);
            const isActive = tab === activeTab;
            return (
              <Pressable
                key={tab}
                accessibilityRole="tab"
                accessibilityLabel={isSet ? `${tab}, set` : tab}
                aria-selected={isActive}
                style={[
                  styles.tab,
                  isActive && [styles.active, { backgroundColor: theme.backgroundColor }],
                ]}
                onPress={() => setActiveTab(tab)}
              >
                <Text variant={isActive ? 'strong' : 'default'} style={ink} text={tab} />
                {isSet && <FilterDot />}
              </Pressable>
            );
          })}
        </View>
        <View
          style={[styles.entries, { flex: isTablet ? 5 : 4, borderColor: theme.filterLineSep }]}
        >
          <ScrollView key={activeTab} accessibilityRole="radiogroup" accessibilityLabel={activeTab}>
            {entries.map((entry, index) => (
              <Entry key={index} {...entry} isRuled={index > 0} />
            ))}
          </ScrollView>
        </View>
      </View>
      <View style={styles.buttons}>
        <QuietButton
          title="Reset All"
          onPress={() => onApply({ speciality: { ...own }, journalType: ALL_TYPES })}
        />
        <Button title="Apply" style={styles.apply} onPress={() => onApply(working)} />
      </View>
    </>
  );
}

interface EntryProps {
  name: string;
  badge?: BadgeKind;
  isSelected: boolean;
  isRuled?: boolean;
  onPress: () => void;
}

function Entry({ name, badge, isSelected, isRuled, onPress }: EntryProps) {
  const { BW_Color, filterLineSep } = useMedTheme();
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={camalize(name)}
      aria-checked={isSelected}
      style={[styles.entry, isRuled && { borderTopWidth: 1, borderTopColor: filterLineSep }]}
      onPress={onPress}
    >
      <Icon
        name={isSelected ? 'check-circle' : 'check-circle-outline'}
        size={22}
        color={isSelected ? palette.primary : palette.warmGrey12}
      />
      <Text style={[styles.name, { color: BW_Color }]} text={camalize(name)} />
      <TypeBadge kind={badge} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // The tabs reach the sheet's edge.
  panes: {
    flexShrink: 1,
    flexDirection: 'row',
    marginTop: 12,
    marginHorizontal: -25,
    borderTopWidth: 1,
    borderBottomWidth: 1,
  },
  tab: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 22,
    borderLeftWidth: 3,
    borderLeftColor: 'transparent',
  },
  active: { borderLeftColor: palette.indicator },
  entries: { borderLeftWidth: 1 },
  entry: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    paddingVertical: 8,
  },
  name: { flexShrink: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
  apply: { height: 44, minWidth: 120 },
});
