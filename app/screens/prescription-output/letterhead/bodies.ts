import { isEmptyObject } from '@/core/text';
import type { Draft, HospitalDetails, LetterheadImage, Owner } from './types';

/** A copy in which the texts "true" and "false" are booleans. Nested records stay as they are. */
export function sanitizeStringToBoolForPreview(record: object): Record<string, unknown> {
  const fields = Object.entries(record).map(([name, value]) => {
    const word = typeof value === 'string' && value.toLowerCase();
    return [name, word === 'true' || word === 'false' ? word === 'true' : value];
  });
  return Object.fromEntries(fields);
}

const allMargins = ({ margins, unit }: Draft) => ({
  ...margins,
  unit: unit === 'cm' ? 'cm' : 'in',
});

function prescriptionMargins(draft: Draft) {
  const { rxBottom, rxLeft, rxRight, rxTop, unit } = allMargins(draft);
  return { rxBottom, rxLeft, rxRight, rxTop, unit };
}

export function doctorSaveBody(draft: Draft, { staff_id }: Owner) {
  const { doctor_profile_details: details, doctor_hospital_details, doctor_id } = draft.profile;
  const alternate = {
    phone_no: (details.doctor_alternate_number ?? '').replace(/^\+91( |$)/, ''),
    is_primary: false,
    show_in_prescription: details.is_doctor_alternate_no_enabled,
  };
  return {
    custom_margin: {
      custom_margin_dimensions: allMargins(draft),
      custom_margin_enabled: draft.isStationery,
    },
    doctor_hospital_details,
    doctor_profile_details: { ...details, doctor_alternate_number: [alternate] },
    doctor_id,
    staff_id,
  };
}

export function parseImageObjToClinic(
  image: LetterheadImage | null | undefined,
  isHeader: boolean,
) {
  if (!image) return {};
  return {
    file_mime_type: image.file_type,
    file_name: image.name,
    file_path: image.file_path_AWS_key || image.file_path || '',
    file_size: image.file_size_in_mb,
    file_type: isHeader ? 'doctor_rx_header' : 'doctor_rx_footer',
  };
}

export function clinicSaveBody(draft: Draft, { clinic_id, doctor_id }: Owner) {
  const { header_template, footer_template } = draft.profile.doctor_profile_details;
  return {
    clinic_id,
    custom_erx_enabled: true,
    doctor_id,
    header_image: parseImageObjToClinic(header_template, true),
    footer_image: parseImageObjToClinic(footer_template, false),
    custom_margin_enabled: draft.isStationery,
    custom_margins: prescriptionMargins(draft),
  };
}

export function doctorPreviewBody(draft: Draft) {
  const { doctor_profile_details, doctor_hospital_details } = draft.profile;
  return {
    custom_margin_dimensions: allMargins(draft),
    custom_margins_enabled: draft.isStationery,
    prescription_data: {
      doctor_hospital_details: doctor_hospital_details
        .slice(0, 2)
        .map(sanitizeStringToBoolForPreview),
      doctor_profile_details: sanitizeStringToBoolForPreview(doctor_profile_details),
    },
  };
}

/** A clinic's pictures travel in its first entry, and once more in that of the sample. */
export function clinicPreviewBody(draft: Draft) {
  const { textual, doctor_profile_details } = draft.profile;
  const custom_margins_enabled = draft.isStationery;
  const switches = {
    enable_custom_header: !isEmptyObject(doctor_profile_details.header_template),
    enable_custom_footer: !isEmptyObject(doctor_profile_details.footer_template),
  };
  const pictures: HospitalDetails = {
    custom_header_image: doctor_profile_details.header_template,
    custom_footer_image: doctor_profile_details.footer_template,
    ...switches,
  };
  const withPictures = (entries?: object[] | null) =>
    (entries ?? []).map((entry, place) => (place ? entry : { ...entry, ...pictures }));

  const lists = doctorPreviewBody(draft).prescription_data;
  const { header_template, footer_template, ...details } = lists.doctor_profile_details;
  for (const name of Object.keys(switches)) {
    if (details[name] === true) delete details[name];
  }
  return {
    custom_margin_dimensions: prescriptionMargins(draft),
    custom_margins_enabled,
    ...switches,
    prescription_data: {
      doctor_hospital_details: withPictures(lists.doctor_hospital_details),
      doctor_profile_details: { ...details, custom_margins_enabled },
      ...(textual && {
        textual: {
          ...textual,
          doctor_profile_details: { ...textual.doctor_profile_details, custom_margins_enabled },
          doctor_hospital_details: withPictures(textual.doctor_hospital_details),
        },
      }),
    },
  };
}
