/*
 * Finishes a new health ID in two stages on one page: a mobile number is confirmed by a one-time
 * code, then an address is chosen. `useLinking` holds the state and makes the requests, and the
 * parts below receive that one object and call its handlers. The stage follows from `verified`,
 * which is empty at first and later carries the account whose number is shown. The success view
 * comes last, once the hook offers the card.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Radio } from '@/components/form/Radio';
import { TextInputWithLeftRightView } from '@/components/form/TextInputWithLeftRightView';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { countryFlagCodeView } from '@/components/views/countryFlagCodeView';
import type { ScreenProps } from '@/core/navigation/navigate';
import { typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { ABHADownloadSuccess } from './healthId/ABHADownloadSuccess';
import { OtpTimerResendView } from './healthId/codeInputs';
import { Page } from './healthId/Page';
import { SuccessMark } from './healthId/SuccessMark';
import { type Linking, useLinking } from './healthId/useLinking';

/** Gives a new health ID its mobile number and its address. */
export function LinkMobileABHAScreen({ navigation, route }: ScreenProps<'LinkMobileABHAScreen'>) {
  // A missing `txnId` is passed on as empty text, but `abhaData` itself must be in the parameters,
  // or this read throws.
  const linking = useLinking(navigation, route.params.abhaData.txnId ?? '');
  const { verified, card } = linking;
  // The footer button keeps one handler through both stages, so only its title changes here. The
  // number shown is that of the first account; if `accounts` is missing or empty, the line is
  // blank and nothing throws.
  return (
    <Page
      goBack={linking.goBack}
      footer={
        <Button
          title={verified ? 'Continue' : 'Verify Mobile Number'}
          disabled={!linking.mayGoOn}
          onPress={linking.verifyContinueBttnPress}
        />
      }
    >
      <Card style={styles.card}>
        <SuccessMark size={80} />
        <Text variant="header" accessibilityRole="header" style={styles.heading}>
          {verified ? 'Your Aadhaar ABHA Number Is Created' : 'Your Aadhaar Number is Verified'}
        </Text>
        <Text style={[styles.centred, styles.lesser]}>
          {verified ? 'Your ABHA Number is' : 'Link your Mobile Number with this ABHA'}
        </Text>
        {verified ? (
          <Text variant="figure" selectable style={styles.centred}>
            {verified.accounts?.[0]?.ABHANumber}
          </Text>
        ) : (
          <MobileStep linking={linking} />
        )}
      </Card>
      {verified && <AddressStep linking={linking} />}
      {card.isOffered && <ABHADownloadSuccess navigation={navigation} {...card} />}
    </Page>
  );
}

/**
 * The phone field stays in place when the code field appears beneath it, so the number can still
 * be seen. `typedNumber` is given the current number along with the handler, so it is called anew
 * on each render.
 */
const MobileStep = ({ linking }: { linking: Linking }) => (
  <View style={styles.fields}>
    <TextInputWithLeftRightView
      value={linking.mobile}
      onChangeText={typedNumber(linking.mobile, linking.typeMobile)}
      leftView={countryFlagCodeView}
      placeholder="Enter Phone Number"
      textInputProps={{ autoFocus: true, keyboardType: 'number-pad' }}
      showError={linking.isMobileWrong}
      errorText="Please Enter Valid Mobile Number"
    />
    {linking.isOtpSent && (
      <OtpTimerResendView
        otpError={linking.otpError}
        onChangeInputText={linking.typeOtp}
        resendOTP={linking.resend}
      />
    )}
  </View>
);

/**
 * No address field is drawn until one of the answers is picked. Both answers then use the same
 * field and the same `address`, but an error means different things: after "No" the wished address
 * is not available, after "Yes" the existing one is invalid. Suggestions are drawn only after
 * "No".
 */
function AddressStep({ linking }: { linking: Linking }) {
  const { choice, address, handlePressAbhaAddress } = linking;
  // With `keyboardShouldPersistTaps` set to "handled", a tap on a suggestion picks it even while
  // the keyboard is up; by default the first tap would only close the keyboard.
  return (
    <Card style={styles.card}>
      <Text variant="secondary">Do you have Existing Abha Address?</Text>
      <View accessibilityRole="radiogroup" style={styles.choices}>
        {(['Yes', 'No'] as const).map((answer) => (
          <Radio
            key={answer}
            label={answer}
            checked={choice === answer}
            setChecked={() => linking.handleSelection(answer)}
          />
        ))}
      </View>
      {choice && (
        <View style={styles.address}>
          <Text variant="secondary">Enter Your ABHA Address</Text>
          <TextInputWithLeftRightView
            value={address}
            onChangeText={handlePressAbhaAddress}
            placeholder="ABHA Address"
            rightView={() => <Text variant="strong">@abdm</Text>}
            textInputProps={{ autoCapitalize: 'none', autoCorrect: false }}
            showError={linking.isAddressWrong}
            errorText={
              choice === 'No' ? 'Entered Abha address is not available' : 'Invalid Abha address'
            }
          />
        </View>
      )}
      {choice === 'No' && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.chips}
        >
          {linking.suggestions.map((suggestion) => {
            // Typing and tapping go through the same handler, so a suggestion is also marked when
            // its exact text is typed: "abc.12" marks "abc.12", but "Abc.12" doesn't.
            const isChosen = suggestion === address;
            return (
              <Pressable
                key={suggestion}
                accessibilityRole="radio"
                accessibilityLabel={suggestion}
                aria-checked={isChosen}
                hitSlop={6}
                style={[styles.chip, isChosen && styles.chosen]}
                onPress={() => handlePressAbhaAddress(suggestion)}
              >
                {isChosen && <Icon name="check-bold" size={14} />}
                <Text variant={isChosen ? 'strong' : 'default'}>{suggestion}</Text>
              </Pressable>
            );
          })}
        </ScrollView>
      )}
    </Card>
  );
}

/**
 * A chip is 32 high and its `hitSlop` adds 6 above and below, which makes 44 to touch. The
 * vertical padding of 6 in `chips` keeps that extra area inside the scroll view, so the two values
 * belong together.
 */
const styles = StyleSheet.create({
  card: { gap: 4, paddingTop: 16, paddingBottom: 16 },
  heading: { marginTop: 8, textAlign: 'center' },
  centred: { textAlign: 'center' },
  lesser: { color: palette.brownishGrey },
  fields: { gap: 16 },
  choices: { flexDirection: 'row', gap: 32, marginTop: 8 },
  address: { marginTop: 16 },
  chips: { gap: 8, paddingVertical: 6 },
  chip: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.inactiveFilterBorder,
    backgroundColor: palette.inactiveFilter,
  },
  chosen: { borderColor: palette.primary, backgroundColor: palette.primary },
});
