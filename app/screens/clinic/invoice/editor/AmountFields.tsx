/*
 * Shows the fee, discount and refund of a draft that the caller owns. Each keystroke goes to
 * change as a function of the newest draft, and text that is refused leaves the draft's old text,
 * so the field falls back to it. Leaving the fee or the discount computes the amounts again.
 */
import { DashedLine } from '@/components/DashedLine';
import { DiscountField } from '@/components/form/DiscountField';
import { FieldWithLeftText } from '@/components/form/FieldWithLeftText';
import { Headed } from '../../booking/parts';
import { type Draft, recomputed, withDiscount, withFee, withRefund } from './draft';

interface Props {
  draft: Draft;
  /**
   * Takes an update function and not a draft, so quick changes build on each other instead of on
   * the last rendered draft.
   */
  change: (update: (draft: Draft) => Draft) => void;
  editable: boolean;
}

export function AmountFields({ draft, change, editable }: Props) {
  // The refund has no blur handler: recomputing would judge the last accepted refund and wipe the
  // message about the refused one.
  return (
    <>
      <Headed heading="Fee">
        <FieldWithLeftText
          accessibilityLabel="Fee"
          heading="₹"
          placeholder="Enter Fee"
          value={draft.fee}
          error={draft.feeError}
          editable={editable}
          onChangeText={(text) => change((now) => withFee(now, text))}
          handleOnBlur={() => editable && change(recomputed)}
        />
      </Headed>
      <Headed heading="Discount (Optional)">
        <DiscountField
          value={draft.discount}
          error={draft.discountError}
          editable={editable}
          onChangeText={(text) => change((now) => withDiscount(now, text))}
          // A chip has been worked in as a change, and its refusal has to stay in sight.
          handleOnBlur={(chip) => editable && chip === undefined && change(recomputed)}
        />
      </Headed>
      <Headed heading="Refund">
        <FieldWithLeftText
          accessibilityLabel="Refund"
          heading="Refund ₹"
          placeholder="Enter Refund"
          value={draft.refund || '0'}
          error={draft.refundError}
          editable={editable}
          onChangeText={(text) => change((now) => withRefund(now, text))}
        />
      </Headed>
      <DashedLine />
    </>
  );
}
