/*
 * Holds the wording of the medical updates as one shelf of articles for each speciality.
 * addMedicalUpdates walks the shelves in the order written and turns every article into a record,
 * with the shelf's key as its specialization. Position carries meaning: it decides the publishing
 * date, the place in the deck of the day, and, counted over all shelves, the id, publisher and
 * likes. A new article at the top of the first shelf therefore makes its neighbours a day older
 * and moves the first cardiology article from id 29 to 30.
 */
import type { MedicalUpdate } from '../records';

/** The picture is a file of assets/updates. */
export type UpdateText = [
  picture: string,
  access: MedicalUpdate['access'],
  title: string,
  description: string,
];

/**
 * Works by position alone, with no mark on the articles themselves. Cardiology has 2 of its 4 in
 * the deck, which are the ones dated today and yesterday; to bring another one in, move it up or
 * raise the number. Zero would leave the deck without this speciality, and a number beyond the
 * length of the list simply takes in all of it.
 */
interface Shelf {
  /** So many of the first belong to the deck of the day. */
  ofTheDay: number;
  /** The newest first. */
  articles: UpdateText[];
}

/** Invented articles of invented journals, by speciality. None of this is medical advice. */
// biome-ignore format: one article a line reads as a table
export const updateTexts: Record<string, Shelf> = {
  'General Physician': {
    ofTheDay: 6,
    articles: [
      ['pressure', '', 'Home readings in new hypertension', 'How many days are enough? In 14 family practices a diary of one week changed the diagnosis for one patient in five, and most had settled by the fourth day.'],
      ['drugs', 'Paid', 'Metformin and vitamin B12', 'Whom to test, and how often. A cohort of vegetarian patients shows how easily a deficiency is taken for diabetic neuropathy, and what a yearly test would have found.'],
      ['germs', 'Premium', 'Dengue: when to admit', 'Warning signs in the first five days. Three district hospitals report that the day on which the fever falls, and not its height, is the one to watch.'],
      ['lungs', '', 'Cough that stays', 'A plan for the eighth week and later: the drug list first, then the chest film and the sputum, and only then the three common causes in turn.'],
      ['lab', 'Premium', 'Thyroid tests in pregnancy', 'Ranges for each trimester, drawn from 2,400 women in western India, and how many fewer would be treated if laboratories printed them.'],
      ['heart', 'Paid', 'Statins above the age of 75', 'Starting, going on, stopping. A geriatrician and a cardiologist read the same trials and agree on more than either had expected.'],
      ['sugar', 'Paid', 'HbA1c <7% in older adults: is lower still better?', 'One target does not fit a retired teacher who walks five kilometres and her sister who has fallen twice. The authors set HbA1c goals by frailty and count the night-time lows that were spared.'],
      ['fever', '', 'Fever & rash in the monsoon: the #1 diagnosis we miss', 'Scrub typhus hid behind a third of the unexplained fevers in this series. The eschar was there in half of them, mostly where nobody had looked.'],
      ['drugs', 'Premium', 'Antibiotics for a sore throat', 'A score that spares most of them. Clinics that pinned it to the wall wrote 40% fewer prescriptions within a season, and saw no more patients return.'],
      ['trial', '', 'Fatty liver in lean patients', 'Finding it before the enzymes rise. The waist told more than the weight, and a score from routine blood tests picked out those who needed a scan.'],
      ['lab', '', 'Iron by mouth every other day', 'Better taken up, better borne. After twelve weeks haemoglobin had risen alike in both groups, but twice as many had given up the daily tablet.'],
      ['sugar', 'Paid', 'Insulin: the first dose', 'Starting in a busy clinic. Ten minutes with a nurse and two telephone calls did as well as a day in hospital.'],
      ['bone', 'Premium', 'Gout beyond the attack', 'Treating to a target. Patients who knew their own uric acid figure were three times as likely to be taking their tablets a year later.'],
      ['lungs', '', 'Inhalers: watch before you step up', 'Seven in ten patients with poorly controlled asthma made a mistake that a two-minute demonstration put right.'],
      ['pressure', 'Paid', 'Salt substitutes at the family table', 'Forty villages changed the salt in their kitchens. The report covers blood pressure, taste, cost, and the kidney patients who had to be left out.'],
      ['germs', '', 'Tuberculosis in the household', 'Screening the contacts at the first visit, and not at the third, doubled the number who came. A one-page register is included.'],
      ['genes', 'Premium', 'Thalassaemia trait or iron deficiency?', 'What the red-cell indices can tell apart and what they cannot, with six blood counts to try yourself on.'],
      ['drugs', '', 'Stopping acid suppressants', 'Half of the long-term users in this audit had no reason left to take them. A slow taper and a warning about rebound kept most off the drug.'],
      ['sugar', '', 'The foot examination in three minutes', 'Shoes off in the waiting room: a small change that raised the share of examined feet from 12% to 81%.'],
      ['fever', 'Paid', 'Typhoid after the first antibiotic', 'Blood cultures from 900 outpatients show what still works, and why a single antibody test misleads so often.'],
      ['trial', 'Premium', 'Kidney function: eGFR <60 for the first time', 'Repeat it, test the urine, read the drug list. A pathway for the result that arrives unasked with a health check.'],
      ['heart', '', 'Chest pain in the outpatient room', 'Five questions and a tracing within ten minutes: how small clinics shortened the way to a catheter laboratory.'],
      ['bone', '', 'Back pain without a scan', 'What to say instead. Patients who were told what the examination had ruled out went back to work a week sooner.'],
      ['lab', 'Paid', 'Vitamin D: test less, think more', 'A review of 31 trials finds few people who gain from screening, and a growing number harmed by repeated injections.'],
      ['germs', 'Premium', 'Vaccines for adults with diabetes', 'A reminder on the prescription did more than posters or messages. The schedule that the clinics used fits on one card.'],
      ['lungs', 'Paid', 'Sleep apnoea behind stubborn hypertension', 'Eight questions found it in almost half of those who took three drugs. Testing at home was good enough for most.'],
      ['fever', '', 'Heat illness among outdoor workers', 'Cool first, move second. Notes from a summer in which a building site clinic saw 212 cases and lost none.'],
      ['drugs', 'Premium', 'The brown-bag review', 'Asked to bring every strip and bottle from home, one older patient in four was taking the same drug under two names.'],
    ],
  },
  Cardiologist: {
    ofTheDay: 2,
    articles: [
      ['heart', 'Premium', 'Anticoagulants after a stent', 'A review of shorter courses in atrial fibrillation: who bled less, who clotted more, and how to write the stop date so that it is kept.'],
      ['trial', '', 'Wearables and atrial fibrillation', 'What to do with an alert. Of 600 worried owners of a watch, one in three had the rhythm confirmed.'],
      ['drugs', 'Paid', 'Four drugs for heart failure in four weeks', 'A nurse-led clinic reports how fast the doses could be raised, and what stood in the way.'],
      ['genes', '', 'Heart attacks before forty', 'Inherited cholesterol disorders explained one case in nine. Testing brothers and sisters found as many again.'],
    ],
  },
  Dermatologist: {
    ofTheDay: 1,
    articles: [
      ['skin', '', 'Resistant ringworm', 'Longer courses and the end of steroid creams. Treating the whole household halved the relapses.'],
      ['lab', 'Paid', 'Acne in adults', 'Hormones, diet and what the trials say, with a short list of the tests that are worth ordering.'],
    ],
  },
  Paediatrician: {
    ofTheDay: 1,
    articles: [
      ['fever', '', 'Fever without a focus', 'The first three months are different. A stepwise approach kept low-risk infants at home without missing a serious infection.'],
      ['trial', 'Premium', 'Reading the growth chart with parents', 'One point says little and two say much. Families who kept the chart themselves came back sooner when the line flattened.'],
    ],
  },
  'Gynecologist / Obstetrician': {
    ofTheDay: 1,
    articles: [
      ['sugar', 'Paid', 'After gestational diabetes', 'Only a fifth of mothers return for their test. Offering it at the baby’s vaccination visit reached three quarters.'],
      ['pressure', '', 'Blood pressure in the weeks after birth', 'A borrowed monitor and a daily message caught the late rise that the six-week visit misses.'],
    ],
  },
  'Orthopaedic Surgeon': {
    ofTheDay: 1,
    articles: [
      ['bone', 'Premium', 'The wrist fracture as a warning', 'It comes years before the hip. A letter from the plaster room tripled the number who had their bones assessed.'],
      ['trial', '', 'Exercise before a new knee', 'Six weeks of supervised training shortened the stay by a day, and led one patient in eight to put the operation off.'],
    ],
  },
};
