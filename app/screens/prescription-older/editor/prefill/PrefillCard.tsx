import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { Radio } from '@/components/form/Radio';
import { Switch } from '@/components/form/Switch';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { Text } from '@/components/Text';
import { toTitleCase } from '@/core/text';
import { PastList, TemplateList } from './PrefillLists';
import type { Prefill, Source } from './usePrefill';

const TITLE = 'Prefill Rx details';

const sources = {
  template: { label: 'Saved Rx Templates', prompt: 'Select Rx Template', List: TemplateList },
  past: { label: 'Past consultations', prompt: 'Select Prescription', List: PastList },
};

/** Fills the whole prescription from a template or from one of the patient's past consultations. */
export function PrefillCard({ prefill }: { prefill: Prefill }) {
  return (
    <Card style={styles.card}>
      <View style={styles.heading}>
        <Text variant="secondary">{TITLE}</Text>
        <Switch accessibilityLabel={TITLE} value={prefill.isOn} onToggle={prefill.toggle} />
      </View>
      {prefill.isOn && <SourceChoice prefill={prefill} source="template" />}
      {prefill.isOn && <SourceChoice prefill={prefill} source="past" />}
    </Card>
  );
}

function SourceChoice({ prefill, source }: { prefill: Prefill; source: Source }) {
  const { label, prompt, List } = sources[source];
  const { applied, isListOpen } = prefill;
  const isChosen = prefill.source === source;
  return (
    <View style={styles.source}>
      <Radio label={label} checked={isChosen} setChecked={() => prefill.chooseSource(source)} />
      {isChosen && (
        <View>
          <ChoiceBox
            text={
              applied?.source === source ? applied.label + toTitleCase(applied.patientName) : prompt
            }
            isOpen={isListOpen}
            onPress={prefill.toggleList}
          />
          {isListOpen && <List prefill={prefill} />}
        </View>
      )}
    </View>
  );
}

export function PrefillQuestion({ prefill }: { prefill: Prefill }) {
  if (!prefill.question) return null;
  const reason =
    prefill.question === 'switch off'
      ? 'By disabling, all the prescription changes will be lost. '
      : '';
  return (
    <ConfirmationAlertModal
      imageIcon="alert-outline"
      title="Prescription Changes Will Be Lost"
      containt={`${reason}Are you sure you want to continue?`}
      positiveBtnTitle="Yes"
      positiveAction={prefill.confirm}
      negativeBtnTitle="No"
      negativeAction={prefill.decline}
    />
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 16, paddingBottom: 16, gap: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  source: { gap: 8 },
});
