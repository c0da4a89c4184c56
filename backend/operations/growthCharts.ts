import { createHash } from 'node:crypto';
import { type OfPrescription, type Operations, type Request, refuse } from '../operation';
import { chartNames, growthPicture, PICTURE_SIDE } from '../prescription/growthPictures';
import { growthVisits } from '../prescription/growthVisits';
import { prescriptionOf } from '../prescription/prescriptionViews';
import { appointmentOf } from '../reach';
import type { Appointment } from '../records';

export const operations = {
  /** Draws the charts that the doctor's settings ask for, in place of those drawn before. */
  'POST api/v1/user/prescription/growth_charts': (request: Request<OfPrescription>) => {
    const { records, body } = request;
    const { appointment, prescription } = prescriptionOf(request, body.prescription_id);
    if (appointment !== appointmentOf(request)) refuse(404, 'Prescription not found');
    const wanted = chosenCharts(request, appointment);
    const { data, past_visits } = growthVisits(request, appointment);
    const patient = records.patientAccounts.get(appointment.patient_account_id)!;
    const isGirl = patient.patient_gender.toLowerCase() === 'female';

    const paths: Record<string, string> = {};
    for (const name of wanted) {
      const drawing = growthPicture(name, [...data, ...past_visits], isGirl);
      if (!drawing) continue;
      // The same drawing keeps its place: a prescription that shows it stays as it is.
      const mark = createHash('sha256').update(drawing).digest('hex');
      paths[name] = `growth-charts/${prescription.id}/${mark}/${name}.txt`;
      storeAsBase64(request, paths[name], drawing);
    }
    const hadCharts = Object.keys(prescription.growth_charts ?? {}).length > 0;
    if (!Object.keys(paths).length && !hadCharts) {
      if (wanted.length) refuse(400, 'The chosen charts have no measurements to show');
      refuse(400, 'No chart is chosen for printing in the settings of the growth chart');
    }
    prescription.growth_charts = paths;
    return { graph_response: { growth_charts_s3_path: paths } };
  },
} satisfies Operations;

function chosenCharts({ records }: Request, { doctor_id, clinic_id }: Appointment): string[] {
  const settings = records.userSettings.get(
    `ePrescriptions ${doctor_id} ${clinic_id || doctor_id}`,
  );
  const { GrowthChart } = Object(settings?.values.filter_options);
  return chartNames.filter((name) => GrowthChart?.[name] === true);
}

/** The picture is made when it is first fetched. */
function storeAsBase64({ records, practice }: Request, key: string, drawing: string): void {
  let picture: Buffer | undefined;
  records.files.add({
    id: key,
    type: 'text/plain',
    content: async () => {
      picture ??= await practice.printer.png(drawing, PICTURE_SIDE, PICTURE_SIDE);
      return Buffer.from(picture.toString('base64'));
    },
  });
}
