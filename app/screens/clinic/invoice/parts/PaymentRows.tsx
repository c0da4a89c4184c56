/*
 * Lists the payments of an invoice for editing, followed by the refund if there is one. It holds
 * no copy of them: an edit is passed to change as a function from invoice to invoice, and the new
 * rows return as props. After the plus is pressed, it tells the owner once the longer list has
 * been laid out.
 */
import { Fragment, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { DashedLine } from '@/components/DashedLine';
import { Headed } from '../../booking/parts';
import {
  addPayment,
  amountError,
  changePayment,
  MAX_PAYMENTS,
  offeredMethods,
  refundRow,
  removePayment,
} from '../payments';
import type { Invoice } from '../records';
import { PaymentMethod } from './PaymentMethod';

interface Props {
  invoice: Invoice;
  /**
   * Takes a function and not a finished invoice, so that an edit builds on the state at the time
   * it is applied.
   */
  change: (update: (invoice: Invoice) => Invoice) => void;
  /** A row that the user asked for has been drawn. */
  onGrown: () => void;
}

export function PaymentRows({ invoice, change, onGrown }: Props) {
  const { payments } = invoice;
  // One list serves all rows, with the methods already in use marked as disabled.
  const methods = offeredMethods(invoice);
  // Worked out from the invoice and not one of its payments, so it is drawn after them, locked and
  // without buttons.
  const refund = refundRow(invoice);
  // A ref, since setting it must not cause a render.
  const isGrowing = useRef(false);
  const add = () => {
    Keyboard.dismiss();
    // Set before the change, so that the layout it leads to finds the mark.
    isGrowing.current = true;
    change(addPayment);
  };
  // Layout also changes for other reasons, such as an error text appearing or a row being deleted.
  // Only the first one after a press on the plus is reported.
  const onLayout = () => {
    if (isGrowing.current) onGrown();
    isGrowing.current = false;
  };

  return (
    <View style={styles.section} onLayout={onLayout}>
      <Headed heading="Payment method for amount to be paid">
        {payments.map((row, index) => {
          // Finds the row by its key, because its position can shift when another row is deleted
          // or stored payments are put in front.
          const set = (changes: Parameters<typeof changePayment>[2]) =>
            change((now) => changePayment(now, row.key, changes));
          return (
            <Fragment key={row.key}>
              {index > 0 && <Between />}
              <PaymentMethod
                accessibilityLabel={`Payment ${index + 1}`}
                paymentMethods={methods}
                paymentMethod={row.payment_method}
                transactionId={row.transaction_id}
                amount={row.amount}
                amountError={amountError(invoice, row)}
                isDisabled={row.isDisabled}
                showPlus={index === payments.length - 1 && payments.length < MAX_PAYMENTS}
                hideDelete={row.isDisabled || payments.length === 1}
                onChangePaymentMethod={(payment_method) => set({ payment_method })}
                onChangeTransactionId={(transaction_id) => set({ transaction_id })}
                onChangeAmount={(amount) => set({ amount })}
                onClickPlus={add}
                onDelete={() => {
                  Keyboard.dismiss();
                  // Can't be reached from a locked row or from the last one left, as the delete
                  // button is hidden for both.
                  change((now) => removePayment(now, row.key));
                }}
              />
            </Fragment>
          );
        })}
        {refund.amount !== 0 && (
          <>
            <Between />
            <PaymentMethod
              accessibilityLabel={refund.payment_method}
              paymentMethod={refund.payment_method}
              transactionId={refund.transaction_id ?? ''}
              amount={refund.amount}
              isDisabled
              hideDelete
              showPlaneInputField
            />
          </>
        )}
      </Headed>
    </View>
  );
}

const Between = () => (
  <View style={styles.between}>
    <DashedLine />
  </View>
);

const styles = StyleSheet.create({
  section: { marginTop: 8 },
  between: { paddingVertical: 6 },
});
