/** Who wants the way back, the newest first. */
export function claims<Handler>() {
  let entries: { handler: Handler }[] = [];
  return {
    all: () => entries.map(({ handler }) => handler),
    add(handler: Handler) {
      const entry = { handler };
      entries = [entry, ...entries];
      return () => {
        entries = entries.filter((other) => other !== entry);
      };
    },
  };
}

const modals = claims<() => void>();
const handlers = claims<() => boolean>();

export const holdBack = modals.add;
export const claimBack = handlers.add;

/** False when neither a modal window nor a handler has taken the press. */
export function offerBack(): boolean {
  const [modal] = modals.all();
  if (!modal) return handlers.all().some((handler) => handler());
  modal();
  return true;
}
