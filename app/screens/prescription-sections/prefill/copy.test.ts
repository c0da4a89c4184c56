import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { testPractice, until } from '../../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../../tests/testPrescription';
import { copyConsultation, copyTemplate } from './copy';

const { practice, signedInAs } = testPractice();

test.each([
  ['a template', '2'],
  ['a past consultation of her own', '5'],
])("%s empties the stored follow-up, and leaves a woman's own past", async (source, gravidity) => {
  await signedInAs('doctor');
  const visit = inClinicVisit({ practice });
  visit.follow_up_date = '2026-04-01';
  visit.prescription!.sections.obstetric_history = { gravidity: '2' };
  await openSavedPrescription(practice, visit);
  expect(currentPrescription().followUpDate).toBe('2026-04-01');

  if (source === 'a template') {
    const [template] = practice.records.rxTemplates.all();
    template.sections.obstetric_history = { gravidity: '7' };
    await copyTemplate({ template_id: template.id, label: template.name } as never);
  } else {
    const earlier = structuredClone({ ...visit, id: 'earlier' });
    earlier.prescription!.id = 'earlier-rx';
    earlier.prescription!.sections.obstetric_history = { gravidity: '5' };
    practice.records.appointments.add(earlier);
    const entry = { appointment_id: 'earlier', prescription_id: 'earlier-rx', status: 'saved' };
    await copyConsultation(entry as never);
  }
  await until(() => visit.follow_up_date === '');
  expect(currentPrescription()).toMatchObject({
    followUpDate: '',
    obstetricHistory: { gravidity },
  });
});
