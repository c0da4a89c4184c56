import { useIsFocused } from '@react-navigation/native';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type Ref, useEffect, useState } from 'react';
import { Freeze } from 'react-freeze';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { InCoveredList } from '@/components/inCoveredList';

type Props<Item> = FlashListProps<Item> & { ref?: Ref<FlashListRef<Item>> };

/**
 * A browser tells a little later where the scrolling has ended. Of a list that has been covered by then it
 * says "at the top": back in sight, the list would show nothing where it stands.
 */
const Scroller = ({ onScroll, ...props }: ScrollViewProps) => (
  <ScrollView
    {...props}
    onScroll={(event) => {
      if (event.nativeEvent.layoutMeasurement.height > 0) onScroll?.(event);
    }}
  />
);

/**
 * The list for anything that can grow on a screen. It rests while another screen covers it: a browser
 * gives covered rows no height, and the list would fill its window with them without end.
 */
export function GrowingList<Item>(props: Props<Item>) {
  const isCovered = !useIsFocused();
  // One drawing late: the sheets of its rows have to go first.
  const [isResting, setIsResting] = useState(false);
  useEffect(() => setIsResting(isCovered), [isCovered]);
  return (
    <Freeze freeze={isCovered && isResting}>
      <InCoveredList value={isCovered}>
        <FlashList renderScrollComponent={Scroller} {...props} />
      </InCoveredList>
    </Freeze>
  );
}
