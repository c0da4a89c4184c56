/*
 * Takes a patient through two steps, first the Aadhaar number and then the one-time code sent to
 * the linked phone. What was typed, the errors, the consent and the requests all belong to
 * `useEnrolment`; the screen reads its state and passes events back. `isOtpStep` alone decides
 * which texts and which input are drawn. When the hook offers the finished card, the success view
 * is added to the same page.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Checkbox } from '@/components/form/Checkbox';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { palette, typography } from '@/core/theme';
import { openUrl } from '@/platform/links';
import { env } from '@/services/settings';
import { ABHADownloadSuccess } from './healthId/ABHADownloadSuccess';
import { AadharCardInput, OtpTimerResendView } from './healthId/codeInputs';
import { Page } from './healthId/Page';
import { useEnrolment } from './healthId/useEnrolment';

/** A national health ID, made from an Aadhaar number. */
export function CreateABHAScreen({ navigation }: ScreenProps<'CreateABHAScreen'>) {
  const enrolment = useEnrolment(navigation);
  const { isOtpStep, card } = enrolment;
  // On a phone the `false` that this puts in a style list is ignored, so "Learn More" falls below
  // the consent instead of beside it.
  const { isTablet } = useWindowSize();

  // One checkbox and one button serve both steps with different words. Both steps also share the
  // same handlers, so it is the hook that has to tell a request for a code from the sending of
  // one.
  const footer = (
    <>
      <View style={isTablet && styles.oneLine}>
        <Checkbox
          multiline
          value={enrolment.isAgreed}
          onToggle={enrolment.agree}
          text={
            isOtpStep
              ? 'Link my health data from Noverra with my ABHA automatically.'
              : 'I agree to give the necessary permission to Noverra to set up my ABHA ID'
          }
        />
        {!isOtpStep && (
          <Button
            variant="link"
            title="Learn More"
            // Not over the consent above it.
            hitSlop={{ top: 2, right: 12, bottom: 12, left: 12 }}
            style={isTablet ? undefined : styles.learnMore}
            textStyle={styles.link}
            onPress={() => openRoute(navigation, 'CreateABHAInfoScreen')}
          />
        )}
      </View>
      <Button
        title={isOtpStep ? 'Submit OTP' : 'Create ABHA'}
        disabled={!enrolment.mayGoOn}
        onPress={enrolment.onPressCreateABHA}
      />
    </>
  );

  // Going back is the hook's to decide, not plain navigation, because the two steps share one
  // route. The two inputs replace each other, so whatever an input keeps for itself is lost when
  // the step changes; what must last belongs in the hook.
  return (
    <Page goBack={enrolment.goBack} footer={footer}>
      <Card style={styles.card}>
        <Text variant="title" accessibilityRole="header">
          ABHA
          <Text variant="title" style={styles.regular}>
            {' (Health ID) Card'}
          </Text>
        </Text>
        <Text style={styles.lesser}>
          {isOtpStep
            ? 'We just sent you OTP on your mobile \nnumber which is linked to your Aadhaar card.'
            : 'In coordination with NHA, Govt. of India, \nNoverra securely provides facility \nto create ABHA No.'}
        </Text>
        <Text variant="secondary" style={styles.label}>
          {isOtpStep ? `Aadhaar Mobile Number ${enrolment.mobile}` : 'Enter Your Aadhaar Number'}
        </Text>
        {isOtpStep ? (
          <OtpTimerResendView
            otpError={enrolment.otpError}
            onChangeInputText={enrolment.typeOtp}
            resendOTP={enrolment.resend}
          />
        ) : (
          <AadharCardInput
            error={enrolment.aadhaarError}
            onChangeInputText={enrolment.typeAadhaar}
          />
        )}
      </Card>
      {!isOtpStep && <AuthorityNote />}
      {card.isOffered && <ABHADownloadSuccess navigation={navigation} {...card} />}
    </Page>
  );
}

/**
 * The link is text within text, so it wraps with its sentence. The blanks inside its quotes are
 * needed: JSX drops the line breaks around it, and the words would run together without them. If
 * the address can't be opened, the rejection is swallowed and the page stays as it was.
 */
const AuthorityNote = () => (
  <View style={styles.note}>
    <View style={styles.authority} aria-hidden>
      <Icon name="shield-plus-outline" size={32} />
      <Text variant="badge">NHA</Text>
    </View>
    <Text variant="caption" style={styles.wide}>
      You can create your ABHA number using Aadhaar instantaneously. Please ensure that Aadhaar is
      linked to a Mobile Number as an OTP authentication will follow. If you do not have a Mobile
      Number linked, visit the nearest
      <Text
        variant="action"
        accessibilityRole="link"
        style={styles.facility}
        onPress={() => openUrl(env.healthIdFacilities).catch(() => {})}
      >
        {' ABDM participating facility '}
      </Text>
      and seek assistance.
    </Text>
  </View>
);

/**
 * `wide` gives the note the room left beside the badge; without it the long text could run past
 * the edge of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 8, paddingTop: 16, paddingBottom: 20 },
  regular: { fontFamily: typography.primary },
  lesser: { color: palette.brownishGrey },
  label: { marginTop: 12 },
  oneLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  learnMore: { alignSelf: 'flex-start', marginTop: 2, marginLeft: 28 },
  link: { fontSize: 14, fontFamily: typography.secondary, color: palette.navyTwo },
  note: {
    flexDirection: 'row',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  authority: { alignItems: 'center' },
  wide: { flex: 1 },
  facility: { color: palette.navyTwo, textDecorationLine: 'underline' },
});
