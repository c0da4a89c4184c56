import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { parseBoolean } from '@/core/text';
import type { Id, PEMArticleRecord } from '../records';
import type { Section } from './lists';
import { type Reader, setArticleSaved } from './saving';

/** The bookmark of a section's row, and for a doctor its share button. */
export function rowActions(
  navigation: AppNavigation,
  reader: Reader,
  section: Section,
  item: PEMArticleRecord,
  reload: () => void,
) {
  const share = () => openRoute(navigation, 'AddPatientShareContent', { isShareNVR: true, item });
  return {
    item,
    isSaved: !section.filter || parseBoolean(item.bookmarked),
    saveArticle: (id: Id) => void setArticleSaved(reader, id, true, reload),
    removeArticle: (id: Id) => void setArticleSaved(reader, id, false, reload),
    shareArticle: reader === 'doctor' ? share : undefined,
  };
}
