/*
 * Shows a registration form whose texts and error messages sit in two state objects with the same
 * keys. Each edit passes one gate that can refuse the text, and the button checks the whole form
 * before a request goes out with the route's parameters added. A good reply hands the new user to
 * the onboarding login, while anything else takes the spinner down and shows a message shortly
 * after. The specialization options load by themselves through a hook, apart from the form's own
 * state.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { isOk } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { getDoctorCategories, saveNewDoctorDetails } from '@/services/accounts';
import type { ReplyOf } from '@/services/request';
import { enterAsOnboardingDoctor } from './loginSession';
import {
  EDUCATION_QUALIFICATION,
  emptyOnboardingForm,
  isTaken,
  type OnboardingField,
  registration,
  validateAllFields,
} from './onboardingForm';
import { ListField } from './parts/ListField';

/**
 * Time between telling the spinner's modal to close and showing the snack bar, so that the fade
 * has time to run first.
 */
const MESSAGE_DELAY_MS = 500;

/** Registers a new doctor, whose number has just been proved and whose password is chosen. */
export function DoctorOnboardingForm({
  navigation,
  route,
}: ScreenProps<'DoctorOnboardingFormScreen'>) {
  // These parameters go into the request through registration() and fill the read-only phone
  // field; no input here changes them.
  const proof = route.params;
  const [form, setForm] = useState(emptyOnboardingForm);
  // Starts from the same blank object as the form, since an empty string stands for "no error"
  // here.
  const [errors, setErrors] = useState(emptyOnboardingForm);
  const [isLoading, setIsLoading] = useState(false);
  // Closing the spinner with the back button sets only this flag. The request goes on and
  // isLoading stays true, so a second press of the button still sends nothing.
  const [isSpinnerHidden, setIsSpinnerHidden] = useState(false);
  const SPECIALIZATIONS = useSpecializations();

  function _updateMasterState(field: OnboardingField, text: string) {
    // A refused text changes neither the value nor its error, so the controlled input keeps
    // showing what it had.
    if (!isTaken(field, text)) return;
    // Both setters build on the latest state, so two edits in quick succession can't undo one
    // another.
    setForm((now) => ({ ...now, [field]: text }));
    setErrors((now) => ({ ...now, [field]: '' }));
  }

  async function hitSaveNiewDoctorDetailsApi() {
    // An earlier attempt may have left the spinner dismissed; without this reset the next one
    // would run with nothing on the screen.
    setIsSpinnerHidden(false);
    setIsLoading(true);
    try {
      const reply = await saveNewDoctorDetails(registration(form, proof));
      // The spinner stays until the home takes the form's place.
      if (isOk(reply)) {
        // The await matters: a rejection while entering is then caught below and ends the loading
        // state. Returning the bare promise would let it slip past the catch and leave the spinner
        // up.
        return await enterAsOnboardingDoctor({ navigation }, reply.user);
      }
      // A reply that isn't ok takes the same way out as a thrown failure, with the reply's own
      // message if it has one.
      fail(reply.message);
    } catch (failure) {
      fail(textOf(failure));
    }
  }

  function fail(message: string | undefined) {
    setIsLoading(false);
    // With || an empty message gets the general text too, not just an undefined one.
    setTimeout(() => showSnackBar(message || 'Something went wrong'), MESSAGE_DELAY_MS);
  }

  function register() {
    Keyboard.dismiss();
    const found = validateAllFields(form);
    // Replaces the whole set, so messages of fields that have since been put right disappear as
    // well.
    setErrors(found);
    // One non-empty message is enough to stop: an error for email alone blocks the request, while
    // a set of empty strings lets it through. The isLoading test keeps a second press from
    // registering twice.
    if (isLoading || Object.values(found).some(Boolean)) return;
    void hitSaveNiewDoctorDetailsApi();
  }

  // Builds the props that the editable text inputs share. The lists and the phone number are wired
  // by hand, because they take other props.
  const field = (attrName: OnboardingField, title: string) => ({
    attrName,
    title,
    value: form[attrName],
    // The field name comes from the closure, so the name that the input passes back is ignored.
    updateMasterState: (_: string, text: string) => _updateMasterState(attrName, text),
    error: errors[attrName],
    isRequired: true,
    noAutoFocus: true,
    titleActiveColor: palette.brownishGrey,
  });

  return (
    <View style={styles.screen}>
      <UniversalNavigationHeader
        title="Doctor Onboarding Form"
        goBack={() => navigation.goBack()}
      />
      <Screen variant="scroll">
        <Card style={styles.card}>
          <Text variant="header" accessibilityRole="header">
            Personal Details
          </Text>
          <FloatingTitleTextInputField {...field('firstName', 'First Name')} />
          <FloatingTitleTextInputField {...field('lastName', 'Last Name')} />
          <ListField
            title="Educational Qualification"
            options={EDUCATION_QUALIFICATION}
            value={form.educationQuality}
            error={errors.educationQuality}
            onChoose={(option) => _updateMasterState('educationQuality', option)}
          />
          <ListField
            title="Specialization"
            {...SPECIALIZATIONS}
            value={form.specialization}
            error={errors.specialization}
            onChoose={(option) => _updateMasterState('specialization', option)}
          />
          <FloatingTitleTextInputField
            {...field('email', 'Email')}
            keyboardType="email-address"
            otherTextInputProps={{ autoCapitalize: 'none', autoComplete: 'email' }}
          />
          <View style={styles.phone}>
            <View style={styles.country}>
              <Text style={styles.code}>+91</Text>
            </View>
            <View style={styles.number}>
              <FloatingTitleTextInputField
                attrName="phoneNumber"
                title="Phone Number"
                value={proof.phoneNumber ?? ''}
                updateMasterState={() => {}}
                isEditable={false}
                noAutoFocus
                titleActiveColor={palette.brownishGrey}
              />
            </View>
          </View>
          <FloatingTitleTextInputField
            {...field('zipcode', 'Zipcode')}
            keyboardType="number-pad"
            maxLength={6}
          />
          <Button title="Register Now" style={styles.button} onPress={register} />
        </Card>
      </Screen>
      <SystemModal
        accessibilityLabel="Please wait"
        visible={isLoading && !isSpinnerHidden}
        animationType="fade"
        onRequestClose={() => setIsSpinnerHidden(true)}
      >
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
        </View>
      </SystemModal>
    </View>
  );
}

