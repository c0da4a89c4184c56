import { setUserData } from '@/core/session/userData';
import { printFile } from '@/platform/print';
import { sendServiceRequest } from '@/services/request';
import { printHtml, uploadEPres, uploadManualPres } from './sharePrescription';

jest.mock('@/services/request', () => ({ sendServiceRequest: jest.fn() }));
jest.mock('@/platform/print', () => ({ printFile: jest.fn() }));

const send = jest.mocked(sendServiceRequest);
const refusal = { statusCode: 409, message: 'Already shared' };
const lastBody = () => send.mock.lastCall![0].data as Record<string, any>;

beforeEach(() => send.mockReset().mockResolvedValue(refusal));

test.each([
  ['Doctor', 'd1', 1],
  ['staff', 's1', 3],
])('an e-prescription shared by %s', async (user_type, actingId, principalType) => {
  const user = { user_type, user_id: 'd1', staff_id: 's1' };
  await expect(uploadEPres('a1', user, 'p1')).resolves.toBe(refusal);
  expect(lastBody()).toEqual({
    appointment_id: 'a1',
    'authorizer-principal-id': { user_id: actingId, user_type: principalType },
    prescription_id: 'p1',
    user_id: actingId,
  });
});

test('without a user type, or without an answer, sharing rejects', async () => {
  await expect(uploadEPres('a1', {}, 'p1')).rejects.toThrow();
  expect(send).not.toHaveBeenCalled();
  send.mockRejectedValue('Network Error');
  await expect(uploadEPres('a1', { user_type: 'doctor' }, 'p1')).rejects.toBe('Network Error');
});

test('a manual prescription', async () => {
  const document = { title: 'Rx', data: 'key/1.pdf', size: '0.95', docId: 'x1' };
  setUserData({ user_type: 'Staff' });
  await uploadManualPres('a1', document, 's1', 'd1');
  expect(lastBody()).toEqual({
    appointment_id: 'a1',
    prescriptions: [{ doc_title: 'Rx', doc_data: 'key/1.pdf', file_size: '0.95' }],
    user_id: 's1',
    doctor_id: 'd1',
    user_type: '4',
    prescription_status: 'created',
  });
  setUserData({ user_type: 'doctor' });
  await uploadManualPres('a1', document, 'd1', 'd1', true, true);
  expect(lastBody()).toMatchObject({
    user_type: '1',
    prescription_status: 'edited',
    document_id: 'x1',
  });
});

test('a document prints only when its address answers', async () => {
  send.mockRejectedValueOnce('Network Error');
  await printHtml('https://files/invoice.pdf');
  expect(printFile).not.toHaveBeenCalled();
  await printHtml('https://files/invoice.pdf');
  expect(printFile).toHaveBeenCalledWith('https://files/invoice.pdf');
});
