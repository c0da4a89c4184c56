import { StyleSheet, View } from 'react-native';
import { ReorderList } from '@/components/lists/ReorderList';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type ErxSectionSetting, onReordered, shownSettings } from '../document/arrangement';

interface Props {
  erxSettingsList: readonly ErxSectionSetting[];
  onOrderChange: (settings: readonly ErxSectionSetting[]) => void;
  /** The cross: the document is laid out anew. */
  onDone: () => void;
  /** The back key: the document stays as it is. */
  onBack: () => void;
}

const sides = [
  ['left', 'Left'],
  ['right', 'Right'],
] as const;

/** Where the doctor moves sections between the columns and puts them in order. */
export function LayoutSheet({ erxSettingsList: list, onOrderChange, onDone, onBack }: Props) {
  const { screenHeight } = useWindowSize();
  const customSections = useAppSelector((state) => state.prescriptionReducer.customSection);
  const rows = shownSettings(list, customSections);
  const positionOf = (shown: number) => list.findIndex(({ key }) => key === rows[shown].key);

  const choose = (row: ErxSectionSetting, alignment: 'left' | 'right') => {
    if (row.alignment === alignment) return;
    onOrderChange(list.map((each) => (each.key === row.key ? { ...each, alignment } : each)));
  };

  const renderListItem = (row: ErxSectionSetting) => (
    <>
      <Text variant="strong" numberOfLines={2} style={styles.name}>
        {row.title}
      </Text>
      {row.showLeftRightAlignment && (
        <View accessibilityRole="radiogroup" accessibilityLabel={row.title} style={styles.sides}>
          <View style={styles.track} />
          {sides.map(([side, label]) => (
            <Pressable
              key={side}
              accessibilityRole="radio"
              accessibilityLabel={`${row.title}, ${label}`}
              aria-checked={row.alignment === side}
              style={styles.target}
              onPress={() => choose(row, side)}
            >
              <View style={[styles.side, row.alignment === side && styles.chosen]}>
                <Text variant={row.alignment === side ? 'action' : 'caption'}>{label}</Text>
              </View>
            </Pressable>
          ))}
        </View>
      )}
    </>
  );

  return (
    <DynamicCrossModal
      hideNotch
      subContainerStyle={[styles.panel, { height: screenHeight - 150 }]}
      onClose={onDone}
      onRequestClose={onBack}
    >
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        Customise Erx Print
      </Text>
      <ReorderList
        rows={rows}
        rowHeight={56}
        keyOf={({ key }) => key}
        nameOf={({ title }) => title}
        renderRow={renderListItem}
        onReordered={(from, to) =>
          onOrderChange(onReordered(list, positionOf(from), positionOf(to)))
        }
      />
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 0, paddingBottom: 0 },
  title: { marginBottom: 12, paddingHorizontal: 25 },
  name: { flex: 1, paddingLeft: 25, paddingRight: 8 },
  sides: { flexDirection: 'row' },
  track: {
    position: 'absolute',
    top: 6,
    right: 0,
    bottom: 6,
    left: 0,
    borderRadius: 16,
    backgroundColor: palette.inactiveFilter,
  },
  target: { height: 44, justifyContent: 'center' },
  side: { width: 58, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
  chosen: {
    borderWidth: 1,
    borderColor: palette.primary,
    backgroundColor: palette.selectedFilterBG,
  },
});
