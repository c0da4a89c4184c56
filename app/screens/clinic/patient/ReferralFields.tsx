import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { holdsName } from '@/core/text';
import { palette } from '@/core/theme';
import { currentBooking } from '../booking/state';
import { Choice, FloatingList, formStyles, Input, ListRow, Row } from './formParts';
import type { BookingForm } from './useBookingForm';
import { needsReferralName } from './validation';

const LONGEST_NAME = 60;

/** Who sent the patient: a doctor of the clinic, or somebody who is named apart. */
export function ReferralFields({ form }: { form: BookingForm }) {
  const { patient, referrers, errors, change } = form;
  const { referred_by = '' } = patient;
  const [isTyping, setIsTyping] = useState(false);
  const all = referrers.face === 'ready' ? referrers.data : [];
  const offered = all.filter(({ label }) => holdsName(label, referred_by));
  const isNamed = needsReferralName(patient);
  const set = (text: string) => change({ referred_by: text, referred_name: '' }, { referral: '' });

  const leave = () => {
    setIsTyping(false);
    const left = currentBooking().patientDetails.referred_by;
    if (left && !all.some(({ label }) => label === left)) set('');
  };

  return (
    <>
      <Row>
        {referred_by !== '' && !isTyping ? (
          <Choice title="Referred By" value={referred_by} onPress={() => setIsTyping(true)} />
        ) : (
          <Input
            title="Referred By"
            capitals="words"
            hasIcon
            isFirst={isTyping}
            value={referred_by}
            handleOnFocus={() => {
              setIsTyping(true);
              if (referrers.face === 'failed') void referrers.reload();
            }}
            handleOnBlur={leave}
            onChange={set}
          />
        )}
        {referred_by !== '' && (
          <IconButton
            icon="close"
            label="Clear referred by"
            size={20}
            style={formStyles.icon}
            onPress={() => set('')}
          />
        )}
        {isTyping && (
          <FloatingList label="Referrers" typed={referred_by}>
            {offered.map(({ referId, label, specialization }, index) => (
              <ListRow
                key={referId}
                label={label}
                isLast={index === offered.length - 1}
                onPress={() => {
                  set(label);
                  setIsTyping(false);
                }}
              >
                <Text variant="input" text={label} />
                {specialization ? <Text variant="caption" text={specialization} /> : null}
              </ListRow>
            ))}
            {offered.length === 0 && <Text style={styles.none} text="No options" />}
          </FloatingList>
        )}
      </Row>
      <Row at={[form, 'referral']}>
        <Text
          variant="caption"
          style={[styles.caption, isNamed && styles.active]}
          text="Choose other Or Organization to enable referral name"
        />
        <Input
          title="Referral Name"
          maxLength={LONGEST_NAME}
          isEditable={isNamed}
          value={patient.referred_name}
          error={errors.referral}
          onChange={(referred_name) =>
            change({ referred_name }, referred_name ? { referral: '' } : {})
          }
        />
      </Row>
    </>
  );
}

const styles = StyleSheet.create({
  none: { padding: 16, color: palette.brownishGrey },
  caption: { marginBottom: 8 },
  active: { color: palette.black },
});
