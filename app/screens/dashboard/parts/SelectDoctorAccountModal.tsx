import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { SearchBar } from '@/components/form/SearchBar';
import { ModalPage } from '@/components/modals/ModalPage';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import type { AppNavigation } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { actForDoctors } from '../actForDoctors';
import type { ClinicDoctor } from '../clinicRecords';
import { searchDoctors, toggleAllDoctors, toggleDoctor } from '../doctorChoice';
import { ChosenDoctors } from './ChosenDoctors';
import { DoctorRow, SelectAllRow } from './DoctorRow';

interface Props {
  goBack: () => void;
  isStaff?: boolean;
  navigation?: AppNavigation;
}

/** "Select Doctor Accounts": nothing is chosen before "Select". */
export function SelectDoctorAccountModal({ goBack }: Props) {
  const { selectedDoctors, allDoctorAccounts: all } = useAppSelector(
    (state) => state.ClinicModuleReducer,
  );
  const { bottom } = useInsets();
  const list = useRef<FlashListRef<ClinicDoctor>>(null);
  const [text, setText] = useState('');
  const [chosen, setChosen] = useState(selectedDoctors);
  const chosenIds = new Set(chosen.map(({ doctor_id }) => doctor_id));
  const found = searchDoctors(all, text);

  const search = (next: string) => {
    setText(next);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };

  const select = () => {
    actForDoctors(chosen);
    goBack();
  };

  return (
    <ModalPage title="Select Doctor Accounts" goBack={goBack}>
      <SearchBar
        placeholder="Search for doctor name or mobile no."
        searchText={text}
        onChangeSearchText={search}
        containerStyle={styles.search}
      />
      <ChosenDoctors
        doctors={chosen}
        onRemove={(doctor) => setChosen((now) => toggleDoctor(now, doctor))}
      />
      <Text style={styles.total}>{`Total Doctors (${all.length})`}</Text>
      <View style={styles.list}>
        <FlashList
          ref={list}
          maintainVisibleContentPosition={{ disabled: true }}
          data={found}
          extraData={chosen}
          keyExtractor={({ doctor_id }) => doctor_id}
          keyboardShouldPersistTaps="handled"
          scrollEnabled={found.length > 0}
          contentContainerStyle={styles.listContent}
          ListHeaderComponent={
            <SelectAllRow
              isSelected={chosen.length === all.length}
              onPress={() => setChosen((now) => toggleAllDoctors(now, all))}
            />
          }
          ListEmptyComponent={<Text style={styles.nothing}>No Data found</Text>}
          renderItem={({ item }) => (
            <DoctorRow
              doctor={item}
              isSelected={chosenIds.has(item.doctor_id)}
              onPress={() => setChosen((now) => toggleDoctor(now, item))}
            />
          )}
        />
      </View>
      <View style={[styles.bar, { height: 66 + bottom, paddingBottom: bottom }]}>
        <Button title="Select" disabled={!chosen.length} style={styles.button} onPress={select} />
      </View>
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  search: { flexGrow: 0, marginTop: 16, marginHorizontal: 20 },
  total: {
    marginTop: 16,
    paddingVertical: 10,
    paddingHorizontal: 20,
    fontFamily: typography.secondary,
    fontSize: 15,
    backgroundColor: palette.warmGrey9,
  },
  list: { flex: 1 },
  listContent: { paddingBottom: 150 },
  nothing: { marginTop: 40, fontSize: 15, textAlign: 'center', color: palette.brownishGrey },
  bar: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
    boxShadow: '0px -2px 8px rgba(2, 39, 76, 0.08)',
  },
  button: { width: 140, height: 50 },
});
