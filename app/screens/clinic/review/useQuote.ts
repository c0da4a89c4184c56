import { useRef, useState } from 'react';
import { DISCOUNT_TOO_HIGH } from '@/components/form/DiscountField';
import { isWalkIn } from '@/components/slots/slotGrid';
import { twoDecimalRegex } from '@/core/constants';
import { ask, Newest } from '@/core/requests/ask';
import { applyInclinicDiscount } from '@/services/clinic';
import { currentBooking } from '../booking/state';
import type { ReviewParams } from '../params';
import type { InClinicConsultationDetails as Bill } from '../records';
import { amount, type Method, openingMethod, openingTerms, type Terms } from './bill';
import { type Booked, termsBody } from './requests';

/**
 * The terms of a bill and the amounts that the backend has worked out for them. Only the newest
 * request counts; when it fails, the terms go back to those of the amounts on show.
 */
export function useQuote(loaded: Bill, booked: Booked, params: ReviewParams) {
  const [opening] = useState(() =>
    openingTerms(loaded, openingMethod(params, isWalkIn(currentBooking().selectedSlot))),
  );
  const [bill, setBill] = useState(loaded);
  const [terms, setTerms] = useState(opening);
  const [isPartial, setIsPartial] = useState(opening.partial > 0);
  const [discountError, setDiscountError] = useState('');
  const [isAsking, setIsAsking] = useState(false);
  const [quotes] = useState(() => new Newest());
  const quoted = useRef(opening);

  const applyInclinicDiscountOrPartial = async (changes: Partial<Terms>) => {
    const wanted = { ...terms, ...changes };
    setTerms(wanted);
    const isTooHigh = amount(wanted.discount) > 100;
    setDiscountError(isTooHigh ? DISCOUNT_TOO_HIGH : '');
    if (isTooHigh) return;
    setIsAsking(true);
    const answer = await ask(
      (cancelToken) => applyInclinicDiscount({ ...termsBody(booked, wanted), cancelToken }),
      {
        newest: quotes,
        accept: ({ statusCode, data }) => Number(statusCode) === 200 && Boolean(data),
        fallback: 'The amounts could not be worked out',
      },
    );
    if (answer.overtaken) return;
    setIsAsking(false);
    if (answer.ok) {
      quoted.current = wanted;
      setBill((shown) => ({ ...shown, ...answer.reply.data }));
    } else {
      setTerms(quoted.current);
      setIsPartial(quoted.current.partial > 0);
    }
  };

  return {
    bill,
    terms,
    isPartial,
    discountError,
    /** The amounts on show are about to change. */
    isAsking,

    typeDiscount(discount: string) {
      if (!twoDecimalRegex.test(discount)) return;
      setTerms((shown) => ({ ...shown, discount }));
      setDiscountError('');
    },
    onDiscountBlur: (percentage?: number) =>
      applyInclinicDiscountOrPartial(percentage === undefined ? {} : { discount: `${percentage}` }),
    chooseMethod(method: Method) {
      if (method === terms.method) return;
      setIsPartial(false);
      void applyInclinicDiscountOrPartial({ method, partial: 0 });
    },
    togglePartial() {
      setIsPartial(!isPartial);
      if (terms.partial > 0) void applyInclinicDiscountOrPartial({ partial: 0 });
    },
    applyPartial: (partial: number) => applyInclinicDiscountOrPartial({ partial }),
  };
}

export type Quote = ReturnType<typeof useQuote>;
