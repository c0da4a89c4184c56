/*
 * Asks for a phone number and leaves the decision about the next step to useLoginNumber. The same
 * screen serves patients, doctors, and doctors opening an account, with the route and one local
 * flag choosing the wording. An expired link, an unknown number and used-up attempts each get a
 * popup over the page, driven by the two hooks.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { AlertModal } from '@/components/modals/AlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { resetInstantConsultProperties } from '@/core/links/consultationLink';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useBusEvent } from '@/core/store/hooks';
import { PHONE_DIGITS } from '@/core/text';
import { LinkExpiredAlert } from './parts/LinkExpiredAlert';
import { Notice } from './parts/Notice';
import { OlderPage } from './parts/OlderPage';
import { OrSeparator } from './parts/OrSeparator';
import { useInstantLink } from './useInstantLink';
import { useLoginNumber } from './useLoginNumber';

/** The first step of the older way in: the number decides what comes next. */
export function LoginNumber(props: ScreenProps<'LoginNumber'>) {
  const { navigation, route } = props;
  // Any other screenType, or a route without parameters, gives the patient's version.
  const isDoctor = route.params?.screenType === 'doctor';
  // Registration is a state of this screen and not a route, so going back has to undo it by hand.
  const [createAnAccount, setCreateAnAccount] = useState(false);
  // The flag is true only in the patient's version.
  const link = useInstantLink(!isDoctor);
  const login = useLoginNumber(props, isDoctor, createAnAccount);
  // Lets another screen empty the number through the event bus, without holding a reference to
  // this one.
  useBusEvent('clearoutField', () => login.setPhone(''));

  function goBack() {
    // The first step back leaves registration and stays on this screen; only from the plain login
    // does it leave the screen.
    if (createAnAccount) setCreateAnAccount(false);
    else navigation.goBack();
    // Runs in both cases, so instant consultation data is reset even when the screen stays.
    resetInstantConsultProperties();
  }

  return (
    <>
      <OlderPage
        {...wording(isDoctor, createAnAccount)}
        goBack={goBack}
        isLoading={login.isLoading || link.isAsking}
      >
        <MobileNumberTF
          value={login.phone}
          valueChanged={login.setPhone}
          hint="Enter Phone Number"
          error={login.validPhoneError ? 'Please enter valid phone number' : ''}
        />
        <Button
          title="Continue"
          disabled={login.phone.length !== PHONE_DIGITS}
          style={styles.button}
          onPress={login.continueBttnPressed}
        />
        {isDoctor && !createAnAccount && (
          <OrSeparator link="Create an Account" onPress={() => setCreateAnAccount(true)} />
        )}
      </OlderPage>
      <SystemModal visible={link.isExpired} animationType="none">
        <AlertModal
          isNotCancellable
          accessibilityLabel="Link Expired"
          child={<LinkExpiredAlert okayBttnPressed={link.close} />}
        />
      </SystemModal>
      <Notice
        isShown={login.isUnknown}
        title="No Virtual Clinic Found!"
        text="You are not registered on Noverra. Kindly create a new Doctor's account by clicking on Register Now"
        button="Register now"
        onPress={login.registerNow}
        cancel="Cancel"
        onCancel={login.startAgain}
        onBack={login.closeUnknown}
      />
      <Notice
        isShown={login.errPopup}
        title="Something Went Wrong"
        text="You have exhausted your attempts, kindly login again"
        button="Okay"
        onPress={login.startAgain}
      />
    </>
  );
}

function wording(isDoctor: boolean, isNew: boolean) {
  // Has to come first: the link to registration is shown only to doctors, so isDoctor is true here
  // as well. With both flags true the title is "Register"; with isDoctor alone it is "Doctor
  // Login".
  if (isNew) {
    return {
      title: 'Register',
      heading: 'Create an Account',
      text: 'Register to Virtual Clinic',
    };
  }
  return isDoctor
    ? { title: 'Doctor Login', heading: 'Hello, Doctor', text: 'Login to Virtual Clinic' }
    : { title: 'Patient Login', heading: 'Welcome', text: 'Login to your account' };
}

const styles = StyleSheet.create({ button: { marginTop: 20 } });
