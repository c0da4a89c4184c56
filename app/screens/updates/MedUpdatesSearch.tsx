/*
 * Turns typed words into a list of matching articles. The search hook holds the text, the rows
 * found and the failure flag, and the screen hands the hook's functions straight to the field, the
 * list and the retry views. The list is drawn only while the network is there, the trimmed text
 * isn't empty and at least one row has come. Otherwise the same space holds a notice or stays
 * blank. A tap on a card closes the keyboard first and then opens the article by its id.
 */
import { useCallback } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { GrowingList } from '@/components/lists/GrowingList';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import {
  MedUpdatesNetworkErrorView,
  MedUpdatesNoDataView,
} from '@/components/views/MedUpdatesViews';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useIsOnline } from '@/core/useNetwork';
import { Pressable } from '@/platform/pressable';
import { SmallMedCard } from './cards/SmallMedCard';
import { articleParams } from './params';
import { ListFoot, NotLoaded } from './parts/pieces';
import { SearchField } from './search/SearchField';
import { useSearch } from './search/useSearch';
import { useMedTheme } from './theme/useMedTheme';

/** Finds articles of every speciality by their words. */
export function MedUpdatesSearch({ navigation, route }: ScreenProps<'MedUpdatesSearch'>) {
  const { containerBackground, BW_Color } = useMedTheme();
  const sides = usePageSides();
  const isOnline = useIsOnline();
  // The route may come without params, and the search then starts with an undefined journal type.
  const search = useSearch(route.params?.selectedJournalType);
  const { text, rows, total, hasFailed } = search;
  const open = useCallback(
    (id: number) => {
      Keyboard.dismiss();
      openRoute(navigation, 'NVRMedDetails', articleParams(id, 'med_for_you'));
    },
    [navigation],
  );

  // Picks what stands in for the list, in order of precedence. A lost network comes before
  // everything else, then blank space while nothing is typed or a search runs. If the loading
  // check came last, the view for no data would show before the first answer is in.
  const notice = () => {
    if (!isOnline) return <MedUpdatesNetworkErrorView />;
    if (text === '' || search.isLoading) return null;
    // A failure with rows on screen is reported by the foot of the list instead, so the articles
    // already found stay readable.
    return hasFailed ? <NotLoaded onRetry={search.retry} /> : <MedUpdatesNoDataView />;
  };

  return (
    <Screen backgroundColor={containerBackground}>
      <SearchField
        text={text}
        onChangeText={search.type}
        onClear={search.clear}
        onBack={navigation.goBack}
      />
      {isOnline && text.trim() !== '' && rows.length > 0 ? (
        <>
          <View style={[styles.count, sides]}>
            <Text variant="secondary" accessibilityLiveRegion="polite" style={{ color: BW_Color }}>
              {`${total} ${total > 1 ? 'Articles' : 'Article'}`}
            </Text>
          </View>
          <GrowingList
            // Other words start at the top.
            key={text.trim()}
            data={rows}
            keyExtractor={(_, index) => String(index)}
            renderItem={({ item }) => <SmallMedCard item={item} searchText={text} onOpen={open} />}
            ListFooterComponent={
              <ListFoot
                isLoading={search.loadMoreSearch}
                hasFailed={hasFailed}
                onRetry={search.retry}
              />
            }
            contentContainerStyle={{ ...styles.list, ...sides }}
            keyboardShouldPersistTaps="handled"
            onEndReached={search.more}
            onEndReachedThreshold={0.8}
          />
        </>
      ) : (
        <Pressable accessible={false} tabIndex={-1} style={styles.rest} onPress={Keyboard.dismiss}>
          {notice()}
        </Pressable>
      )}
    </Screen>
  );
}

/**
 * The rest area stretches over all the space below the field, so a tap anywhere in it closes the
 * keyboard.
 */
const styles = StyleSheet.create({
  count: { paddingVertical: 12 },
  list: { paddingBottom: 24 },
  rest: { flex: 1, cursor: 'auto' },
});
