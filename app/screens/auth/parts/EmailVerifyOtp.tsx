import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Button } from '@/components/Button';
import { CODE_DIGITS } from '@/components/form/typedCode';
import { emailVerifyOTP } from '@/services/accounts';
import { codeOf } from '../request';
import { wrongCodeText } from '../wrongCodeText';
import { Notice } from './Notice';

interface Props {
  code: string;
  attemptsLeft: number;
  login_email: string;
  patient_id: string;
  clearCode: () => void;
  takeAttempt: () => void;
  setIsLoading: (isLoading: boolean) => void;
  openHome: () => void;
  backToEmail: () => void;
}

/** Sends the code of an e-mail address, and says how many attempts a wrong one leaves. */
export function EmailVerifyOtp(props: Props) {
  const { code, attemptsLeft, login_email, patient_id, clearCode, setIsLoading } = props;
  const [wrongVisible, setWrongVisible] = useState(false);
  const isOver = attemptsLeft === 0;

  async function submit() {
    props.takeAttempt();
    Keyboard.dismiss();
    setIsLoading(true);
    const reply = await emailVerifyOTP({
      email_verification_code: code,
      login_email,
      patient_id,
    }).catch(() => null);
    setIsLoading(false);
    if (!reply) return;
    if (codeOf(reply) === 200) props.openHome();
    else setWrongVisible(true);
  }

  return (
    <>
      <Button title="Submit OTP" disabled={code.length < CODE_DIGITS || isOver} onPress={submit} />
      <Notice
        isShown={wrongVisible}
        title="Login Failed!"
        text={wrongCodeText(attemptsLeft)}
        button={isOver ? 'Back to email' : 'Try Again'}
        onPress={() => {
          setWrongVisible(false);
          clearCode();
          if (isOver) props.backToEmail();
        }}
        onBack={() => setWrongVisible(false)}
      />
    </>
  );
}
