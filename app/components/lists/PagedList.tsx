import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { Pages } from '@/core/requests/usePages';
import { palette } from '@/core/theme';
import { ContentSpinner } from './ContentSpinner';
import { FailedLine } from './FailedLine';
import { FailedView } from './FailedView';
import { GrowingList } from './GrowingList';

type Progress = Pick<Pages<unknown>, 'face' | 'next' | 'message' | 'more' | 'reload'>;

type OwnProps =
  | 'data'
  | 'keyExtractor'
  | 'ListEmptyComponent'
  | 'ListFooterComponent'
  | 'refreshing'
  | 'onRefresh';

interface Props<Row> extends Omit<FlashListProps<Row>, OwnProps> {
  /** Spread it with other `rows` and `idOf` to show them grouped or under headings. */
  pages: Progress & Pick<Pages<Row>, 'rows' | 'idOf'>;
  /** Shown only when the backend has said that there is nothing. */
  empty: ReactElement;
  /** What the rows are, for the texts of failures: "accounts". */
  noun?: string;
  pullToRefresh?: boolean;
  ref?: Ref<FlashListRef<Row>>;
}

/** The rows of `usePages` with all their faces. It asks for the next page as the end comes near. */
export function PagedList<Row>({ pages, empty, noun, pullToRefresh, ...list }: Props<Row>) {
  const { rows, idOf } = pages;
  const keyOf = useCallback((row: Row) => String(idOf(row)), [idOf]);
  // Not `isRefreshing`: a refresh that nobody pulled for would push the rows down.
  const [isPulled, setIsPulled] = useState(false);
  const pull = async () => {
    setIsPulled(true);
    await pages.reload();
    setIsPulled(false);
  };
  return (
    <GrowingList
      // Rows that stood side by side would keep the height of their neighbours.
      key={list.numColumns}
      onEndReached={pages.more}
      onEndReachedThreshold={0.5}
      keyboardShouldPersistTaps="handled"
      {...list}
      data={rows}
      keyExtractor={keyOf}
      refreshing={isPulled}
      onRefresh={pullToRefresh ? pull : undefined}
      ListEmptyComponent={<NoRows pages={pages} empty={empty} noun={noun} />}
      ListFooterComponent={rows.length > 0 ? <NextPage pages={pages} noun={noun} /> : null}
    />
  );
}

interface PartProps {
  pages: Progress;
  noun?: string;
}

/** Why there is no row to see. */
export function NoRows({ pages, empty, noun = 'list' }: PartProps & { empty: ReactElement }) {
  const { face, next, message, more, reload } = pages;
  // Every row on show was removed, and the backend has others.
  const isDrained = next === 'unasked';
  useEffect(() => {
    if (isDrained) void more();
  }, [isDrained, more]);

  if (face === 'failed' || next === 'failed') {
    return <FailedView title={`The ${noun} could not be loaded`} text={message} onRetry={reload} />;
  }
  return face === 'ready' && next === 'none' ? empty : <ContentSpinner />;
}

/** Below the last row: others are on their way, or could not be loaded. */
export function NextPage({ pages: { next, more }, noun }: PartProps) {
  if (next === 'failed') {
    const text = `More ${noun ? `${noun} ` : ''}could not be loaded`;
    return <FailedLine text={text} onRetry={more} style={styles.below} />;
  }
  if (next !== 'loading') return null;
  return (
    <ActivityIndicator
      size="large"
      color={palette.primary}
      accessibilityLabel="Loading"
      style={styles.below}
    />
  );
}

const styles = StyleSheet.create({
  below: { paddingTop: 24, paddingBottom: 8 },
});
