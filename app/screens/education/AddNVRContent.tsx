import { useLayoutEffect, useMemo, useState } from 'react';
import { Button } from '@/components/Button';
import { GrowingList } from '@/components/lists/GrowingList';
import { usePicksOnTop } from '@/components/lists/usePicksOnTop';
import { Screen } from '@/components/Screen';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { type Call, saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { useOnSpecialization } from '@/core/session/useProfile';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';
import {
  pemGetAllArticles,
  pemGetAllArticlesKeywords,
  searchAllArticleContent,
} from '@/services/education';
import type { ReplyWith } from '@/services/request';
import { SkipButton } from './compose/DraftParts';
import { beginDraftFor, useDraft } from './compose/draft';
import { canBeClosed, goOnToRating, isForOnePatient } from './compose/exits';
import { LimitWarning, PickRow, SuggestedKeywords, WriteBar } from './compose/PickerParts';
import { isPicked, picksAfter, shownArticles } from './compose/picks';
import { ArticleSearchBar, ResultCount } from './library/ArticleSearchBar';
import { ALL } from './library/lists';
import { useArticleSearch } from './library/useArticleSearch';
import type { ArticlePickerParams, ComposerParams } from './params';
import { CloseButton, FootBar, StepBar } from './parts/Bars';
import { NO_MATCH, NoArticles } from './parts/Nothing';
import { listOf, type PEMArticleRecord, type PEMKeywordRecord } from './records';
import { SET_NVR_CONTENT } from './shareSlice';

interface Props {
  navigation: AppNavigation;
  route?: { params: ArticlePickerParams | undefined };
  /** Inside the waiting screen, which has the header and the buttons. */
  isFromInstantConsultation?: boolean;
}

function useRows<Row>(key: string, call: Call<ReplyWith<{ response: Row[] }>>) {
  const { face, reload, ...load } = useLoaded([key], async (need) =>
    listOf<Row>((await need(call, { none: saysNone }))?.response),
  );
  return { face, retry: reload, rows: 'data' in load ? load.data : undefined };
}

/** Other articles begin at the top, where the picks are. */
const followsNoRow = { disabled: true };

/** Where a doctor picks up to three articles for a post. */
export function AddNVRContent({ navigation, route, isFromInstantConsultation }: Props) {
  const { doNotNavigate: _, isDoctor: __, ...entry } = route?.params ?? {};
  const isForOne = isForOnePatient(entry);
  const picks = useDraft().NVRContent;
  const [keyword, setKeyword] = useState(ALL);
  const [isOverLimit, setIsOverLimit] = useState(false);
  const articles = useRows<PEMArticleRecord>(keyword, () => pemGetAllArticles(keyword, true));
  const keywords = useRows<PEMKeywordRecord>('', () => pemGetAllArticlesKeywords());
  useOnSpecialization(() => {
    void articles.retry();
    void keywords.retry();
  });
  const search = useArticleSearch(searchAllArticleContent);

  useLayoutEffect(() => {
    if (isForOne) beginDraftFor(entry.patient_id);
  }, [isForOne, entry.patient_id]);

  const source = search.text ? { ...search, rows: search.results } : articles;
  const first = usePicksOnTop(picks, [source.rows]);
  const shown = useMemo(
    () => (source.rows ? shownArticles(first, source.rows) : picks),
    [first, picks, source.rows],
  );
  const retry = () => {
    void source.retry();
    if (keywords.face === 'failed') void keywords.retry();
  };

  const touch = (article: PEMArticleRecord) => {
    const next = picksAfter(picks, article);
    setIsOverLimit(!next);
    if (next) put(SET_NVR_CONTENT, next);
  };
  const compose = (how?: ComposerParams) =>
    openRoute(navigation, 'AddShareContent', { ...entry, ...how });

  const head = search.isOn ? (
    search.results.length > 0 && <ResultCount count={twoDigits(search.results.length)} />
  ) : (
    <SuggestedKeywords
      keywords={keywords.rows ?? []}
      selected={keyword}
      choose={setKeyword}
      openSearch={search.open}
    />
  );
  const page = (
    <>
      {search.isOn && <ArticleSearchBar search={search} />}
      <GrowingList
        data={shown}
        keyExtractor={({ article_id }) => String(article_id)}
        maintainVisibleContentPosition={followsNoRow}
        keyboardShouldPersistTaps="handled"
        ListHeaderComponent={head || null}
        ListFooterComponent={
          source.rows?.length ? null : <NoArticles face={source.face} retry={retry} {...NO_MATCH} />
        }
        renderItem={({ item }) => (
          <PickRow item={item} isSelected={isPicked(picks, item)} onPress={() => touch(item)} />
        )}
      />
      {isOverLimit && <LimitWarning />}
    </>
  );
  if (isFromInstantConsultation) return page;

  return (
    <Screen backgroundColor={palette.white}>
      <StepBar
        title={isForOne ? 'Share Patient Education Content' : 'Add Content'}
        close={isForOne ? undefined : navigation.goBack}
      >
        {entry.isFromAfterConsultation ? (
          <SkipButton onPress={() => goOnToRating(navigation, entry)} />
        ) : (
          canBeClosed(entry) && <CloseButton onPress={navigation.goBack} />
        )}
      </StepBar>
      {page}
      <FootBar>
        {isForOne && picks.length === 0 && <WriteBar open={compose} />}
        {isForOne && picks.length > 0 && <Button title="Preview" onPress={() => compose()} />}
        {!isForOne && (
          <Button
            title="Continue"
            disabled={picks.length === 0}
            onPress={() => openRoute(navigation, 'AddPatientShareContent')}
          />
        )}
      </FootBar>
    </Screen>
  );
}
