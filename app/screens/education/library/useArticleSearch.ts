import { useRef, useState } from 'react';
import { saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import type { ReplyWith } from '@/services/request';
import { listOf, type PEMArticleRecord } from '../records';
import type { FetchFace } from '../slice';

const none: PEMArticleRecord[] = [];

/** A search that asks at each key. The results before stay on show until the newest arrive. */
type Search = (text: string) => Promise<ReplyWith<{ data: PEMArticleRecord[] }>>;

export function useArticleSearch(service: Search | undefined) {
  const [isOn, setIsOn] = useState(false);
  const [text, setText] = useState('');
  const [asked, setAsked] = useState<string>();
  const load = useLoaded(
    [asked],
    async (need) => {
      const reply = await need(() => service!(asked!), { none: saysNone });
      return listOf<PEMArticleRecord>(reply?.data);
    },
    { when: asked !== undefined },
  );
  const shown = useRef(none);
  if (load.face === 'ready') shown.current = load.data;
  else if (load.face === 'failed' || asked === undefined) shown.current = none;

  return {
    isOn,
    text,
    results: shown.current,
    face: (asked === undefined ? 'ready' : load.face) as FetchFace,
    retry: load.reload,
    open: () => setIsOn(true),
    type: (typed: string) => {
      setText(typed);
      setAsked(typed);
    },
    /** Empties the field and asks for nothing. */
    clear: () => setText(''),
    close: () => {
      setIsOn(false);
      setText('');
      setAsked(undefined);
    },
  };
}

export type ArticleSearch = ReturnType<typeof useArticleSearch>;
