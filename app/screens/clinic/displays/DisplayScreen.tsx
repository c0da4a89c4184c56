/*
 * Loads the displays of the clinic that the user is acting for and lists them as cards, in two
 * columns on a tablet and one on a phone. The clinic id drives everything: it keys the load, goes
 * into each card's link, and sends the user back when it is empty. Loaded chooses between the
 * failure title and the list, and the list itself shows the empty picture.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { NoDisplaysArt } from '@/assets/art/NoDisplaysArt';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { EmptyView } from '@/components/lists/EmptyView';
import { GrowingList } from '@/components/lists/GrowingList';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { displayappt } from '@/services/clinic';
import { DisplayCard, type QueueDisplayRecord } from './DisplayCard';

/** The queue displays of the selected clinic, each with the link of its page. */
export function DisplayScreen({ navigation }: ScreenProps<'DisplayScreen'>) {
  const { isTablet } = useWindowSize();
  // A missing clinic id becomes an empty string, which both the load's condition and the effect
  // below treat as no clinic.
  const { clinicId = '' } = useActing();
  const load = useLoaded(
    [clinicId],
    async (need): Promise<QueueDisplayRecord[]> => {
      // An answer that saysNone recognises counts as no displays instead of a failure. The reply
      // may then be absent, which is why its data is read with a fallback to an empty array.
      const reply = await need(() => displayappt({ clinic_id: clinicId }), { none: saysNone });
      return [...(reply?.data ?? [])];
    },
    {
      when: clinicId !== '',
      loader: 'busy',
      // The snack bar appears only for a failure that brought no reply; one with a reply is left
      // to the failed state that Loaded shows.
      onFailed: ({ reply, message }) => reply || showSnackBar(message),
    },
  );
  // A doctor's own practice has no displays.
  useEffect(() => {
    // Runs again when the clinic changes, so switching in the header to a practice without a
    // clinic also leaves the screen.
    if (!clinicId) navigation.goBack();
  }, [clinicId, navigation]);

  // The list is keyed by isTablet, so a change between phone and tablet width mounts it afresh
  // with the new number of columns.
  return (
    <Screen>
      <NavigationHeaderMyClinic hideDoctors />
      <UniversalNavigationHeader title="Displays" goBack={navigation.goBack} />
      <Loaded load={load} loading={null} failedTitle="The displays could not be loaded">
        {(displays) => (
          <GrowingList
            key={String(isTablet)}
            data={displays}
            keyExtractor={({ display_id }) => String(display_id)}
            numColumns={isTablet ? 2 : 1}
            contentContainerStyle={isTablet ? styles.wideList : styles.list}
            renderItem={({ item }) => <DisplayCard display={item} clinicId={clinicId} />}
            ListEmptyComponent={
              <EmptyView
                picture={<NoDisplaysArt width={250} height={120} />}
                title="No display Found"
                text="No Displays are configured for this Clinic"
                style={styles.empty}
              />
            }
          />
        )}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { padding: 8 },
  wideList: { paddingVertical: 8, paddingHorizontal: 16 },
  empty: { marginTop: 80 },
});
