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

/**
 * What was changed in a form since it was opened. Some fields are true only beside others, such as a town beside
 * its pincode: one comes along when those that it `belongsTo` were changed.
 */
export function changesOf<Form extends object>(
  opened: Form,
  form: Form,
  belongsTo: (name: string) => string[] = () => [],
): Partial<Form> {
  const textOf = (fields: Form, name: string) => JSON.stringify(fields[name as keyof Form]);
  const isChanged = (name: string) => textOf(form, name) !== textOf(opened, name);
  const changes = Object.entries(form).filter(([name]) =>
    [name, ...belongsTo(name)].some(isChanged),
  );
  return Object.fromEntries(changes) as Partial<Form>;
}
