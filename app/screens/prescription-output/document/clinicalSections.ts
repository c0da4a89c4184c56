import { legible } from '@/screens/prescription/drugText';
import { ARROW } from './artwork';
import { containerId, fill, html, type Markup, remove, type Section, write } from './markup';
import { calculatorEntries, convertDate, convertToArrayOfObjects, vitalLines } from './texts';
import type { ErxPreviewData, Finding, Titled } from './types';

export const container = (name: string, heading: string, content: Markup): Markup =>
  html`<div id="${containerId(name)}"><p class="rx-heading">${heading}</p>${content}</div>`;

const entry = (content: unknown) => html`<li class="rx-content txt-overflow">${content}</li>`;

const titles = (terms?: Titled[] | null) => (terms ?? []).map(({ title }) => entry(legible(title)));

/** A heading over a bulleted list. Without anything to say, it goes. */
function listSection(
  name: string,
  heading: string,
  listId: string,
  entries: Markup[],
  hasContent = entries.length > 0,
): Section {
  return {
    container: container(name, heading, html`<ul id="${listId}" class="chief-complain-list"></ul>`),
    steps: [hasContent ? fill(listId, html`${entries}`) : remove(containerId(name))],
  };
}

function followUp({ follow_up_date }: ErxPreviewData): Section {
  return {
    container: container(
      'follow-up',
      'FOLLOW UP',
      html`<p id="follow-up-date" class="rx-content"></p>`,
    ),
    steps: [
      follow_up_date
        ? write('follow-up-date', convertDate(follow_up_date))
        : remove(containerId('follow-up')),
    ],
  };
}

function medicalHistory(data: ErxPreviewData): Section {
  const blocks = [
    { name: 'medical', heading: 'Medical History', entries: titles(data.past_medical_history) },
    { name: 'family', heading: 'Family History', entries: titles(data.family_history) },
    { name: 'menstrual', heading: 'Menstrual History', entries: titles(data.menstrual_history) },
    { name: 'lifestyle', heading: 'Lifestyle History', entries: titles(data.lifestyle_history) },
  ];
  const markup = blocks.map(
    ({ name, heading }) => html`<div class="history-block">
<p id="erx-${name}-history" class="history-heading"><img src="${ARROW}" alt="">${heading}</p>
<ul id="${name}-history-item" class="chief-complain-list"></ul>
</div>`,
  );
  const steps = blocks.map(({ name, entries }) =>
    entries.length ? fill(`${name}-history-item`, html`${entries}`) : remove(`erx-${name}-history`),
  );
  const hasContent = blocks.some(({ entries }) => entries.length);
  return {
    container: container('medical-history', 'patient history', html`${markup}`),
    steps: hasContent ? steps : [remove(containerId('medical-history'))],
  };
}

/** Numbered terms, each with what the doctor says about it. */
function findings(name: string, heading: string, listId: string, items?: Finding[] | null) {
  const entries = (items ?? []).map(
    ({ title, description }, index) => html`<div class="finding">
<p class="finding-title"><span>${index + 1}.</span><span class="txt-overflow">${title}</span></p>
<p class="finding-text txt-overflow">${legible(description)}</p>
</div>`,
  );
  return {
    container: container(name, heading, html`<div id="${listId}" class="findings"></div>`),
    steps: [entries.length ? fill(listId, html`${entries}`) : remove(containerId(name))],
  };
}

/** The sections that begin in the left column, in their order. */
export const leftSections = (data: ErxPreviewData): Section[] => [
  followUp(data),
  listSection(
    'vitals',
    'Vitals',
    'vitals-list',
    vitalLines(data.vitals ?? []).map((line) => html`<li class="rx-content1">${line}</li>`),
    Boolean(data.vitals?.length),
  ),
  listSection(
    'chief-complaints',
    'chief complaints',
    'chief-complaints',
    titles(data.chief_complaints),
  ),
  medicalHistory(data),
  listSection(
    'suggested-investigations',
    'suggested investigations',
    'suggested-investigation',
    titles(data.suggested_investigations_extended),
  ),
  listSection(
    'instructions-and-notes',
    'Instructions and Notes',
    'instructions-notes',
    titles(data.suggested_investigations_description),
  ),
  listSection(
    'obstetric-history',
    'obstetric history',
    'obstetric-history',
    convertToArrayOfObjects(data.obstetric_history).map(({ key, value }) =>
      entry(html`<span class="rx-label">${key.replaceAll('_', ' ')}</span>: <b> ${value} </b>`),
    ),
  ),
  listSection(
    'obstetric-calculator',
    'obstetric calculator',
    'obstetric-calculator',
    calculatorEntries(data.obstetric_details).map(({ key, value }) =>
      entry(
        html`<span class="rx-label">${key}</span>: <span class="first-letter-caps"> ${value} </span>`,
      ),
    ),
  ),
];

export const findingSections = (data: ErxPreviewData): Section[] => [
  findings('diagnosis', 'diagnosis', 'diagnosis-item', data.doctor_diagnosis),
  findings(
    'patient-reports-examination',
    'PATIENT/REPORTS EXAMINATION',
    'patient-report-item',
    data.examinations,
  ),
];
