import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { ask, Newest } from '@/core/requests/ask';
import { camelCaseName } from '@/core/text';
import { readCopiedText } from '@/platform/clipboard';
import type { Body } from '@/services/operation';
import type { ReplyWith } from '@/services/request';
import type { DoctorSearchItem } from './AutoFillDoctorDetails';
import type { DoctorEntry } from './doctorLink';

const SEARCH_DELAY_MS = 500;
const MIN_LETTERS = 3;

type Found = Omit<DoctorSearchItem, 'name' | 'initials'>;

/** The field that takes a doctor's link or name, with its suggestions. */
export function useDoctorEntry(
  search: (body: Body) => Promise<ReplyWith<{ list: Found[] }>>,
  isName: (text: string) => boolean = () => true,
) {
  const [entry, setEntry] = useState<DoctorEntry>({ url: '', isFromSlug: false, slug_url: '' });
  const [autocompleteList, setAutocompleteList] = useState<DoctorSearchItem[]>([]);
  const [searches] = useState(() => new Newest());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const setUrl = (url: string) => setEntry((now) => ({ ...now, url, isFromSlug: false }));

  function stopSuggesting() {
    clearTimeout(timer.current);
    searches.cancel();
    setAutocompleteList([]);
  }

  async function suggest(text: string) {
    const answer = await ask((cancelToken) => search({ search: text.trim(), cancelToken }), {
      newest: searches,
      say: false,
    });
    if (!answer.ok) return;
    const found = answer.reply.list ?? [];
    setAutocompleteList(found.map((item) => ({ ...item, ...camelCaseName(item) })));
  }

  return {
    entry,
    empty: () => setEntry((now) => ({ ...now, url: '' })),
    async paste() {
      const url = await readCopiedText().catch(() => '');
      if (url) setUrl(url);
    },
    fieldProps: {
      label: 'Search by doctor name (or) Paste link',
      value: entry.url,
      autocompleteList,
      onBlur: stopSuggesting,
      onChangeText(url: string) {
        setUrl(url);
        if (url.length < MIN_LETTERS || !isName(url)) return stopSuggesting();
        clearTimeout(timer.current);
        timer.current = setTimeout(() => void suggest(url), SEARCH_DELAY_MS);
      },
      itemSelected({ name, short_url_slug }: DoctorSearchItem) {
        stopSuggesting();
        setEntry({ url: name, isFromSlug: true, slug_url: short_url_slug });
        Keyboard.dismiss();
      },
    },
  };
}
