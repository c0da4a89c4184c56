import { StyleSheet, View } from 'react-native';
import { Chip } from '@/components/Chip';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import type { Load } from '@/core/requests/useLoaded';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { changeMenuOptions, type ErxUserSettings } from '../editorSettings';
import { offersObstetrics } from '../prescriber';
import { optionalSections } from './sections';

interface Props {
  settings: Load<ErxUserSettings | undefined>;
  onClose: () => void;
}

/** Which of the optional sections the doctor's prescriptions have. */
export function AddRecordSheet({ settings, onClose }: Props) {
  const options = useAppSelector((state) => state.prescriptionReducer.selectedMenuOptions);
  const withObstetrics = useAppSelector((state) => offersObstetrics(state.prescriptionReducer));
  return (
    <DynamicCrossModal hideNotch scrolls onClose={onClose} onRequestClose={onClose}>
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        Add Record
      </Text>
      <Loaded
        load={settings}
        failed={<FailedLine text="Your sections could not be loaded" onRetry={settings.reload} />}
      >
        {() => (
          <View style={styles.chips}>
            {optionalSections(withObstetrics).map(([section, label]) => {
              const isSelected = !!options[section]?.selection;
              return (
                <Chip
                  key={section}
                  isSolid
                  role="checkbox"
                  label={label}
                  isSelected={isSelected}
                  style={!isSelected && styles.outlined}
                  onPress={() => changeMenuOptions({ [section]: { selection: !isSelected } })}
                />
              );
            })}
          </View>
        )}
      </Loaded>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 20 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 12 },
  outlined: { borderColor: palette.warmGrey12, backgroundColor: palette.white },
});
