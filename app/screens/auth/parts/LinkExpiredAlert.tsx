/*
 * Shows that a consultation link has expired, in a long form for patients and a short one for
 * doctors, and leaves closing to the caller's callback.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { typography } from '@/core/theme';
import { FailedLoginPicture } from './FailedLoginPicture';

interface Props {
  isDoctor?: boolean;
  okayBttnPressed: () => void;
}

/** What a dialog says when the link of an instant consultation is too old. */
export function LinkExpiredAlert({ isDoctor, okayBttnPressed }: Props) {
  // Read at the first render and then kept: a later change of isDoctor doesn't alter the wording
  // while the dialog stays mounted. A missing isDoctor counts as false, so the patient's text,
  // with its advice to ask for a new link, is the default.
  const [isForDoctor] = useState(Boolean(isDoctor));
  return (
    <View style={styles.column}>
      <FailedLoginPicture />
      <Text accessibilityRole="header" style={styles.title}>
        {isForDoctor ? 'Consultation link expired' : 'Link Expired'}
      </Text>
      {!isForDoctor && (
        <Text style={styles.text}>
          The consultation link has expired. Please connect with doctor to request a new link.
        </Text>
      )}
      <Button title="Okay" style={styles.button} onPress={okayBttnPressed} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingHorizontal: 15 },
  title: { marginTop: 15, fontFamily: typography.secondary, fontSize: 20, textAlign: 'center' },
  text: { marginTop: 12, textAlign: 'center' },
  button: { width: '100%', marginTop: 30 },
});
