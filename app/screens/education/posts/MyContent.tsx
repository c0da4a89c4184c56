/*
 * Pages through the doctor's posts and keeps the rows in step with whatever is done to them. New
 * rows are first shown as they come and then completed by further requests, whose results enter
 * through `updateContentFeed`. The same function serves the post actions and the opened post's
 * page, so an edit made anywhere reaches the rows and the listeners of the event.
 */
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import { PagedList } from '@/components/lists/PagedList';
import { AppEventBus } from '@/core/eventBus';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { usePages } from '@/core/requests/usePages';
import { useAppSelector } from '@/core/store/hooks';
import { useOnChange } from '@/core/useOnChange';
import { pemContentFeeds } from '@/services/education';
import { loadAllContent } from '../library/lists';
import type { PostEdit } from '../params';
import { Nothing } from '../parts/Nothing';
import type { Id, SharedContentRecord } from '../records';
import { ContentCard } from './ContentCard';
import { completePost } from './doctorPosts';
import { POST_EDITED } from './edits';
import { feedEnd, feedPage, postIdOf } from './feedPage';
import { usePostActions } from './usePostActions';

/**
 * Kept small because of the requests that follow: 6 posts with three each make 18 for a page.
 */
const POSTS_PER_PAGE = 6;

interface Props {
  navigation: AppNavigation;
  /** The top of the home, which scrolls with the posts. */
  header: ReactElement;
}

/** The doctor's own posts, the latest first. */
export function MyContent({ navigation, header }: Props) {
  const reloadMyContent = useAppSelector((state) => state.PEMReducer.reloadMyContent);
  /** Each post asks three times for itself: the next page waits until these are nearly through. */
  const lastShares = useRef<Promise<unknown>>(undefined);
  // Ids of the posts already asked for. Rows also change with each edit, and without this set the
  // completing edits would start the requests over and over.
  const completed = useRef(new Set<Id>());
  const pages = usePages([reloadMyContent], {
    idOf: postIdOf,
    load: async (page, need) => {
      // Page 1 starts the feed afresh, so the set is emptied and its posts are completed again;
      // later pages wait for the requests of the one before.
      if (page > 1) await lastShares.current;
      else completed.current.clear();
      return feedPage(need, pemContentFeeds, POSTS_PER_PAGE, page);
    },
  });
  useOnChange([reloadMyContent], loadAllContent);

  const { rows, change, remove } = pages;
  const newestRows = useRef(rows);
  // Lets the callback below see the latest rows without depending on them; otherwise it would be a
  // new function after each edit, and so would all that is built on it.
  newestRows.current = rows;
  const updateContentFeed = useCallback(
    (edit: PostEdit) => {
      // Running the edit first finds the posts it concerns, since it returns the others unchanged,
      // and `change` is called for those alone.
      for (const post of newestRows.current) if (edit(post) !== post) change(postIdOf(post), edit);
      AppEventBus.emit(POST_EDITED, edit);
    },
    [change],
  );

  useEffect(() => {
    const arrived = rows.filter((post) => !completed.current.has(postIdOf(post)));
    // Keeps the promise as it is when rows changed merely by an edit. An empty `Promise.all` would
    // resolve at once, and the next page would no longer wait.
    if (arrived.length === 0) return;
    // Marked before the requests start, so a change of rows while they run doesn't ask for the
    // same posts twice.
    for (const post of arrived) completed.current.add(postIdOf(post));
    lastShares.current = Promise.all(arrived.map((post) => completePost(post, updateContentFeed)));
  }, [rows, updateContentFeed]);

  const { actions, dialogs } = usePostActions(navigation, {
    edit: updateContentFeed,
    remove,
    likedText: 'Liked Successfully',
  });
  const postOnPress = useCallback(
    (item: SharedContentRecord) =>
      openRoute(navigation, 'FeedDetailsScreen', { item, updateContentFeed, delPost: remove }),
    [navigation, updateContentFeed, remove],
  );

  return (
    <>
      <PagedList
        pages={pages}
        noun="posts"
        empty={<Nothing title={pages.message ?? 'No Data Found'} />}
        ListHeaderComponent={header}
        contentContainerStyle={feedEnd}
        automaticallyAdjustKeyboardInsets
        showsVerticalScrollIndicator={false}
        renderItem={({ item }) => (
          // With its own key a reused row doesn't inherit the menu or the typed comment of another post.
          <ContentCard
            key={postIdOf(item)}
            contentItem={item}
            actions={actions}
            postOnPress={postOnPress}
          />
        )}
      />
      {dialogs}
    </>
  );
}
