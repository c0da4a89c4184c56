import { useLayoutEffect, useRef, useState } from 'react';
import { ask } from '@/core/requests/ask';
import { usePages } from '@/core/requests/usePages';
import { useAppSelector } from '@/core/store/hooks';
import { getAllContentPEMPatient, getPEMFollowup } from '@/services/education';
import { feedPage, postIdOf } from '../posts/feedPage';
import { type FollowUpDoctorRecord, listOf, type SharedContentRecord } from '../records';
import { fetchReactions, heldPosts, setPosts } from './feed';

const POSTS_PER_PAGE = 10;

/** Pages through the patient's posts, puts them into the store, and gives them as the store has them. */
export function usePatientFeed() {
  const content = useAppSelector((state) => state.PEMPatientContentReducer.content);
  const [doctors, setDoctors] = useState<FollowUpDoctorRecord[]>([]);
  const pages = usePages([], {
    idOf: postIdOf,
    load: (page, need) => {
      // The posts don't wait for the doctors, and do without them.
      void ask(() => getPEMFollowup(), { say: false }).then(
        (answer) => answer.ok && setDoctors(listOf(answer.reply.data)),
      );
      return feedPage(need, getAllContentPEMPatient, POSTS_PER_PAGE, page);
    },
  });

  const stored = useRef(new WeakSet<SharedContentRecord>());
  useLayoutEffect(() => {
    const held = new Map(heldPosts().map((post) => [postIdOf(post), post]));
    const arrived = pages.rows.filter((row) => !stored.current.has(row));
    // A post that was read again keeps its likes and comments until they have been too.
    for (const row of arrived) held.set(postIdOf(row), { ...held.get(postIdOf(row)), ...row });
    setPosts(pages.rows.map((row) => held.get(postIdOf(row)) ?? row));
    arrived.forEach((row, index) => {
      stored.current.add(row);
      fetchReactions(row, index);
    });
  }, [pages.rows]);
  useLayoutEffect(() => () => setPosts([]), []);

  // The store follows one drawing late; a list without rows would ask for the next page at once.
  return { pages: { ...pages, rows: content.length > 0 ? content : pages.rows }, doctors };
}
