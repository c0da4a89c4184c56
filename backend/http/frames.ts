/** The fields of a socket's message; none when it is no JSON. */
export function fieldsOf<Message>(frame: string): Partial<Message> {
  try {
    return Object(JSON.parse(frame));
  } catch {
    return {};
  }
}
