import { FlatList, StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { PersonAvatar } from '../parts/Avatars';
import { CloseButton } from '../parts/Bars';
import type { ContentPersonRecord } from '../records';
import { phoneLine, publicName } from './postRules';

interface Props {
  heading: string;
  list: ContentPersonRecord[];
  close: () => void;
}

/** Who has liked a post, or got it. */
export function PersonListModal({ heading, list, close }: Props) {
  const { isTablet } = useWindowSize();
  return (
    <SystemModal animationType="none" onRequestClose={close}>
      <View style={styles.layer}>
        <View style={[styles.panel, { width: isTablet ? '70%' : '90%' }]}>
          <View style={styles.header}>
            <Text variant="header" accessibilityRole="header" style={styles.heading}>
              {heading}
            </Text>
            <CloseButton onPress={close} />
          </View>
          {/* The panel is as high as its rows, which a recycling list can't tell it. */}
          <FlatList
            data={list}
            contentContainerStyle={styles.rows}
            renderItem={({ item }) => <Person person={item} />}
          />
        </View>
      </View>
    </SystemModal>
  );
}

function Person({ person }: { person: ContentPersonRecord }) {
  const name = publicName(person);
  return (
    <View style={styles.row}>
      <PersonAvatar name={person.user_full_name} size={50} color={palette.navyTwo} />
      <View style={styles.words}>
        {name !== '' && <Text variant="button">{name}</Text>}
        <Text variant={name ? 'caption' : 'default'}>{phoneLine(person.phone_no)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.semiTransparent1,
  },
  panel: { maxHeight: '60%', overflow: 'hidden', borderRadius: 20, backgroundColor: palette.white },
  header: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 20,
    paddingRight: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  heading: { flex: 1, fontSize: 18 },
  rows: { paddingVertical: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 20,
  },
  words: { flex: 1, gap: 2 },
});
