/*
 * Both endpoints find the appointment the request is about and hand out its prescription, one for
 * editing and one for reading by the listed roles.
 */
import { type Operations, only, refuse } from '../operation';
import { savedPrescription } from '../prescription/savedPrescription';
import { appointmentOf } from '../reach';

export const operations = {
  /** For an editor, which can do nothing with one on paper. */
  'POST doctor/get-prescription-rev1': (request) => {
    const appointment = appointmentOf(request);
    // Only editing is refused here with 511; reading goes straight on to savedPrescription.
    if (!appointment.prescription) refuse(511, 'No prescription has been saved');
    return savedPrescription(request, appointment, 'edit');
  },

  'POST user/view-prescription-rev1': only(['doctor', 'partial', 'staff', 'patient'], (request) =>
    savedPrescription(request, appointmentOf(request), 'read'),
  ),
} satisfies Operations;
