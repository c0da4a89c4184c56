import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { FloatingChoices } from '@/components/form/FloatingChoices';
import { FloatingTitle } from '@/components/form/FloatingTitle';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { ERX_LANG_LIST } from '@/core/records/prescriptionTables';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ErxLanguage } from '../document/language';

/** What is left out can't be used now. */
interface Props {
  goBack: () => void;
  language?: ErxLanguage;
  isDefault?: boolean;
  onSelect?: (language: ErxLanguage) => void;
  onReset?: () => void;
  onMakeDefault?: () => void;
  onCustomise?: () => void;
}

/** All that stands above the document. */
export function PreviewControls(props: Props) {
  const { language, isDefault = false, onSelect, onReset, onMakeDefault, onCustomise } = props;
  const { isTablet, screenWidth } = useWindowSize();
  const [isOpen, setIsOpen] = useState(false);
  const closing = (action?: () => void) => () => {
    setIsOpen(false);
    action?.();
  };
  const others = ERX_LANG_LIST.map(({ label }, index) => ({ label, index })).filter(
    ({ label }) => label !== language?.label,
  );

  const resetButton = () => (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Reset"
      disabled={!onReset}
      style={[styles.reset, !onReset && styles.faded]}
      onPress={closing(onReset)}
    >
      <Icon name="restore" size={20} />
      <Text variant="strong" style={styles.link}>
        Reset
      </Text>
    </Pressable>
  );

  return (
    <>
      <PrescriptionHeaderView
        title="E-Prescription Settings"
        goBack={props.goBack}
        rightView={resetButton}
      />
      <View style={[styles.controls, isTablet && styles.tabletControls]}>
        <View style={styles.field}>
          <ChoiceBox
            text={language?.label ?? ''}
            isOpen={isOpen}
            disabled={!onSelect}
            accessibilityLabel={['Prescription Language', language?.label ?? []].flat().join(', ')}
            style={styles.box}
            onPress={() => setIsOpen(!isOpen)}
          />
          <View style={styles.legend}>
            <FloatingTitle
              raised
              title=" Prescription Language "
              isRequired={false}
              fontSize={12}
              color={palette.brownishGrey}
              width={0}
            />
          </View>
          {isOpen && (
            <FloatingChoices
              choices={others}
              onClose={closing()}
              style={[styles.list, { width: screenWidth - 60 }]}
              onChoose={(index) => closing(() => onSelect?.(ERX_LANG_LIST[index]))()}
            />
          )}
        </View>
        <View style={styles.row}>
          <Checkbox
            text="Make Default Template"
            multiline
            value={isDefault}
            onToggle={isDefault || !onMakeDefault ? undefined : closing(onMakeDefault)}
            style={[styles.target, (isDefault || !onMakeDefault) && styles.faded]}
            textStyle={isDefault && styles.grey}
          />
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Customise Layout"
            disabled={!onCustomise}
            style={[styles.target, !onCustomise && styles.faded]}
            onPress={closing(onCustomise)}
          >
            <Text variant="strong" style={[styles.link, styles.underlined]}>
              Customise Layout
            </Text>
          </Pressable>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  reset: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16 },
  controls: { zIndex: 1, paddingTop: 20, paddingBottom: 4, paddingHorizontal: 16 },
  tabletControls: { paddingHorizontal: 24 },
  field: { zIndex: 1 },
  box: { height: 56, marginVertical: 0, paddingLeft: 18, borderColor: palette.warmGrey12 },
  legend: { position: 'absolute', top: 1, left: 0, right: 0 },
  list: { top: 60, maxHeight: 150, alignSelf: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 4,
  },
  target: { height: 44, flexShrink: 1, justifyContent: 'center' },
  link: { color: palette.navyTwo },
  underlined: { textDecorationLine: 'underline' },
  grey: { color: palette.brownishGrey },
  faded: { opacity: 0.6 },
});
