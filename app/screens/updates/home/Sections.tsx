import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { MedUpdatesNoDataView } from '@/components/views/MedUpdatesViews';
import { isIOS } from '@/core/device';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useDispatch } from '@/core/store/hooks';
import { Pressable } from '@/platform/pressable';
import { journalsIn } from '../cards/journal';
import { LargeMedCard } from '../cards/LargeMedCard';
import { SwipeableCard } from '../deck/SwipeableCard';
import { articleParams } from '../params';
import { NotLoaded, NotLoadedLine, SectionTitle } from '../parts/pieces';
import type { MedType } from '../records';
import { SET_MEDUPDATES_LISTING } from '../slice';
import { useMedTheme } from '../theme/useMedTheme';
import { useUpdates } from '../useUpdates';
import { CallDisplayMedUpdates } from '../worker';

interface Props {
  navigation: AppNavigation;
  onRetry: () => void;
  onDeckHold: (isHeld: boolean) => void;
}

/** The deck of the day and the recommendations, or why there are none. */
export function Sections({ navigation, onRetry, onDeckHold }: Props) {
  const dispatch = useDispatch();
  const { isTablet } = useWindowSize();
  const { med_of_the_day, med_for_you } = useUpdates((state) => state.medDisplay);
  const hasFailed = useUpdates((state) => state.failedFetches.includes(CallDisplayMedUpdates));
  const ofTheDay = useMemo(() => journalsIn(med_of_the_day), [med_of_the_day]);
  const forYou = journalsIn(med_for_you);
  const open = useCallback(
    (id: number) => openRoute(navigation, 'NVRMedDetails', articleParams(id, 'med_for_you')),
    [navigation],
  );
  const viewMore = (med_type: MedType, title: string) => (
    <ViewMoreButton
      section={title}
      onPress={() => {
        dispatch({ type: SET_MEDUPDATES_LISTING, payload: [] });
        openRoute(navigation, 'MedUpdatesListing', { med_type, title });
      }}
    />
  );

  if (ofTheDay.length === 0 && forYou.length === 0) {
    return hasFailed ? <NotLoaded onRetry={onRetry} /> : <MedUpdatesNoDataView />;
  }
  return (
    <>
      {hasFailed && <NotLoadedLine text="The updates could not be refreshed" onRetry={onRetry} />}
      {ofTheDay.length > 0 && (
        <>
          <SectionTitle text="Med of the Day" />
          <SwipeableCard data={ofTheDay} navigation={navigation} onHold={onDeckHold} />
          {ofTheDay.length > 4 && (
            <View style={styles.belowDeck}>{viewMore('med_of_the_day', 'Med of the Day')}</View>
          )}
        </>
      )}
      {forYou.length > 0 && (
        <View style={ofTheDay.length > 0 && styles.forYou}>
          <SectionTitle text="Med for you" />
          <View style={styles.cards}>
            {forYou.map((item) => (
              <LargeMedCard
                key={item.journal.id}
                item={item}
                onOpen={open}
                style={isTablet ? styles.half : styles.whole}
              />
            ))}
          </View>
          {forYou.length > 3 && viewMore('med_for_you', 'Med For You')}
        </View>
      )}
    </>
  );
}

function ViewMoreButton({ section, onPress }: { section: string; onPress: () => void }) {
  const { viewMoreOption: color } = useMedTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`View More, ${section}`}
      style={styles.more}
      onPress={onPress}
    >
      <Icon name="chevron-double-down" size={26} color={color} />
      <Text variant="action" style={[styles.moreText, { color }]} text="View More" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  belowDeck: { marginTop: isIOS ? 70 : 50 },
  forYou: { marginTop: 10 },
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 16,
    marginBottom: 12,
  },
  whole: { width: '100%' },
  half: { width: '49%' },
  more: { minHeight: 44, alignSelf: 'center', alignItems: 'center', paddingHorizontal: 24 },
  moreText: { fontSize: 10 },
});
