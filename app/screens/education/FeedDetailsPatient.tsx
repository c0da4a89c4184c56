import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { viewContentFeedPatient } from '@/services/education';
import { DarkBar } from './parts/Bars';
import { Bookmark } from './parts/Bookmark';
import { ContentCardPatient } from './patient/ContentCardPatient';
import { switchSaved } from './patient/feed';
import { isPost } from './patientFeedSlice';
import { PostMedia } from './posts/CardParts';

/** One post of the patient's feed on a page of its own. */
export function FeedDetailsPatient({ navigation, route }: ScreenProps<'FeedDetailsPatient'>) {
  const { item } = route.params;
  const post = useAppSelector(
    ({ PEMPatientContentReducer: { content } }) =>
      content.find((each) => isPost(each, item.doctor_shared_content_id)) ?? item,
  );
  return (
    <Screen variant="scroll" backgroundColor={palette.white}>
      <DarkBar title={post.article_title} goBack={navigation.goBack}>
        {post.article_id ? (
          <Bookmark
            title={post.article_title}
            isSaved={parseBoolean(post.article_bookmarked)}
            color={palette.white}
            onPress={() => switchSaved(post)}
          />
        ) : null}
      </DarkBar>
      <ContentCardPatient
        contentItem={post}
        mediaContent={<PostMedia post={post} view={viewContentFeedPatient} />}
      />
    </Screen>
  );
}
