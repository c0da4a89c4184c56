import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { DiscountField } from '@/components/form/DiscountField';
import { useEndOfTyping } from '@/components/form/useEndOfTyping';
import { Loaded } from '@/components/lists/Loaded';
import type { AppNavigation, ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { AlertLinkTimeExceed } from '@/screens/booking/AlertLinkTimeExceed';
import { StepCard } from '../booking/parts';
import { StepBody, StepPage } from '../booking/StepPage';
import type { ReviewParams } from '../params';
import type { InClinicConsultationDetails } from '../records';
import { isOnlineAppointment } from './bill';
import { FeeSummary } from './FeeSummary';
import { PaymentLink } from './PaymentLink';
import { PaymentMethod } from './PaymentMethod';
import { PaymentSummary } from './PaymentSummary';
import { type Booked, bookSameDay, getAppointmentDetails } from './requests';
import { useProceed } from './useProceed';
import { useQuote } from './useQuote';

/** The last step of a booking at the desk: the bill, and how it is paid. */
export function ReviewAndShare({ navigation, route: { params } }: ScreenProps<'ReviewAndShare'>) {
  const { appointment_id = '', orderId: order_id, fromPresentDayBooking } = params;
  // Kept, so that trying the bill again doesn't book again.
  const sameDay = useRef<Booked>(undefined);
  const load = useLoaded([appointment_id], async (need) => {
    if (fromPresentDayBooking) sameDay.current ??= await bookSameDay(need, params);
    const booked = sameDay.current ?? { appointment_id, order_id };
    return { booked, bill: await getAppointmentDetails(need, booked, params) };
  });
  const isUnbooked = fromPresentDayBooking && !sameDay.current;

  return (
    <StepPage
      title="Review & Share"
      stack={fromPresentDayBooking ? '2/2' : '3/3'}
      goBack={() => navigation.goBack()}
    >
      <Loaded
        load={load}
        failedTitle={isUnbooked ? 'The booking could not be made' : 'The bill could not be loaded'}
      >
        {(data) => <Review {...data} params={params} navigation={navigation} />}
      </Loaded>
    </StepPage>
  );
}

interface ReviewProps {
  bill: InClinicConsultationDetails;
  booked: Booked;
  params: ReviewParams;
  navigation: AppNavigation;
}

function Review({ bill, booked, params, navigation }: ReviewProps) {
  const quote = useQuote(bill, booked, params);
  const proceeding = useProceed(quote, booked, params, navigation);
  const [typedIn, setTypedIn] = useState<'discount' | 'mobile'>();
  const isOnline = quote.terms.method === 'online';
  const isTyping = typedIn === 'discount' || (typedIn === 'mobile' && isOnline);
  useEndOfTyping(isTyping);

  return (
    <>
      <StepBody button={isTyping ? null : proceeding.proceedButton}>
        <StepCard style={styles.card}>
          <PaymentSummary bill={bill} />
          <DiscountField
            value={quote.terms.discount}
            error={quote.discountError}
            onChangeText={quote.typeDiscount}
            handleOnFocus={() => setTypedIn('discount')}
            handleOnBlur={(percentage) => {
              setTypedIn(undefined);
              void quote.onDiscountBlur(percentage);
            }}
          />
          <PaymentMethod quote={quote} params={params} />
          {isOnline && (
            <PaymentLink
              proceeding={proceeding}
              takesCash={!isOnlineAppointment(params)}
              onFocus={(isFocused) => setTypedIn(isFocused ? 'mobile' : undefined)}
            />
          )}
          <FeeSummary quote={quote} params={params} />
        </StepCard>
      </StepBody>
      {proceeding.isTooLate && (
        <AlertLinkTimeExceed
          title="Booking Time Exceeded"
          containt="Appointment can be booked only 15 mins prior to the start time"
          onPressOkay={() => navigation.goBack()}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 20 } });
