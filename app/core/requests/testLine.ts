import { act } from '@testing-library/react-native';
import type { ServiceReply } from '@/services/request';

/** The fields are the test's own. */
type TestReply = ServiceReply & Record<string, any>;

/** For tests: a backend whose requests wait until they are answered, in any order. */
export function testLine<Asked>() {
  const asked: Asked[] = [];
  const open: { resolve: (reply: TestReply) => void; reject: (text: string) => void }[] = [];
  return {
    asked,
    call: (what: Asked) => {
      asked.push(what);
      return new Promise<TestReply>((resolve, reject) => open.push({ resolve, reject }));
    },
    /** Answers the last request, or the one at that place. A text is a broken line. */
    answer: (reply: Partial<TestReply> | string, place = -1) =>
      act(async () => {
        const { resolve, reject } = open.at(place)!;
        if (typeof reply === 'string') reject(reply);
        else resolve({ statusCode: 200, ...reply });
      }),
  };
}
