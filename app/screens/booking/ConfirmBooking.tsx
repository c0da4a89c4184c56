import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Checkbox } from '@/components/form/Checkbox';
import { ErrorLine } from '@/components/form/ErrorLine';
import { RadioGroup } from '@/components/form/RadioGroup';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import {
  isForPhysicalConsultation,
  isFromPhysicalOnlineConsult,
} from '@/core/links/consultationLink';
import { dropLink } from '@/core/links/dropLink';
import { allowSwipeBack, openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { useOneAtATime } from '@/core/useOneAtATime';
import { Pressable } from '@/platform/pressable';
import { CaregiverSection } from './confirm/CaregiverSection';
import { RelationshipField } from './confirm/RelationshipField';
import { ResultNotice } from './confirm/ResultNotice';
import { hasCaregiver, SELF } from './confirm/relationship';
import { useRelationship } from './confirm/useRelationship';
import { useSubmission } from './confirm/useSubmission';
import { clearPatientBookingJourneyData } from './journey';
import { useOnBack } from './leave';
import { Heading, Page, Panel } from './parts/Page';
import { useSlotCheck } from './useSlotCheck';

const forWhom = [{ name: 'Self' }, { name: 'Someone Else' }];

/** The third step: for whom the booking is made, and the terms. A clinic's payment link passes through. */
export function ConfirmBooking({
  navigation,
  route: { params },
}: ScreenProps<'ConfirmBookingScreen'>) {
  const [isPaymentLink] = useState(isForPhysicalConsultation && !isFromPhysicalOnlineConsult);
  const isOnlineLink = !isPaymentLink && params.appointment_id !== undefined;
  const relationship = useRelationship(params, isPaymentLink);
  const { form, errors, change } = relationship;
  const slotCheck = useSlotCheck(navigation, params.isFromLink);
  const submission = useSubmission(navigation, params);
  const isSelf = form.registration_type === SELF;
  const isDone = submission.result?.is === 'billed';

  useOnChange([], () => {
    if (!isPaymentLink) return;
    clearPatientBookingJourneyData();
    void submission.payForLink();
  });
  useOnBack(navigation, () => {
    if (isPaymentLink) dropLink();
  });
  // What stands must not be booked a second time by whoever comes back to the steps.
  useOnChange([isDone], () => allowSwipeBack(navigation, !isDone));

  const once = useOneAtATime();
  const saveAndContinue = () =>
    once(async () => {
      const isValid = relationship.validate();
      if (isPaymentLink || submission.isBooked()) {
        if (isValid) await submission.payForLink();
      } else if ((await slotCheck.mayGoOn()) && isValid) {
        await submission.submit();
      }
    });

  return (
    <Page
      title="Confirm Booking"
      step={3}
      goBack={navigation.goBack}
      overlays={
        <>
          {slotCheck.dialogs}
          {submission.result && (
            <ResultNotice
              result={submission.result}
              onEnd={submission.navigationTo}
              onBack={submission.hideResult}
              onRetry={() => {
                submission.hideResult();
                void saveAndContinue();
              }}
            />
          )}
        </>
      }
    >
      <Panel style={styles.form}>
        <Heading text="Confirm the Booking" />
        <Text>Is this for you or someone else?</Text>
        <View style={styles.forWhom}>
          <RadioGroup
            options={forWhom}
            flexDirection="row"
            padding={10}
            isDisabled={isOnlineLink}
            selectedIndex={isSelf ? 0 : 1}
            setSelectedIndex={isSelf ? relationship.chooseSomeoneElse : relationship.chooseSelf}
          />
        </View>
        {!isSelf && <RelationshipField relationship={relationship} />}
        {hasCaregiver(form) && <CaregiverSection relationship={relationship} />}
        <View style={styles.terms}>
          <Checkbox
            text="I Agree to Noverra"
            value={form.is_accept_terms}
            onToggle={(is_accept_terms) => change({ is_accept_terms })}
          />
          <Pressable
            accessibilityRole="link"
            accessibilityLabel="Terms & Conditions"
            hitSlop={{ top: 12, bottom: 12 }}
            onPress={() => openRoute(navigation, 'CommonWebView')}
          >
            <Text variant="strong" style={styles.link}>
              {' Terms & Conditions'}
            </Text>
          </Pressable>
        </View>
        <ErrorLine text={errors.is_accept_terms ?? errors.is_accept_non_self_terms} />
        <View style={styles.note}>
          <Icon name="information-outline" size={18} />
          <Text variant="card" style={styles.noteText}>
            Doctor can ask a patient for an in-patient visit if required
          </Text>
        </View>
        <Button title="Save & Continue" onPress={saveAndContinue} />
      </Panel>
    </Page>
  );
}

const styles = StyleSheet.create({
  form: { gap: 8 },
  forWhom: { width: 232 },
  terms: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginTop: 8 },
  link: { color: palette.navyTwo },
  note: {
    flexDirection: 'row',
    gap: 8,
    marginVertical: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  noteText: { flex: 1 },
});
