import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { TabHeadings } from '@/components/tabs/TabHeadings';
import { type Tab, useTabLine } from '@/components/tabs/useTabLine';
import { usePageSides } from '@/components/usePageSides';
import { type AppNavigation, openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useOnSpecialization } from '@/core/session/useProfile';
import { useAppSelector } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { useOnLaterChange } from '@/core/useOnChange';
import { Pressable } from '@/platform/pressable';
import { WRITING_PROMPT } from './compose/DraftParts';
import { clearDraft } from './compose/draft';
import { SourceRow } from './compose/SourceRow';
import { loadAllContent } from './library/lists';
import { NVRContent } from './library/NVRContent';
import type { ComposerParams } from './params';
import { OwnAvatar } from './parts/Avatars';
import { feedEnd } from './posts/feedPage';
import { MyContent } from './posts/MyContent';
import { RESET_PEM, SET_SELECTED_CONTENT_TAB } from './slice';

const chooseTab = (tab: Tab) => put(SET_SELECTED_CONTENT_TAB, tab);

/** The doctor's home of patient education: a new post, the own posts, and the library. */
export function PEMScreen({ navigation, route }: ScreenProps<'PEMScreen'>) {
  const tab: Tab = useAppSelector((state) => (state.PEMReducer.index_tab === 0 ? 0 : 1));
  const { line, slideTo } = useTabLine();
  useOnLaterChange([tab], () => slideTo(tab));
  useOnSpecialization(loadAllContent);
  // Before the tabs ask for anything.
  useLayoutEffect(() => {
    put(RESET_PEM);
    return () => put(RESET_PEM);
  }, []);

  const header = (
    <>
      <UniversalNavigationHeader title="Patient Education" hideBack style={styles.title} />
      <Text style={styles.subtitle}>
        Curated health content for your patients to help them understand the disease.
      </Text>
      <NewPost navigation={navigation} />
      <View style={styles.tabs}>
        <TabHeadings
          headings={['My Content', 'NVR Content']}
          selected={tab}
          line={line}
          onPress={chooseTab}
          onSwipe={chooseTab}
        />
      </View>
    </>
  );

  return (
    <Screen showMenu currrentScene={route.name} onNavigate={navigation}>
      {tab === 0 ? (
        <MyContent navigation={navigation} header={header} />
      ) : (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={feedEnd}>
          {header}
          <NVRContent navigation={navigation} />
        </ScrollView>
      )}
    </Screen>
  );
}

function NewPost({ navigation }: { navigation: AppNavigation }) {
  const margin = usePageSides().paddingHorizontal;
  const compose = (how?: ComposerParams) => {
    clearDraft();
    openRoute(navigation, 'AddShareContent', how);
  };
  const pickArticles = () => {
    clearDraft();
    openRoute(navigation, 'AddNVRContent');
  };
  return (
    <Card style={[styles.card, { marginHorizontal: margin }]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={WRITING_PROMPT}
        style={styles.prompt}
        onPress={() => compose()}
      >
        <OwnAvatar />
        <Text style={styles.grey}>{WRITING_PROMPT}</Text>
      </Pressable>
      <SourceRow
        addArticle={pickArticles}
        upload={() => compose({ isMedia: true })}
        record={() => compose({ isRecording: true })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  title: { minHeight: 52, borderBottomWidth: 0 },
  subtitle: {
    paddingHorizontal: 20,
    paddingBottom: 16,
    color: palette.warmGrey,
    backgroundColor: palette.white,
  },
  card: { marginVertical: 16, paddingHorizontal: 12, paddingBottom: 12 },
  prompt: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 12 },
  grey: { color: palette.warmGrey },
  tabs: {
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: palette.white,
  },
});
