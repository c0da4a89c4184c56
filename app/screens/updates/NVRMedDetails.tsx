/*
 * Shows the article named by the route's params, under a header from which it can be shared. The
 * article hook loads the page, and the page's face decides between a retry view, the article and a
 * spinner laid over the body. A reaction given in the article is written back into the loaded
 * page, which is then drawn again from the new record. The share drawer is mounted only while it
 * is open and takes its title and link from whatever has loaded so far.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { Screen } from '@/components/Screen';
import { usePageSides } from '@/components/usePageSides';
import { MedUpdatesNetworkErrorView } from '@/components/views/MedUpdatesViews';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { useIsOnline } from '@/core/useNetwork';
import { Article } from './article/Article';
import { useArticle } from './article/useArticle';
import { MedUpdatesHeader } from './MedUpdatesHeader';
import { NVRSupportContact } from './parts/NVRSupportContact';
import { NotLoaded } from './parts/pieces';
import { ShareBottomDrawerMedupdates } from './share/ShareBottomDrawerMedupdates';
import { getThemeStatus, leaveTheme } from './theme/themeStatus';
import { useMedTheme } from './theme/useMedTheme';

/** One article of the medical updates. */
export function NVRMedDetails({ navigation, route: { params } }: ScreenProps<'NVRMedDetails'>) {
  const { journal_id, med_type, isFromDeeplink } = params;
  const { containerBackground } = useMedTheme();
  const sides = usePageSides();
  const isOnline = useIsOnline();
  const [isSharing, setIsSharing] = useState(false);
  // Page and short link load apart from each other, so the drawer can be opened while the link is
  // still an empty string.
  const { page, shortLink } = useArticle(params);

  // Reads the theme status on mount. Only an article opened by a link gets a cleanup; for one
  // opened from within the updates the effect returns undefined, and closing it leaves the theme
  // as it is.
  useEffect(() => {
    getThemeStatus();
    // Beneath an article that a link has opened lies no home of the updates to do this.
    return isFromDeeplink ? () => leaveTheme() : undefined;
  }, [isFromDeeplink]);

  // Offline, the network message replaces the contact line, but an article that has already loaded
  // stays below it, because its condition looks at the page's face alone. The spinner does need
  // the network: otherwise a page waiting for the connection would spin over the message.
  return (
    <Screen backgroundColor={containerBackground}>
      <MedUpdatesHeader
        isBack
        onBackPress={navigation.goBack}
        hideFilter
        showShare
        onSharePress={() => setIsSharing(true)}
      />
      <View style={styles.body}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
          {isOnline ? (
            <View style={sides}>
              <NVRSupportContact />
            </View>
          ) : (
            <MedUpdatesNetworkErrorView />
          )}
          {page.face === 'failed' && <NotLoaded onRetry={page.reload} />}
          {page.face === 'ready' && (
            <Article
              {...page.data}
              params={params}
              navigation={navigation}
              onReaction={(article) => page.change((shown) => ({ ...shown, article }))}
            />
          )}
        </ScrollView>
        {/* It leaves the header free: a slow answer locks nobody in. */}
        {isOnline && page.face === 'loading' && (
          <View style={styles.overlay}>
            <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
          </View>
        )}
      </View>
      {isSharing && (
        <ShareBottomDrawerMedupdates
          close={() => setIsSharing(false)}
          title={(page.face === 'ready' && page.data.article?.journal.title) || ''}
          journal_id={journal_id}
          med_type={med_type}
          shareSortLink={shortLink}
        />
      )}
    </Screen>
  );
}

/**
 * The overlay is placed against the body, its parent, so an inset of 0 covers the scrolling part
 * and ends where the header begins.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  page: { paddingBottom: 24 },
  overlay: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'center',
    backgroundColor: palette.semiTransparent1,
  },
});
