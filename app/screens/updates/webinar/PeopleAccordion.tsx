import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Person } from './Person';
import type { PeopleSection } from './sections';

/** Moderators, panelists and speakers; one of them is open at a time. */
export function PeopleAccordion({ sections }: { sections: PeopleSection[] }) {
  const [open, setOpen] = useState<string>();
  return sections.map(({ title, role, people }) => {
    const isOpen = title === open;
    return (
      <View key={title} style={isOpen && styles.open}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={title}
          aria-expanded={isOpen}
          style={styles.header}
          onPress={() => setOpen(isOpen ? undefined : title)}
        >
          <Text variant={isOpen ? 'strong' : 'default'} text={title} />
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
        </Pressable>
        {isOpen && (
          <ScrollView nestedScrollEnabled style={styles.list}>
            {people.map((person, index) => (
              <View key={index} style={[styles.person, index > 0 && styles.ruled]}>
                <Person person={person} roleWord={role} isBrief />
              </View>
            ))}
          </ScrollView>
        )}
      </View>
    );
  });
}

const styles = StyleSheet.create({
  open: { borderRadius: 8, backgroundColor: palette.warmGrey9 },
  header: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 8,
    borderBottomWidth: 1,
    borderColor: palette.whiteTwo,
  },
  list: { minHeight: 100, maxHeight: 300, flexGrow: 0 },
  person: { marginHorizontal: 8, paddingVertical: 12 },
  ruled: { borderTopWidth: 1, borderColor: palette.whiteTwo },
});
