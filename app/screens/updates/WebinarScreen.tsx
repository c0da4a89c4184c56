/*
 * Shows two lists of webinars under two tabs, index 0 for those to come and 1 for those past. The
 * index picks the load, the wording of an empty list and the kind of card, so the lists, the
 * wordings and the headings must keep the same order. A turn to another tab sets the index and
 * loads that list again. A card can ask for both lists to be reloaded.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebinarArt } from '@/assets/art/WebinarArt';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { EmptyView } from '@/components/lists/EmptyView';
import { GrowingList } from '@/components/lists/GrowingList';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { TabbedComponent } from '@/components/tabs/ResponsiveTabs';
import type { TabSwitcherHandle } from '@/components/tabs/TabSwitcher';
import { useSwipe } from '@/components/tabs/useSwipe';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { MainWebinarCard } from './MainWebinarCard';
import { useWebinarLists } from './webinar/useWebinarLists';
import type { WebinarRecord } from './webinarRecords';

/**
 * Wording by tab index. A message from the load takes the place of the text here; only null or
 * undefined falls back to it, so an empty message would be shown as it is.
 */
const whenEmpty = [
  {
    title: 'No Upcoming Webinars',
    text: 'You will see all upcoming webinars listed here once they are scheduled by the Noverra team.',
  },
  {
    title: 'No Past Webinars',
    text: 'You will see the webinars you registered for listed here once they are completed.',
  },
];

/** The webinars to come, and those that the doctor has attended. */
export function WebinarScreen({ navigation, route }: ScreenProps<'WebinarScreen'>) {
  const { isTablet } = useWindowSize();
  const [tab, setTab] = useState(0);
  const lists = useWebinarLists();
  const tabs = useRef<TabSwitcherHandle>(null);
  // The tab component isn't given the current index, so a swipe has to move it through its handle.
  // Setting the index here instead would change the list and leave the heading behind. The handle
  // is read at the time of the swipe, because it is null until the tabs are mounted.
  const swipe = useSwipe(
    () => tabs.current?.moveToNext(),
    () => tabs.current?.moveToPrev(),
  );
  // Reloads both lists whichever tab is shown, so the hidden one isn't left with what it held
  // before. Neither call waits for the other.
  const refreshList = () => {
    void lists[1].reload();
    void lists[0].reload();
  };

  // The list's key changes with the number of columns, so going from 1 to 2 mounts a new list; a
  // mounted FlatList refuses that change. Row keys join id and index, so a webinar that appears
  // twice, as "7 0" and "7 3", still has a key of its own in each place.
  const list = (webinars: WebinarRecord[]) => (
    <GrowingList
      key={String(isTablet)}
      data={webinars}
      numColumns={isTablet ? 2 : 1}
      keyExtractor={({ webinar_id }, index) => `${webinar_id} ${index}`}
      renderItem={({ item }) => (
        <MainWebinarCard
          // The list hands a row from one webinar to the next; a registration must not go along.
          key={item.webinar_id}
          item={item}
          typeOfWebinar={tab === 1}
          navigation={navigation}
          refreshList={refreshList}
          style={isTablet ? styles.half : styles.whole}
        />
      )}
      ListEmptyComponent={
        <EmptyView
          picture={<WebinarArt width={250} height={120} />}
          title={whenEmpty[tab].title}
          text={lists[tab].message ?? whenEmpty[tab].text}
          style={styles.empty}
        />
      }
      contentContainerStyle={isTablet ? styles.wideList : styles.list}
    />
  );

  // The tab component is told to ignore swipes, and the handlers lie on the body instead. That way
  // a swipe also works where the list is empty or hasn't loaded. The list function itself is the
  // child of Loaded, which supplies the webinars.
  return (
    <Screen showMenu currrentScene={route.name} onNavigate={navigation}>
      <UniversalNavigationHeader title="Webinars" hideBack />
      <TabbedComponent
        ref={tabs}
        fills
        IgnoreSwipe
        isRemoveBorder
        isRemoveMargin
        isRemovePadding
        tab1Heading="Upcoming Webinars"
        tab2Heading="Past Webinars"
        onTabChanged={(next) => {
          // The reload goes by the new index, since the tab of this render is still the old one.
          setTab(next);
          void lists[next].reload();
        }}
        child={
          <View {...swipe} style={styles.body}>
            <Loaded load={lists[tab]} loading={null} failedTitle="The webinars could not be loaded">
              {list}
            </Loaded>
          </View>
        }
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center' },
  list: { paddingTop: 16, paddingBottom: 100 },
  wideList: { paddingTop: 20, paddingBottom: 100, paddingHorizontal: 14 },
  whole: { marginHorizontal: 16, marginBottom: 13 },
  half: { flexGrow: 1, marginHorizontal: 10, marginBottom: 20 },
  empty: { marginTop: 80 },
});
