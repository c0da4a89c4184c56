import { useEffect } from 'react';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { reloadSection, savedByPatient } from './library/lists';
import { rowActions } from './library/rowActions';
import { SectionList } from './library/SectionList';
import type { PEMArticleRecord } from './records';

export function SavedContentsPatient({ navigation, route }: ScreenProps<'SavedContentsPatient'>) {
  const fetchAll = route.params?.fetchAll;
  useEffect(() => reloadSection(savedByPatient), []);

  const reload = () => {
    reloadSection(savedByPatient);
    fetchAll?.();
  };
  const rowOf = (item: PEMArticleRecord) => ({
    ...rowActions(navigation, 'patient', savedByPatient, item, reload),
    viewArticleDetails: () =>
      openRoute(navigation, 'ArticleDetails', {
        item,
        category: savedByPatient.name,
        isFromViewAll: true,
        isFromPatient: true,
        fetchAll,
      }),
  });

  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader title="Content Saved By You" goBack={navigation.goBack} />
      <SectionList section={savedByPatient} rowOf={rowOf} />
    </Screen>
  );
}
