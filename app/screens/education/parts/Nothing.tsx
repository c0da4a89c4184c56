import { StyleSheet } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedView } from '@/components/lists/FailedView';
import type { FetchFace } from '../slice';

interface Words {
  title?: string;
  text?: string;
}

export const NO_MATCH: Words = {
  title: 'No Results Found',
  text: 'We couldn’t find what you’re looking for',
};

export function Nothing({ title = 'No results found', text }: Words) {
  const picture = <NoDocumentsArt width={250} height={120} />;
  return <EmptyView picture={picture} title={title} text={text} style={styles.room} />;
}

interface Props extends Words {
  face: FetchFace;
  retry: () => void;
}

/** Why there is no article to see. */
export function NoArticles({ face, retry, ...words }: Props) {
  if (face === 'loading') return <ContentSpinner />;
  if (face === 'ready') return <Nothing {...words} />;
  return (
    <FailedView
      title="The articles could not be loaded"
      onRetry={() => retry()}
      style={styles.room}
    />
  );
}

const styles = StyleSheet.create({ room: { paddingVertical: 40 } });
