import type { FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type RefObject, useCallback, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';
import { GrowingList } from '@/components/lists/GrowingList';
import { noRows, type PageRows, PageRowsContext } from '../pageRows';
import { useInputInRows } from '../parts/inputInRows';

/** The end counts as near from about a screen before it. */
const NEAR_SCREENS = 1.2;

interface Props {
  /** What scrolls above the rows: it hands them over through `usePageRows`. */
  head: ReactElement;
  isRefreshing: boolean;
  onRefresh: () => void;
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  ref: RefObject<FlashListRef<unknown> | null>;
}

/** The scrolling part of the home. */
export function HomePage({ head, isRefreshing, onRefresh, onScroll, ref }: Props) {
  const [rows, setRows] = useState<PageRows>(noRows);
  const newest = useRef(rows);
  newest.current = rows;
  const inputs = useInputInRows(ref);
  const renderItem = useCallback(({ item }: { item: unknown }) => rows.render(item), [rows.render]);
  return (
    <PageRowsContext.Provider value={setRows}>
      <GrowingList
        ref={ref}
        data={rows.items}
        keyExtractor={rows.keyOf}
        renderItem={renderItem}
        numColumns={rows.columns}
        ListHeaderComponent={head}
        ListHeaderComponentStyle={styles.head}
        ListFooterComponent={rows.footer}
        onEndReached={() => newest.current.onEndNear?.()}
        onEndReachedThreshold={NEAR_SCREENS}
        onScroll={(event) => {
          inputs.onScroll(event);
          onScroll?.(event);
        }}
        refreshing={isRefreshing}
        onRefresh={onRefresh}
        keyboardShouldPersistTaps="handled"
        onLayout={inputs.onLayout}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.page}
      />
    </PageRowsContext.Provider>
  );
}

const styles = StyleSheet.create({
  // Its lists open over the rows.
  head: { zIndex: 1 },
  // The last card stays clear of the menu button.
  page: { paddingBottom: 100 },
});
