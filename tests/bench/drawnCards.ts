/**
 * Which cards of appointments or posts React has drawn, also where the page looks the same afterwards. React
 * reports each commit to a hook that developer tools use, in finished builds too. These functions run
 * in the page.
 */

interface Fiber {
  flags: number;
  memoizedProps: {
    data?: { appointment_id?: string; actions?: unknown };
    contentItem?: { doctor_shared_content_id: string };
  } | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** Before the application starts. */
export function watchCommits(): void {
  const drawn = new Set<string>();
  let before = new Set<Fiber>();
  /** Set on what was drawn; a fiber that a commit left alone keeps its old flags. */
  const PERFORMED_WORK = 1;

  const onCommitFiberRoot = (_renderer: unknown, root: { current: Fiber }) => {
    const cards = new Set<Fiber>();
    const open: Fiber[] = [root.current];
    for (let fiber = open.pop(); fiber; fiber = open.pop()) {
      if (fiber.sibling) open.push(fiber.sibling);
      const { data, contentItem } = fiber.memoizedProps ?? {};
      const id = data?.actions ? data.appointment_id : contentItem?.doctor_shared_content_id;
      if (id) {
        cards.add(fiber);
        const isDrawn = !before.has(fiber) && (fiber.flags & PERFORMED_WORK) !== 0;
        if (isDrawn) drawn.add(id);
      } else if (fiber.child) {
        open.push(fiber.child);
      }
    }
    before = cards;
  };
  Object.assign(window, {
    drawnCards: drawn,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot,
      onCommitFiberUnmount: () => {},
    },
  });
}

/** How many cards were drawn since the last question. */
export function countDrawnCards(): number {
  const { drawnCards } = window as unknown as { drawnCards: Set<string> };
  const count = drawnCards.size;
  drawnCards.clear();
  return count;
}