/**
 * Only a rejection that is itself a string reaches the user. An Error object gives undefined, and
 * the callers then fall back to their general text.
 */
const textOf = (failure: unknown) => (typeof failure === 'string' ? failure : undefined);

/** The list is asked for again when it is opened and hasn't come. */
function useSpecializations() {
  const [names, setNames] = useState<string[]>([]);
  const [isAsking, setIsAsking] = useState(false);

  async function hitGetSpecializationApi() {
    setIsAsking(true);
    // The catch turns a rejection into an object shaped like a reply with only a message, so both
    // kinds of outcome go through the one check below. Partial makes that shape fit.
    const reply: Partial<ReplyOf<typeof getDoctorCategories>> = await getDoctorCategories().catch(
      (failure) => ({
        message: textOf(failure),
      }),
    );
    setIsAsking(false);
    if (isOk(reply)) {
      // A reply without categories leaves the list empty, which lets the next opening ask again.
      setNames((reply.categories ?? []).map((each) => each.display_name));
    } else {
      showSnackBar(reply.message || 'Something went wrong');
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the form opens
  useEffect(() => void hitGetSpecializationApi(), []);

  // Spread straight into ListField, so these keys have to match its prop names.
  return {
    options: names,
    isLoading: isAsking,
    onOpen: () => {
      // Opening the list while the first request is still running sends no second one, and once
      // names are there it sends none at all.
      if (names.length === 0 && !isAsking) void hitGetSpecializationApi();
    },
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  card: {
    width: '92%',
    maxWidth: 640,
    alignSelf: 'center',
    gap: 12,
    marginVertical: 16,
    paddingVertical: 16,
  },
  phone: { flexDirection: 'row', gap: 8 },
  country: {
    width: 60,
    height: 56,
    marginVertical: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.warmGrey9,
  },
  code: { fontSize: 16 },
  number: { flex: 1 },
  button: { marginTop: 8, marginBottom: 8 },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
