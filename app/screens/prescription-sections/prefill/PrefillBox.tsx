import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Radio } from '@/components/form/Radio';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { SwitchLine } from '../frame/SettingsSheet';
import { finishTyping } from '../frame/typing';
import { ConsultationList, Subtitle, TemplateList } from './PrefillList';
import { usePrefill } from './usePrefill';

type Source = 'templates' | 'consultations';

/** Fills the whole prescription at once, from a template or from an earlier visit. */
export function PrefillBox() {
  const prefill = usePrefill();
  const [isOn, setIsOn] = useState(false);
  const [source, setSource] = useState<Source>('templates');
  const [isOpen, setIsOpen] = useState(false);
  const { template, consultation } = prefill.chosen;
  const isLoading = [prefill.templates, prefill.consultations].some(
    ({ face }) => face === 'loading',
  );

  const showList = (isShown: boolean) => {
    finishTyping();
    setIsOpen(isShown);
  };
  const close = () => showList(false);

  const choice = (own: Source, label: string, title: string, subtitle: string, list: ReactNode) => (
    <View>
      <Radio
        label={label}
        checked={source === own}
        setChecked={() => {
          setSource(own);
          close();
        }}
      />
      {source === own && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={title + subtitle}
          aria-expanded={isOpen}
          style={styles.header}
          onPress={() => showList(!isOpen)}
        >
          <Text variant="input" numberOfLines={1} style={styles.title}>
            {title}
            <Subtitle text={subtitle} />
          </Text>
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={palette.brownishGrey} />
        </Pressable>
      )}
      {source === own && isOpen && list}
    </View>
  );

  return (
    <View style={styles.box}>
      <SwitchLine
        text="Prefill Rx details"
        variant="button"
        value={isOn}
        onToggle={(value) => {
          setIsOn(value);
          close();
        }}
      />
      {isOn && isLoading && <LoadingIndicator />}
      {isOn && !isLoading && (
        <View accessibilityRole="radiogroup" style={styles.choices}>
          {choice(
            'templates',
            'Saved Rx Templates',
            template?.label ?? 'Select Rx Template',
            '',
            <TemplateList prefill={prefill} onClose={close} />,
          )}
          {choice(
            'consultations',
            'Past Consultations',
            consultation?.label ?? 'Select Prescription',
            consultation?.patientName ?? '',
            <ConsultationList prefill={prefill} onClose={close} />,
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    padding: 16,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.lightGrey,
    backgroundColor: palette.white,
  },
  choices: { marginTop: 16, gap: 20 },
  header: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  title: { flex: 1 },
});
