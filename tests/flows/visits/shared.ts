/*
 * Lists visits to the gallery, which opens without a person, to the file viewer, once with the
 * file's data and once with its address, and to the camera.
 */
import { textPdf } from '../../../backend/http/textPdf';
import type { Visit } from './visit';

export const sharedVisits: Visit[] = [
  { person: null, route: 'Gallery' },
  {
    person: 'doctor',
    route: 'FileViewer',
    params: {
      isBase64: true,
      fileData: Buffer.from(textPdf('Prescription', ['Paracetamol 650 mg'])).toString('base64'),
      incomingFileName: 'Preview Prescription',
    },
  },
  {
    person: 'doctor',
    route: 'FileViewer',
    // The address depends on where the backend runs, so it is put together per backend.
    params: ({ url }) => ({
      incomingURL: `${url}/files/doctors/ananya-iyer.png`,
      incomingType: 'png',
      incomingFileName: 'Portrait.png',
    }),
  },
  { person: 'doctor', route: 'CameraViewAndPreviewScreen', params: {} },
];
