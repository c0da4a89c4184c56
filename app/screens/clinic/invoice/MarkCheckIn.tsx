/*
 * Shows the bill of one visit and raises its invoice. The invoice held by load is the shared
 * state: the procedure editor, the payment rows and submitInvoice are all handed load.change to
 * write to it. A result from submitInvoice is kept in raised, which opens the closing dialog. Its
 * okay refreshes the appointments and goes back.
 */
import { useRef, useState } from 'react';
import { Keyboard, type ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { rupees } from '@/core/money';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { useLoader } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { StepCard } from '../booking/parts';
import { whiteHeader } from '../booking/StepPage';
import { amountsOf } from './amounts';
import { BillBody } from './parts/BillBody';
import { InvoiceSummary } from './parts/InvoiceSummary';
import { PatientDetails } from './parts/PatientDetails';
import { PaymentRows } from './parts/PaymentRows';
import { ProcedureLines } from './parts/ProcedureLines';
import { RaisedDialog } from './parts/RaisedDialog';
import { canSubmit, showsPayments } from './payments';
import type { Invoice, RaisedInvoice } from './records';
import { loadInvoice, submitInvoice } from './requests';
import { useProcedureEditor } from './useProcedureEditor';

const TITLE = 'Raise Invoice';

/** The bill of a visit: its procedures, what was paid, and the button that raises the invoice. */
export function MarkCheckIn(props: ScreenProps<'MarkCheckInScreen'>) {
  const { navigation, route } = props;
  const { appointmentId, orderId, editReciept } = route.params;
  const load = useLoaded(
    [appointmentId, orderId, editReciept],
    (need) => loadInvoice(route.params, need),
    {
      loader: 'busy',
      // The snack bar needs a reply. A load that fails without one is left to Loaded, which has a
      // title for failures.
      onFailed: ({ reply, message }) => reply && showSnackBar(message, palette.lightRed),
    },
  );
  const editor = useProcedureEditor(props, load.change);
  // Handed to BillBody for its scroll view, so that a payment row that is added at the bottom can
  // be scrolled into sight.
  const scroll = useRef<ScrollView>(null);
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  // Undefined until submitInvoice has given a result. From then on submit does nothing and the
  // dialog is shown.
  const [raised, setRaised] = useState<RaisedInvoice>();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const once = useOneAtATime();
  useLoader('busy', isSubmitting);

  const submit = (invoice: Invoice) =>
    once(async () => {
      // An invoice that has been raised from this screen is not sent again, even if the button is
      // pressed behind the dialog.
      if (raised) return;
      Keyboard.dismiss();
      setIsSubmitting(true);
      // Without a result raised stays undefined: no dialog opens, and the next press submits the
      // invoice as it stands by then.
      setRaised(await submitInvoice(invoice, route.params, load.change));
      setIsSubmitting(false);
    });

  const finish = () => {
    // A second press on okay while the screen is being left would otherwise go back once more, and
    // close the screen beneath it too.
    if (!navigation.isFocused()) return;
    refreshAppointments('', false, true);
    navigation.goBack();
  };

  // The total is the fees less discounts and refunds, whatever has been paid: a fee of 600 with a
  // discount of 100 shows 500, also after 500 was taken.
  const bar = (invoice: Invoice) => (
    <>
      <Text variant="secondary" style={styles.total}>
        Total Fee: {rupees(amountsOf(invoice).totalFee, '')}
      </Text>
      <Button
        title="Submit"
        disabled={!canSubmit(invoice)}
        style={styles.submit}
        onPress={() => submit(invoice)}
      />
    </>
  );

  // The submit bar is left out while the info dialog is open. RaisedDialog reads load.data.header,
  // so it has to wait for the face to be ready even when raised is set.
  return (
    <Screen>
      <NavigationHeader
        title={TITLE}
        hideCounter
        goBack={navigation.goBack}
        info={() => setIsInfoOpen(true)}
        style={whiteHeader}
      />
      <Loaded load={load} loading={null} failedTitle="The invoice could not be loaded">
        {(invoice) => (
          <BillBody
            scrollRef={scroll}
            lead="Review and confirm billing information for your patient."
            bar={!isInfoOpen && bar(invoice)}
          >
            <PatientDetails header={invoice.header} />
            <StepCard>
              <ProcedureLines
                rows={invoice.rows}
                onOpen={(index) => editor.edit(invoice, index)}
                onAdd={editor.add}
              />
              <InvoiceSummary invoice={invoice} />
              {showsPayments(invoice) && (
                <PaymentRows
                  invoice={invoice}
                  change={load.change}
                  onGrown={() => scroll.current?.scrollToEnd()}
                />
              )}
            </StepCard>
          </BillBody>
        )}
      </Loaded>
      {isInfoOpen && (
        <DynamicCrossModal
          hideNotch
          onClose={setIsInfoOpen}
          onRequestClose={() => setIsInfoOpen(false)}
        >
          <Text variant="title" accessibilityRole="header" text={TITLE} />
          <Text style={styles.info}>
            Confirm the details and click the submit option to raise an invoice. This will appear on
            dashboard and transactions.
          </Text>
        </DynamicCrossModal>
      )}
      {raised && load.face === 'ready' && (
        <RaisedDialog header={load.data.header} raised={raised} onOkay={finish} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  total: { flex: 1, textTransform: 'uppercase' },
  submit: { minWidth: 136 },
  info: { marginTop: 12 },
});
