/*
 * Offers a searchable page of doctors or resources, from which one press picks an account. The
 * accounts are loaded by the owner and passed in with their loading state, so Loaded can deal with
 * waiting and failure while the search bar stays usable. The typed text both filters the names and
 * highlights the match in them. Nothing here closes the page: picking and going back are only
 * reported to the owner.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { HighlightedText } from '@/components/HighlightedText';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { GrowingList } from '@/components/lists/GrowingList';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { BookedAccount, BookingOption } from '../records';
import { matches } from './search';

interface Props {
  /**
   * Chooses the search placeholder and is also printed as the heading, so its values are texts
   * that the user sees.
   */
  kind: BookingOption['booking'];
  accounts: Load<BookedAccount[]>;
  /**
   * Receives the whole account, not just its id. The owner has to close the page itself, as
   * onClose is called only by the back button.
   */
  onChoose: (account: BookedAccount) => void;
  onClose: () => void;
}

/** The page on which a doctor or a resource is chosen. Its owner puts it into a modal. */
export function ResourceSelectionModal({ kind, accounts, onChoose, onClose }: Props) {
  // Lives as long as the page is mounted, so an owner that unmounts it on closing gets an empty
  // search next time.
  const [search, setSearch] = useState('');
  // The top and side insets pad the page itself. The bottom one goes into the list's content with
  // 50 more, so rows can scroll through that area and the last one still comes clear of it.
  const { top, left, right, bottom } = useInsets();
  // The filter runs over the full list on each render, and an account with an empty name is never
  // listed, since matches gives false for it. Taps are handled while the keyboard is up, so the
  // first press on a row already picks it.
  return (
    <KeyboardAvoider
      style={[styles.page, { paddingTop: top, paddingLeft: left, paddingRight: right }]}
    >
      <SearchBarWithBackBttn
        placeholder={kind === 'Account' ? 'Search Doctor' : 'Search Resource'}
        searchText={search}
        onChangeSearchText={setSearch}
        onPressBack={onClose}
        containerStyle={styles.search}
      />
      <Text variant="secondary" accessibilityRole="header" style={styles.line} text={`${kind}:`} />
      <Loaded load={accounts}>
        {(all) => (
          <GrowingList
            data={all.filter(({ doctor_name }) => matches(doctor_name, search))}
            keyExtractor={({ doctor_id }) => doctor_id}
            keyboardShouldPersistTaps="handled"
            maintainVisibleContentPosition={{ disabled: true }}
            contentContainerStyle={{ paddingBottom: bottom + 50 }}
            ListEmptyComponent={<Text style={styles.line} text="No Result Found" />}
            renderItem={({ item }) => (
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={item.doctor_name}
                style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                onPress={() => onChoose(item)}
              >
                <HighlightedText text={item.doctor_name} search={search} />
              </Pressable>
            )}
          />
        )}
      </Loaded>
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  search: { paddingVertical: 8, paddingLeft: 6, paddingRight: 16 },
  line: { paddingHorizontal: 16, paddingVertical: 8 },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  pressed: { backgroundColor: palette.highlightedBG },
});
