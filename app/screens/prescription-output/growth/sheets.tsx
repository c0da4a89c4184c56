import { StyleSheet, View } from 'react-native';
import { Switch } from '@/components/form/Switch';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { changeMenuOptions, saveEditorSettings } from '@/screens/prescription/editorSettings';
import { SET_CHART_SETTINGS_MENU } from '@/screens/prescription/slice';
import type { ChartKind } from './kinds';

interface MenuProps {
  kinds: ChartKind[];
  chosen: ChartKind;
  onChoose: (kind: ChartKind) => void;
  onClose: () => void;
}

export function ChartMenu({ kinds, chosen, onChoose, onClose }: MenuProps) {
  return (
    <DynamicCrossModal
      hideNotch
      scrolls
      accessibilityLabel="Charts"
      onClose={onClose}
      onRequestClose={onClose}
    >
      {kinds.map((kind) => (
        <Pressable
          key={kind.key}
          accessibilityRole="radio"
          accessibilityLabel={kind.title}
          aria-checked={kind === chosen}
          style={[styles.entry, kind === chosen && styles.chosen]}
          onPress={() => onChoose(kind)}
        >
          <Text variant={kind === chosen ? 'button' : 'input'} style={styles.wide}>
            {kind.title}
          </Text>
          <Icon name="chart-line" color={palette.primary} />
        </Pressable>
      ))}
    </DynamicCrossModal>
  );
}

/** Which charts are printed. The switches are saved when the sheet closes. */
export function PrintSettings({ onClose }: { onClose: () => void }) {
  const menu = useAppSelector((state) => state.prescriptionReducer.growthChartSettingMenu);

  const toggle = (key: string, selected: boolean) => {
    const payload = menu.map((entry) => (entry.key === key ? { ...entry, selected } : entry));
    AppStore.dispatch({ type: SET_CHART_SETTINGS_MENU, payload });
    changeMenuOptions({ GrowthChart: { [key]: selected } });
  };
  const close = () => {
    void saveEditorSettings();
    onClose();
  };

  return (
    <DynamicCrossModal hideNotch scrolls onClose={close} onRequestClose={close}>
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        Settings
      </Text>
      {menu.map(({ key, textFirst, textSecond, selected }) => (
        <View key={key} style={styles.line}>
          <Text style={styles.wide}>
            {`${textFirst}  `}
            <Text variant="strong">{textSecond}</Text>
            {' on Prescription?'}
          </Text>
          <Switch
            accessibilityLabel={`Print ${textSecond}`}
            value={selected}
            onToggle={(value) => toggle(key, value)}
          />
        </View>
      ))}
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  entry: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderRadius: 8,
  },
  chosen: { backgroundColor: palette.graphmenumodalSelectedBackgroundColor },
  wide: { flex: 1 },
  title: { marginBottom: 8 },
  line: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 16 },
});
