/*
 * Serves one public request with a fixed list of questions and answers. The texts stand in two
 * constants, one for doctors and one for patients, grouped by category. A helper flattens them
 * into rows, and the handler joins the rows with the doctors' first. Neither the request nor the
 * records play a part, so the reply does not depend on who asks.
 */
import type { Operations } from '../operation';

/**
 * The keys are the category headings. Rows come out in the order written here, as long as no
 * heading looks like a whole number, since JavaScript moves such keys to the front.
 */
type Questions = Record<string, [question: string, answer: string][]>;

const ofDoctors: Questions = {
  Appointments: [
    [
      'How do I book a patient who has walked in?',
      'Start a booking from the home screen, choose the walk-in slot of today and enter the patient’s number. Known patients are found as you type.',
    ],
    [
      'I am running late. How do my patients learn of it?',
      'Use Mark Delay. The appointments that follow are moved, and each patient is told the new time.',
    ],
    [
      'Can I move all appointments of a day at once?',
      'Yes. Open your schedule from the menu, choose Bulk Reschedule and pick the two days.',
    ],
  ],
  Payments: [
    [
      'When does an online payment reach my account?',
      'Usually after two days. Until then it counts as a pending payment in My Transactions.',
    ],
    [
      'How do I change my bank account?',
      'Open My Transactions, then Account details, and choose Request Update. Our team will confirm the change with you.',
    ],
  ],
  Prescriptions: [
    [
      'Can I print on my own letterhead?',
      'Yes. The settings of the prescription’s preview leave room for a printed header and footer.',
    ],
  ],
  Staff: [
    [
      'How do I add a receptionist?',
      'Open Settings, then Manage Staff Members. Enter the name and the mobile number, and type in the code that we send to that phone.',
    ],
    [
      'How do I stop my staff from logging in?',
      'The switch above the list of staff members stops all of them at once. Delete removes one person.',
    ],
  ],
};

/**
 * Payments is a heading here as well as among the doctors' questions, so a reader of the joined
 * list needs the section to tell the two apart.
 */
const ofPatients: Questions = {
  Booking: [
    [
      'How do I book an appointment?',
      'Open the link that your doctor has shared, choose a day and a time, and say who the patient is.',
    ],
    [
      'Can I book for somebody in my family?',
      'Yes. Add them as a patient while you book. Their appointments stand beside your own.',
    ],
    [
      'How do I change the time?',
      'Choose Reschedule on the appointment’s card and pick another free slot.',
    ],
  ],
  Consultation: [
    [
      'What do I need for a video consultation?',
      'A quiet place, a steady connection, and your permission for the camera and the microphone.',
    ],
    [
      'Where do I find my prescription?',
      'Among your past appointments, as soon as the doctor has shared it.',
    ],
  ],
  Payments: [
    [
      'The money has left my account, but there is no appointment.',
      'Please raise a ticket with the day and the amount, or call the support number.',
    ],
  ],
};

/**
 * Turns the grouped pairs into flat rows that repeat their section and category. The doctors' four
 * categories hold 3, 2, 1 and 2 pairs and give 8 rows; the patients' give 6, so the reply has 14.
 */
const entriesOf = (section: string, questions: Questions) =>
  Object.entries(questions).flatMap(([category, entries]) =>
    entries.map(([question, answer]) => ({ section, category, question, answer })),
  );

export const operations = {
  'POST public/get-faq-list': () => ({
    result: [...entriesOf('Doctor', ofDoctors), ...entriesOf('Patient', ofPatients)],
  }),
} satisfies Operations;
