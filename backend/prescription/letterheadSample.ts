import { prescriptionDocument } from '../../app/screens/prescription-output/document/frame';
import type { ErxPreviewData } from '../../app/screens/prescription-output/document/types';
import type { Request } from '../operation';
import { dataAddress, type PrintedLetterhead, picturesOn } from './letterheads';

/** Something to stand between the header and the footer of a letterhead that is tried out. */
export const samplePrescription = (today: string): ErxPreviewData => ({
  patient_name: 'Sample Patient',
  patient_age: '34 years 0 months 0 days',
  patient_gender: 'Female',
  appointment_date: today,
  vitals: [
    { id: 'weight', key: 'Weight', value: 62, unit: 'Kg' },
    { id: 'temperature', key: 'Temperature', value: 100.4, unit: 'F' },
  ],
  chief_complaints: [{ title: 'Fever' }, { title: 'Sore throat' }],
  doctor_diagnosis: [{ title: 'Viral fever' }],
  drug_info: [
    {
      drug_name: 'Paracetamol 500 mg',
      quantity: 1,
      unit: 'Tablet',
      frequency_extended: { title: '1-0-1', details: 'Twice a day' },
      duration: '3 Days',
      instruction: 'After food',
    },
  ],
});

/** The sample on a letterhead, as a PDF. */
export async function printSample(
  request: Request,
  letterhead: PrintedLetterhead,
): Promise<Buffer> {
  const { doctor_profile_details: details, signature_url } = letterhead;
  const links = picturesOn(letterhead);
  const picture = (link: string) => dataAddress(request.records, link);
  const logo = await picture(links.logo);
  const isMyClinic = letterhead.doctor_hospital_details[0]?.enable_custom_header === undefined;
  const page = prescriptionDocument(
    { ...samplePrescription(request.today), ...letterhead },
    {
      headerImg: await picture(links.header),
      footerImg: await picture(links.footer),
      qrCode: await picture(details.qr_code_url),
      signature: await picture(signature_url),
      hospitalLogo: logo,
      hospitalLogo1: logo,
    },
    {
      isMyClinic,
      customMarginsEnabled: details.custom_margins_enabled,
      customMarginDimensions: details.custom_margin_dimensions,
      enableCustomHeader: !isMyClinic && links.header !== '',
      isPrintedByBackend: false,
      isSample: true,
    },
  );
  return request.practice.printer.pdf({ html: `<!DOCTYPE html>${page}`, runsScript: true });
}
