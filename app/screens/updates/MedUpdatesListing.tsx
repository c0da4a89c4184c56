import { useCallback, useMemo, useState } from 'react';
import { type NativeScrollEvent, StyleSheet, View } from 'react-native';
import { GrowingList } from '@/components/lists/GrowingList';
import { Screen } from '@/components/Screen';
import {
  MedUpdatesNetworkErrorView,
  MedUpdatesNoDataView,
} from '@/components/views/MedUpdatesViews';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useIsOnline } from '@/core/useNetwork';
import { LargeMedCard } from './cards/LargeMedCard';
import { ALL_TYPES, isOfType } from './filter/filterRules';
import { isNearEnd } from './listing/listingRules';
import { useListing } from './listing/useListing';
import { MedUpdatesHeader } from './MedUpdatesHeader';
import { articleParams } from './params';
import { NVRSupportContact } from './parts/NVRSupportContact';
import { ListFoot, NotLoaded, SectionTitle } from './parts/pieces';
import { ThemeSheet } from './theme/ThemeSheet';
import { useMedTheme } from './theme/useMedTheme';

/** One section of the home, whole. */
export function MedUpdatesListing({ navigation, route }: ScreenProps<'MedUpdatesListing'>) {
  const { med_type, title } = route.params;
  const { containerBackground } = useMedTheme();
  const isOnline = useIsOnline();
  const [journalType, setJournalType] = useState(ALL_TYPES);
  const [isThemeOpen, setIsThemeOpen] = useState(false);
  const { pages, medListing } = useListing(med_type, journalType);
  const shown = useMemo(
    () => medListing.filter((item) => isOfType(item, journalType)),
    [medListing, journalType],
  );
  const open = useCallback(
    (id: number) => openRoute(navigation, 'NVRMedDetails', articleParams(id, med_type)),
    [navigation, med_type],
  );
  const getNextAvailableData = ({ contentOffset, contentSize }: NativeScrollEvent) => {
    if (isNearEnd(contentOffset.y, contentSize.height, medListing.length)) void pages.more();
  };

  const body = () => {
    if (!isOnline) return <MedUpdatesNetworkErrorView />;
    if (pages.face === 'loading') return null;
    if (pages.face === 'failed') return <NotLoaded onRetry={pages.reload} />;
    if (pages.rows.length === 0) return <MedUpdatesNoDataView text={pages.message} />;
    return (
      <GrowingList
        data={shown}
        keyExtractor={({ journal }) => String(journal.id)}
        renderItem={({ item }) => (
          <View style={styles.column}>
            <LargeMedCard item={item} onOpen={open} style={styles.card} />
          </View>
        )}
        ListHeaderComponent={
          <View style={styles.column}>
            <NVRSupportContact />
            <SectionTitle text={title} />
          </View>
        }
        ListFooterComponent={
          <ListFoot
            isLoading={pages.next === 'loading'}
            hasFailed={pages.next === 'failed'}
            onRetry={pages.more}
          />
        }
        contentContainerStyle={styles.list}
        refreshing={pages.isRefreshing}
        onRefresh={pages.reload}
        onScroll={({ nativeEvent }) => getNextAvailableData(nativeEvent)}
        // Rows of another type take no room, so the list may be too short to scroll.
        onEndReached={pages.more}
      />
    );
  };

  return (
    <Screen backgroundColor={containerBackground}>
      <MedUpdatesHeader
        isBack
        onBackPress={navigation.goBack}
        navigation={navigation}
        showJournalTypeFilter
        selectedJournalType={journalType}
        setSelectedJournalType={setJournalType}
        themeModal={() => setIsThemeOpen(true)}
      />
      {body()}
      {isThemeOpen && <ThemeSheet close={() => setIsThemeOpen(false)} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 24 },
  column: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingHorizontal: 16 },
  card: { marginBottom: 16 },
});
