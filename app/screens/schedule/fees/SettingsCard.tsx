import { Keyboard, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Checkbox } from '@/components/form/Checkbox';
import { DISCOUNT_TOO_HIGH, DiscountField } from '@/components/form/DiscountField';
import { FloatingChoices } from '@/components/form/FloatingChoices';
import { RadioGroup } from '@/components/form/RadioGroup';
import { RequiredMark } from '@/components/form/RequiredMark';
import { Switch } from '@/components/form/Switch';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { getFeesWithServiceTax, rupees } from '@/core/money';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { durationLabel, durations } from '../durations';
import { PickField } from '../parts/PickField';
import { FeeField } from './FeeField';
import {
  edited,
  type FeeForm,
  fieldsOf,
  hasTooMuchDiscount,
  MAX_INSTRUCTIONS,
  MAX_NAME,
  withDiscount,
  withFee,
} from './feeForm';

interface Props {
  form: FeeForm;
  onChange: (form: FeeForm) => void;
  /** The list of durations. */
  isListOpen: boolean;
  setListOpen: (isOpen: boolean) => void;
  onEnable: (isEnabled: boolean) => void;
  onDelete: () => void;
}

/** The form of one consultation type or procedure. */
export function SettingsCard(props: Props) {
  const { form, onChange, setListOpen, onEnable, onDelete } = props;
  const { isProcedure, hasValidity, hasPaymentChoice, showsDiscount } = fieldsOf(form);
  const { validationErrors: errors, isDisabled } = form;
  const closeList = () => setListOpen(false);
  return (
    <Card style={styles.card}>
      <View style={styles.titleRow}>
        <Text variant="secondary" style={styles.title} text="Consultation Settings" />
        {form.procedureId !== undefined && (
          <View style={styles.actions}>
            <Switch accessibilityLabel="Enable procedure" value={!isDisabled} onToggle={onEnable} />
            <IconButton
              icon="trash-can-outline"
              label="Delete procedure"
              color={palette.red2}
              size={22}
              onPress={onDelete}
            />
          </View>
        )}
      </View>
      {isDisabled && (
        <Text style={styles.band}>
          {`${form.name} has been disabled. Enable the procedure for patients to book appointments`}
        </Text>
      )}
      {isProcedure && (
        <FeeField
          title="Procedure Name"
          value={form.name}
          maxLength={MAX_NAME}
          error={errors.name}
          onFocus={closeList}
          onChange={(name) => onChange(edited(form, { name }, 'name'))}
        />
      )}
      <DurationField {...props} />
      <FeeField
        title="Consultation Fee"
        value={form.consultationFees}
        error={errors.fee}
        note={`Fees Seen By Patient : ${rupees(getFeesWithServiceTax(form.consultationFees))}`}
        onFocus={closeList}
        onChange={(fee) => onChange(withFee(form, fee))}
      />
      {hasValidity && (
        <FeeField
          title="Valid for (days)"
          value={form.validityInDays}
          error={errors.days}
          note="No. of days will be calculated from date of first appointment"
          onFocus={closeList}
          onChange={(validityInDays) => onChange(edited(form, { validityInDays }, 'days'))}
        />
      )}
      <FeeField
        isFreeText
        title="Add Instructions"
        value={form.instructions}
        maxLength={MAX_INSTRUCTIONS}
        onFocus={closeList}
        onChange={(instructions) => onChange(edited(form, { instructions }))}
      />
      {isProcedure && <MethodField isDisabled={isDisabled} />}
      {hasPaymentChoice && (
        <View style={isDisabled && styles.locked}>
          <Checkbox
            text="Enable Online Payment"
            value={form.paymentEnabled}
            onToggle={
              isDisabled
                ? undefined
                : (paymentEnabled) => onChange(edited(form, { paymentEnabled }))
            }
          />
          <Text variant="caption" style={styles.charge} text="6% service charge will be applied" />
        </View>
      )}
      {showsDiscount && (
        <DiscountField
          showPatientField
          value={form.discount}
          discountedAmount={form.discountedAmount}
          error={hasTooMuchDiscount(form) ? DISCOUNT_TOO_HIGH : ''}
          handleOnFocus={closeList}
          onChangeText={(discount) => onChange(withDiscount(form, discount))}
        />
      )}
    </Card>
  );
}

function DurationField({ form, onChange, isListOpen, setListOpen }: Props) {
  const chosen = form.durationSelectedIndex;
  const others = durations
    .map((minutes, index) => ({ label: durationLabel(minutes), index }))
    .filter(({ index }) => index !== chosen);
  return (
    <View style={styles.above}>
      <PickField
        isRequired
        title="Consultation Duration (Mins)"
        value={durationLabel(durations[chosen])}
        icon={isListOpen ? 'chevron-up' : 'chevron-down'}
        error={form.validationErrors.duration}
        disabled={form.isDisabled}
        onPress={() => {
          Keyboard.dismiss();
          setListOpen(!isListOpen);
        }}
      />
      {isListOpen && !form.isDisabled && (
        <FloatingChoices
          choices={others}
          onClose={() => setListOpen(false)}
          onChoose={(durationSelectedIndex) => {
            setListOpen(false);
            onChange(edited(form, { durationSelectedIndex }, 'duration'));
          }}
        />
      )}
    </View>
  );
}

function MethodField({ isDisabled }: { isDisabled: boolean }) {
  return (
    <View>
      <Text variant="caption">
        Consultation Method
        <RequiredMark />
      </Text>
      <RadioGroup
        options={[{ name: 'Offline Only' }]}
        selectedIndex={0}
        padding={8}
        isDisableFromProcedure={isDisabled}
        setSelectedIndex={emptyFunction}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingBottom: 16 },
  titleRow: { height: 32, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 4, marginRight: -12 },
  band: { padding: 12, borderRadius: 8, backgroundColor: palette.warmGrey7 },
  above: { zIndex: 1 },
  locked: { opacity: 0.5 },
  charge: { marginTop: 2, marginLeft: 28 },
});
