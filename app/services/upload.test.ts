import { setAuthHeader } from './headers';
import { startTestServer } from './testServer';
import { sendFileToS3 } from './upload';

jest.mock('@/platform/formFile', () => ({
  formFile: async ({ name, type }: { name: string; type: string }) =>
    new File(['content'], name, { type }),
}));

it('posts the signed fields in their order, the file last, without the token', async () => {
  const location = 'http://storage/documents%2Fscan.pdf';
  const server = await startTestServer(() => ({ status: 204, headers: { location } }));
  setAuthHeader('secret');
  const fields = {
    'x-amz-signature': '7',
    'x-amz-security-token': '6',
    'x-amz-date': '5',
    'x-amz-credential': '4',
    'x-amz-algorithm': '3',
    policy: '2',
    key: '1',
  };
  const reply = await sendFileToS3(
    { url: server.url, fields },
    { name: 'scan.pdf', type: 'application/pdf', uri: '/cache/scan.pdf' },
  );
  await server.stop();

  expect([reply.status, reply.headers.location]).toEqual([204, location]);
  const [{ headers, text }] = server.seen;
  expect(headers.authorization).toBeUndefined();
  expect([...text.matchAll(/ name="([^"]+)"/g)].map(([, name]) => name)).toEqual([
    'key',
    'policy',
    'x-amz-algorithm',
    'x-amz-credential',
    'x-amz-date',
    'x-amz-security-token',
    'x-amz-signature',
    'file',
  ]);
  expect(text).toMatch(/filename="scan.pdf"\r\nContent-Type: application\/pdf\r\n\r\ncontent\r\n/);
});
