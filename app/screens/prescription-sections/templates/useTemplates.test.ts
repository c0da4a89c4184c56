import { act, renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { SET_DIAGNOSIS, SET_PRESCRIPTION_APPOINTMENT } from '@/screens/prescription/slice';
import { usePrefill as usePrefillOfCalls } from '@/screens/prescription-older/editor/prefill/usePrefill';
import { testPractice } from '../../../../tests/testPractice';
import { usePrefill } from '../prefill/usePrefill';
import { templateSections } from './sections';
import { useTemplates } from './useTemplates';

const { practice, signedInAs } = testPractice();

test('a template whose answer was lost can be overridden at the next try', async () => {
  await signedInAs('doctor');
  const operation = 'POST api/v1/create_sectional_template';
  const { result } = renderHook(() => useTemplates(templateSections.diagnosis));
  await waitFor(() => expect(result.current.load.face).toBe('ready'));
  const save = (title: string, mayOverride: boolean) =>
    act(() => {
      put(SET_DIAGNOSIS, [{ title }]);
      return result.current.save('Joints', mayOverride);
    });

  practice.faults.add({ operation, times: 1, lost: true });
  const outcomes = [
    await save('Gout', false),
    await save('Gout', false),
    await save('Arthritis', true),
  ];
  expect(outcomes).toEqual(['failed', 'taken', 'saved']);
  const kept = practice.records.sectionalTemplates
    .all()
    .filter((one) => one.template_name === 'Joints');
  expect(kept).toMatchObject([{ section_details: [{ title: 'Arthritis' }] }]);
});

const useAll = (appointment: { doctor_id: string }) => ({
  ofSection: useTemplates(templateSections.diagnosis),
  whole: [usePrefill().templates, usePrefillOfCalls({ appointmentId: '1', appointment }).templates],
});

test("staff of several doctors find and keep the templates of the visit's doctor", async () => {
  const { rxTemplates } = practice.records;
  const appointment = { doctor_id: '2002' };
  rxTemplates.add({ ...rxTemplates.all()[0], ...appointment, id: 'his', name: 'His' });
  await signedInAs('staff');
  put(SET_PRESCRIPTION_APPOINTMENT, appointment);
  put(SET_DIAGNOSIS, [{ title: 'Gout' }]);
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(Provider, { store: AppStore, children });
  const { result } = renderHook(() => useAll(appointment), { wrapper });
  const his = { face: 'ready', data: [{ label: 'His' }] };
  await waitFor(() => expect(result.current.whole).toMatchObject([his, his]));
  await act(() => result.current.ofSection.save('Joints', false));
  await waitFor(() => expect(result.current.ofSection.templates).toHaveLength(1));
});
