import { type Operations, refuse } from '../operation';
import { clinicOf } from '../reach';

export const operations = {
  'POST clinic/get-settings-display-info': (request) => {
    const clinic = clinicOf(request) ?? refuse(400, 'Please select a clinic');
    const displays = request.records.displays.where(({ clinic_id }) => clinic_id === clinic.id);
    return {
      data: displays.map(({ id, display_name, display_location }) => ({
        display_id: id,
        display_name,
        display_location,
      })),
    };
  },
} satisfies Operations;
