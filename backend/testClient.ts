import axios from 'axios';
import { type BackendOptions, createBackend } from './server';

const APPLICATION_TOKEN = '0'.repeat(56);

/** Asks whatever the answer's HTTP status. */
export const http = axios.create({ validateStatus: () => true });

/** A backend of one's own for a test file, with fresh records for each test. */
export function testBackend(options: BackendOptions = {}) {
  const backend = createBackend({ port: 0, ...options });
  const { practice } = backend;
  jest.setTimeout(30_000);
  beforeAll(() => backend.start());
  afterAll(() => backend.stop());
  beforeEach(() => practice.reset({ busyDay: 40, largeClinic: 10 }));

  /** The reply's body, with the HTTP status as `http`. */
  async function call(operation: string, data: object = {}, authorization = APPLICATION_TOKEN) {
    const [method, path] = operation.split(' ');
    const reply = await http.request({
      method,
      url: `${backend.url}/api/main/${path}`,
      headers: authorization ? { authorization } : undefined,
      data: method === 'GET' ? undefined : data,
    });
    return { http: reply.status, ...reply.data };
  }

  /** Signs in one of those whom the backend prints when it starts. */
  async function tokenOf(phone: string, user_type: 'doctor' | 'patient' | 'staff' = 'doctor') {
    const path = user_type === 'staff' ? 'auth/staff-login-rev1' : 'auth/login-rev2';
    const body = { phone_no: `+91${phone}`, user_type, password: 'namaste' };
    return (await call(`POST ${path}`, body)).user.id_token as string;
  }

  return {
    backend,
    practice,
    call,
    tokenOf,
    /** The code that was sent last. */
    lastCode: () => practice.signIn.messages.at(-1)?.code,
  };
}
