import { asOneWrite } from '@/services/unanswered';
import { type Call, Newest } from './ask';
import { type Need, runLoad } from './load';

/**
 * For a record that is saved whole, though others may have changed it since its screen was opened: `send`
 * gets what is stored by now, to lay over it only what was changed here. What can't be read is not saved.
 */
export const overStored =
  <Stored, Reply>(
    read: (need: Need) => Promise<Stored>,
    send: (stored: Stored) => Promise<Reply>,
  ): Call<Reply> =>
  () =>
    asOneWrite(async () => {
      const stored = await runLoad(new Newest(), read);
      if (!stored?.ok) throw stored?.failure.message;
      return send(stored.data);
    });
