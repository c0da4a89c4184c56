import { camelCaseName, nationalNumber, sanitizeMobileNo, typedNumber } from '@/core/text';
import { withDetails } from './record';
import { DetailRow, Field, Heading } from './rows';
import type { ProfileFlag, ProfileTexts } from './types';
import type { Editor } from './useEditor';

/** What the default header is made of. */
export function PersonalDetails({ editor: { details, said, edit } }: { editor: Editor }) {
  const shown = (name: ProfileFlag, ...mended: (keyof ProfileTexts)[]) => ({
    flag: details[name],
    onFlag: (flag: string) => edit((profile) => withDetails(profile, { [name]: flag }), ...mended),
  });
  const typed = (name: keyof ProfileTexts) => ({
    value: details[name],
    ...said(name),
    onChange: (text: string) => edit((profile) => withDetails(profile, { [name]: text }), name),
  });

  const alternate = typed('doctor_alternate_number');

  return (
    <>
      <Heading text="ENTER PERSONAL DETAILS" />
      {details.first_name ? (
        <DetailRow label="Your Name" flag value={camelCaseName(details).name} />
      ) : null}
      <DetailRow label="Degree" flag value={details.degree} />
      <DetailRow label="Registration No." flag value={details.medical_reg_no} />
      <DetailRow label="Your Address" flag={details.is_doctor_address_enabled}>
        <Field title="Address" kind="lines" {...typed('doctor_address')} />
      </DetailRow>
      <DetailRow
        label="Registered Mobile No."
        value={sanitizeMobileNo(details.doctor_registered_mobile_number)}
        {...shown('is_doctor_registered_mob_no_enabled')}
      />
      <DetailRow
        label="Alternate No."
        {...shown('is_doctor_alternate_no_enabled', 'doctor_alternate_number')}
      >
        <Field
          title="Alternate No."
          kind="phone"
          {...alternate}
          value={sanitizeMobileNo(alternate.value)}
          onChange={typedNumber(nationalNumber(alternate.value), (number) =>
            alternate.onChange(sanitizeMobileNo(number)),
          )}
        />
      </DetailRow>
      <DetailRow
        label="Registered Email ID"
        value={details.doctor_registered_email}
        {...shown('is_doctor_registered_email_enabled')}
      />
      <DetailRow
        label="Consultation Timings"
        {...shown('is_doctor_consultation_timings_enabled', 'doctor_consultation_timings')}
      >
        <Field title="Consultation timings" {...typed('doctor_consultation_timings')} />
      </DetailRow>
      <DetailRow
        label="Appointment Booking Link"
        value={details.doctor_appointment_booking_link}
        {...shown('is_dr_appointment_booking_link_enabled')}
      />
      <DetailRow
        isLast
        label="Appointment Booking QR"
        value="-"
        {...shown('is_dr_appointment_booking_qr_enabled')}
      />
    </>
  );
}
