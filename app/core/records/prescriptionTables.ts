export interface PreviewSection {
  /** Names the section in the doctor's saved arrangement and in the prescription data. */
  key: string;
  title: string;
  sort: number;
  /** The column that the section prints in. */
  alignment: '' | 'left' | 'right';
  /** Id of the section's element in the prescription HTML. */
  htmlId: string;
  /** Not in the list that the doctor arranges. */
  hideSectionInPreview: boolean;
  /** The doctor may move it to the other column. */
  showLeftRightAlignment: boolean;
}

type SectionRow = [
  title: string,
  key: string,
  htmlId: string,
  alignment: PreviewSection['alignment'],
  hidden: boolean,
  movable: boolean,
];

const sections: SectionRow[] = [
  ['', '', '', '', true, false],
  ['Follow up', 'followUp', 'follow-up', 'left', false, true],
  ['Vitals', 'vitals', 'vitals', 'left', false, true],
  ['Chief Complaints', 'chiefComplaints', 'chief-complaints', 'left', false, true],
  ['Patient History', 'medicalHistory', 'medical-history', 'left', false, true],
  ['S. Investigation', 'suggestedInvestigations', 'suggested-investigations', 'left', false, true],
  ['Instructions & Notes', 'instructionsAndNotes', 'instructions-and-notes', 'left', false, true],
  ['Drugs', 'drugs', 'drugs', 'right', false, false],
  ['Vaccine', 'vaccine', 'vaccine', 'right', false, false],
  ['Diagnosis', 'diagnosis', 'diagnosis', 'right', false, true],
  [
    'Reports Examination',
    'reportsExamination',
    'patient-reports-examination',
    'right',
    false,
    true,
  ],
  ['Growth Chart', 'growthChart', 'growth-chart', 'right', true, false],
  ['Obstetric History', 'obstetricHistory', 'obstetric-history', 'left', false, true],
  ['Custom Section 1', 'customSection1', 'custom-section1', 'right', false, false],
  ['Custom Section 2', 'customSection2', 'custom-section2', 'right', false, false],
  ['Custom Section 3', 'customSection3', 'custom-section3', 'right', false, false],
  ['Obstetric Calculator', 'obstetricCalculator', 'obstetric-calculator', 'left', false, true],
];

/** The default arrangement of the printed prescription. Change only a deep copy. */
export const ERX_PREVIEW_SETTINGS: readonly PreviewSection[] = sections.map(
  ([title, key, id, alignment, hideSectionInPreview, showLeftRightAlignment], sort) => ({
    sort,
    title,
    key,
    htmlId: id && `erx-prescription-${id}`,
    alignment,
    hideSectionInPreview,
    showLeftRightAlignment,
  }),
);

export const ERX_LANG_LIST = [
  { label: 'English', languageCode: 'en' },
  { label: 'Hindi', languageCode: 'hi' },
  { label: 'Marathi', languageCode: 'mr' },
  { label: 'Bengali', languageCode: 'bn' },
  { label: 'Gujarati', languageCode: 'gu' },
  { label: 'Urdu', languageCode: 'ur' },
  { label: 'Kannada', languageCode: 'kn' },
  { label: 'Telugu', languageCode: 'te' },
  { label: 'Tamil', languageCode: 'ta' },
] as const;

export type ErxLanguageCode = (typeof ERX_LANG_LIST)[number]['languageCode'];

/** The font family of the prescription HTML in each language. */
export const LOCALE_FONT_FAMILY: Record<ErxLanguageCode, string> = {
  en: 'Rubik, sans-serif',
  bn: 'Noto Sans Bengali, sans-serif',
  hi: 'Noto Sans, sans-serif',
  mr: 'Noto Sans, sans-serif',
  te: 'Noto Sans Telugu, sans-serif',
  ta: 'Noto Sans Tamil, sans-serif',
  kn: 'Noto Sans Kannada, sans-serif',
  ur: 'Noto Nastaliq Urdu, sans-serif',
  gu: 'Noto Sans Gujarati Variable, sans-serif',
};

/** Id of the entry that changes the font, among the replacements of a language change. */
export const CUSTOM_FONT_FAMILY_ID = 'custom-font-family_';

/** The column headings of the drug table in the prescription HTML. */
export const DRUG_HEADERS_ID = [
  { id: 'custom-drug-header-name_', fieldName: 'Drug Name' },
  { id: 'custom-drug-header-frequency_', fieldName: 'Frequency' },
  { id: 'custom-drug-header-duration_', fieldName: 'Period' },
  { id: 'custom-drug-header-instructions_', fieldName: 'Instructions' },
] as const;

export type DrugHeading = (typeof DRUG_HEADERS_ID)[number]['fieldName'];

const headings = (
  name: string,
  frequency: string,
  period: string,
  instructions: string,
): Record<DrugHeading, string> => ({
  'Drug Name': name,
  Frequency: frequency,
  Period: period,
  Instructions: instructions,
});

export const DRUG_LANGUAGE_DATA_OBJECT: Record<ErxLanguageCode, Record<DrugHeading, string>> = {
  en: headings('Drug Name', 'Frequency', 'Period', 'Instructions'),
  hi: headings('दवा का नाम', 'आवृत्ति', 'अवधि', 'निर्देश'),
  bn: headings('ড্রাগের নাম', 'ফ্রিকোয়েন্সি', 'পিরিয়ড', 'নির্দেশাবলী'),
  gu: headings('દવાનું નામ', 'આવર્તન', 'સમયગાળો', 'સૂચનાઓ'),
  ur: headings('دوائیکانام', 'تعداد', 'مدت', 'ہدایتیں'),
  ta: headings('மருந்து பெயர்', 'எத்தனை முறை', 'காலம்', 'வழிமுறைகள்'),
  te: headings('ఔషధం పేరు', 'తరచుదనం', 'కాలం', 'సూచనలు'),
  mr: headings('औषध नाव', 'वारंवारता', 'कालावधी', 'सूचना'),
  kn: headings('ಔಷಧದ ಹೆಸರು', 'ಆವರ್ತನ', 'ಅವಧಿ', 'ಸೂಚನೆಗಳು'),
};
