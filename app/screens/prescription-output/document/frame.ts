import { CUSTOM_FONT_FAMILY_ID } from '@/core/records/prescriptionTables';
import { env } from '@/services/settings';
import { findingSections, leftSections } from './clinicalSections';
import { footerForm, headerForm } from './letterheadForms';
import { fill, html, loadTimeScript, remove, type Section, type Step, write } from './markup';
import { footerStyle, letterheadStyle, PAGE_WIDTH, pageStyle } from './styles';
import { customSections, drugSection, growthSection, vaccineSection } from './tableSections';
import { convertAgeString, convertDate, displayName, joined } from './texts';
import type { DocumentOptions, DocumentPictures, ErxPreviewData } from './types';

const families = [
  'Noto Sans',
  'Noto Sans Bengali',
  'Noto Sans Kannada',
  'Noto Sans Tamil',
  'Noto Sans Telugu',
];

/** On a screen the page doesn't wait for them: it is filled at once, and takes them over when they come. */
function fontLinks() {
  const host = `https://${env.fontStylesheetHost}`;
  const sheets = [families, families.slice(0, 1)].map((names) => {
    const query = names.map((name) => `family=${name.replaceAll(' ', '+')}:wght@400;600`).join('&');
    return html`<link rel="stylesheet" href="${host}/css2?${query}&amp;display=swap" media="print" onload="this.media='all'">`;
  });
  return html`<link rel="preconnect" href="${host}">
<link rel="preconnect" href="https://${env.fontFileHost}" crossorigin>
${sheets}`;
}

const fact = (label: string, id: string) =>
  html`<p class="strip-label">${label}</p><p id="${id}" class="strip-value"></p>`;

/** A clinic's own header doesn't name the doctor, so this strip does. */
function doctorStrip(data: ErxPreviewData, options: DocumentOptions): Section {
  const isShown =
    !options.isMyClinic && !options.customMarginsEnabled && options.enableCustomHeader;
  const contact = data.doctor_profile_details?.doctor_registered_mobile_number;
  return {
    container: html`<div id="doctor-details" class="strip">
<div>${fact('Doctor Name', 'doctor-name')}</div>
<div>${fact('Reg No', 'reg-no')}</div>
<div>${fact('Degree', 'degree')}</div>
<div id="clinic-contact-div">${fact('Clinic Contact No.', 'clinic-contact')}</div>
</div>`,
    steps: isShown
      ? [
          write('doctor-name', displayName(data)),
          write('reg-no', data.medical_reg_no),
          write('degree', data.degree),
          contact ? write('clinic-contact', contact) : remove('clinic-contact-div'),
        ]
      : [remove('doctor-details')],
  };
}

function patientStrip(data: ErxPreviewData): Section {
  const { formatted_uhid, parent_guardian_name, patient_age } = data;
  const age = convertAgeString(patient_age) ?? patient_age;
  return {
    container: html`<div class="strip">
<div>${fact('Name of Patient', 'patient-name')}<p id="patient-phone"></p></div>
<div>${fact('Age & Gender', 'patient-age-gender')}</div>
<div id="patient-uhid-div">${fact('Patient UHID', 'patient-uhid')}</div>
<div>${fact('Date of Consultation', 'date-of-consultation')}</div>
<div id="parent-guardian-details-div">${fact('Parent/Guardian Details', 'parent-guardian-details')}</div>
</div>`,
    steps: [
      write('patient-name', data.patient_name),
      write('patient-phone', data.patient_phone_no),
      write('patient-age-gender', joined([age, data.patient_gender], ' / ')),
      formatted_uhid ? write('patient-uhid', formatted_uhid) : remove('patient-uhid-div'),
      write('date-of-consultation', convertDate(data.appointment_date)),
      parent_guardian_name
        ? write('parent-guardian-details', `${data.relation ?? ''}${parent_guardian_name}`)
        : remove('parent-guardian-details-div'),
    ],
  };
}

/**
 * Two elements are called "footer": one fixed to the foot of every page, and a spacer that keeps the
 * content clear of it. In a web view the footer stands in the spacer, below the content.
 */
function letterheadSteps(
  data: ErxPreviewData,
  pictures: DocumentPictures,
  options: DocumentOptions,
): Step[] {
  const { customMarginsEnabled, isPrintedByBackend } = options;
  const unused = [
    ...(data.doctor_hospital_details?.length
      ? []
      : ['footer-hospital-details-1', 'footer-hospital-details-2']),
    ...(customMarginsEnabled ? ['footer-img'] : []),
  ];
  return [
    customMarginsEnabled ? remove('header') : fill('header', headerForm(data, pictures, options)),
    ...(isPrintedByBackend ? [remove('footer')] : []),
    fill('footer', footerForm(data, pictures, options)),
    ...unused.map(remove),
  ];
}

const containers = (sections: Section[]) => sections.map(({ container }) => container);
const stepsOf = (sections: Section[]) => sections.flatMap(({ steps }) => steps);

/**
 * A prescription as one A4 document. Every section's container stands in it, so that the layout finds
 * them all; its script fills them when it loads, and removes those that have nothing to show.
 */
export function prescriptionDocument(
  data: ErxPreviewData,
  pictures: DocumentPictures,
  options: DocumentOptions,
): string {
  const strips = [doctorStrip(data, options), patientStrip(data)];
  const left = leftSections(data);
  const right = [drugSection(data), vaccineSection(data), ...findingSections(data)];
  const growth = growthSection(data, pictures);
  const custom = customSections(data);
  const body = html`<body>
<div class="page-footer"><div id="footer"></div></div>
<table class="page">
<thead><tr><th id="header"></th></tr></thead>
<tbody><tr><td><div id="${CUSTOM_FONT_FAMILY_ID}">
<div id="watermark">SAMPLE</div>
${containers(strips)}
<div class="main-content-outer">
<div class="main-left-col" style="display: block;">${containers(left)}</div>
<div class="main-right-col" style="width:">${containers([...right, growth, ...custom])}</div>
</div>
</div></td></tr></tbody>
<tfoot><tr><td><div class="page-footer-space" id="footer"></div></td></tr></tfoot>
</table>
</body>`;
  // It tells the backend which state of the prescription a PDF of this page shows.
  const draft = html`<meta name="draft" content="${data.pdf_path?.rx_path?.fields.key ?? ''}">`;
  const script = loadTimeScript([
    ...stepsOf([...strips, ...left, ...right, ...custom]),
    ...letterheadSteps(data, pictures, options),
    ...growth.steps,
    ...(options.isSample ? [] : [remove('watermark'), remove('dummy-erx-detail')]),
  ]);
  return `${letterheadStyle}
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=${PAGE_WIDTH}">
${draft.text}
<title>Prescription</title>
${pageStyle(options)}
${fontLinks().text}
</head>
${body.text}
${script}
</html>
${footerStyle(options)}`;
}
