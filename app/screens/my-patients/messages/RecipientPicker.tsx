import { FlashList } from '@shopify/flash-list';
import { useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import { Snackbar } from '@/core/notices/snackbar';
import type { Load } from '@/core/requests/useLoaded';
import { holdsName, searchedFor } from '@/core/text';
import { palette } from '@/core/theme';
import { ContactChooser } from '../contacts/ContactChooser';
import {
  type Choice,
  initialsOf,
  memberLine,
  searchContacts,
  selectAllContact,
  toggleContact,
} from '../contacts/contacts';
import { PickRow } from '../contacts/PickRow';
import { BottomButton } from '../parts/BottomButton';
import { NoResults } from '../parts/NoResults';
import { TextAction } from '../parts/TextAction';
import { useTabs } from '../parts/useTabs';
import type { CareGroupContact, Id, PatientGroup } from '../records';
import { hasTypedNumber, offersNumber, typedContact } from './recipients';

const NONE: CareGroupContact[] = [];

interface Props {
  contacts: Load<CareGroupContact[]>;
  groups: Load<PatientGroup[]>;
  choice: Choice;
  onChoice: (choice: Choice) => void;
  groupIds: readonly Id[];
  onGroupIds: (ids: Id[]) => void;
  onSelect: () => void;
  onClose: () => void;
}

/** The sheet in which patients, typed numbers and groups are picked. The picks are the owner's. */
export function RecipientPicker(props: Props) {
  const { contacts, groups, choice, onChoice, groupIds, onGroupIds, onSelect, onClose } = props;
  const { screenHeight } = useWindowSize();
  const { tab, swipe, headings } = useTabs('Patient', 'Group');
  const [searchText, setSearchText] = useState('');
  const [phoneNumber, setPhoneNumber] = useState('');
  const [groupSearch, setGroupSearch] = useState('');
  const all = contacts.face === 'ready' ? contacts.data : NONE;
  const shown = useMemo(() => searchContacts(all, searchText), [all, searchText]);

  const toggle = (contact: CareGroupContact) =>
    onChoice(toggleContact(choice, contact, all.length));
  const addNumber = () => {
    setSearchText('');
    if (!hasTypedNumber(choice, phoneNumber)) return toggle(typedContact(phoneNumber));
    Keyboard.dismiss();
    Snackbar.show({
      text: 'The number is already added',
      duration: 5000,
      backgroundColor: palette.lightRed,
      action: { text: 'Okay', onPress: () => Snackbar.dismiss() },
    });
  };
  const toggleGroup = (id: Id) =>
    onGroupIds(groupIds.includes(id) ? groupIds.filter((each) => each !== id) : [...groupIds, id]);

  const patientTab = () => (
    <ContactChooser
      shown={shown}
      search={searchText}
      onSearch={(text) => {
        setSearchText(text);
        setPhoneNumber(searchedFor(text));
      }}
      choice={choice}
      onToggle={toggle}
      onSelectAll={() => onChoice(selectAllContact(choice, all))}
      listProps={swipe}
      action={
        offersNumber(phoneNumber, shown.length) && (
          <TextAction icon="plus" title=" ADD NEW " onPress={addNumber} />
        )
      }
    />
  );
  const groupTab = (offered: PatientGroup[]) => (
    <>
      <SearchBar
        placeholder="Search by group name"
        searchText={groupSearch}
        onChangeSearchText={setGroupSearch}
        containerStyle={styles.search}
      />
      <View {...swipe} style={styles.fill}>
        <FlashList
          data={offered.filter(({ group_name }) => holdsName(group_name, groupSearch))}
          keyExtractor={({ group_id }) => String(group_id)}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          ListEmptyComponent={<NoResults />}
          renderItem={({ item }) => (
            <PickRow
              initials={initialsOf(item.group_name)}
              name={item.group_name}
              line={memberLine(item)}
              isPicked={groupIds.includes(item.group_id)}
              onPress={() => toggleGroup(item.group_id)}
            />
          )}
        />
      </View>
    </>
  );

  return (
    <DynamicCrossModal
      hideNotch
      onClose={onClose}
      onRequestClose={onClose}
      subContainerStyle={[styles.panel, { height: screenHeight - (isIOS ? 100 : 70) }]}
    >
      <Text variant="title" accessibilityRole="header" style={styles.title}>
        Select Patient(s) or Group
      </Text>
      {groups.face === 'ready' && groups.isRefreshing ? (
        <ContentSpinner />
      ) : (
        <>
          {headings}
          <View style={styles.fill}>
            {tab === 0 ? (
              <Loaded key="patients" load={contacts} failedTitle="The patients could not be loaded">
                {patientTab}
              </Loaded>
            ) : (
              <Loaded key="groups" load={groups} failedTitle="The groups could not be loaded">
                {groupTab}
              </Loaded>
            )}
          </View>
          <BottomButton title="Select" onPress={onSelect} />
        </>
      )}
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 0, paddingTop: 20, paddingBottom: 0 },
  title: { marginHorizontal: 25, marginBottom: 4 },
  search: { flexGrow: 0, flexShrink: 0, marginTop: 12, marginBottom: 8, marginHorizontal: 25 },
  fill: { flex: 1 },
});
