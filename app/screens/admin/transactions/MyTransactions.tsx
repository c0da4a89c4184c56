import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { TitleBar } from '@/components/headers/TitleBar';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { EmptyView } from '@/components/lists/EmptyView';
import { PagedList } from '@/components/lists/PagedList';
import { BottomPopupModal } from '@/components/modals/BottomPopupModal';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Screen } from '@/components/Screen';
import { useBackButton } from '@/components/useBackButton';
import { usePageSides } from '@/components/usePageSides';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { isFiltered } from './filters';
import { InfoButton, type Information } from './InfoButton';
import { ListControls, ReportControl } from './ListControls';
import { Summary } from './Summary';
import { TransactionCard } from './TransactionCard';
import { TransactionFilterLatest } from './TransactionFilterLatest';
import { TransactionIdsSheet } from './TransactionIdsSheet';
import { emptyText } from './texts';
import { type TransactionRow, useTransactions } from './useTransactions';

const TITLE = 'My Transactions';
const GAP = 15;

const aboutTheList: Information = {
  title: '',
  body: '',
  boldtext: 'All the completed appointments will be displayed here.',
  showIndicator: true,
};

/** The payments of completed appointments. */
export function MyTransactions({ navigation, route }: ScreenProps<'MyTransactionsScreen'>) {
  const { isStaff, inClinic } = useActing();
  const isSingleClinic = useAppSelector((state) => state.ClinicModuleReducer.isSingleClinic);
  const { isTablet } = useWindowSize();
  const sides = usePageSides().paddingHorizontal;
  const list = useTransactions();
  const { pages, filters } = list;
  const [isSearch, setIsSearch] = useState(false);
  const [isShowFilterModal, setIsShowFilterModal] = useState(false);
  const [transactionIds, setTransactionIds] = useState<string[]>();
  const [information, setInformation] = useState<Information>();
  const closeInformation = () => setInformation(undefined);
  const hasControlsInHeader = isSingleClinic && !isStaff;

  const leaveSearch = () => {
    list.clearSearch();
    setIsSearch(false);
  };
  useBackButton(() => {
    if (!isSearch || !navigation.isFocused()) return false;
    leaveSearch();
    return true;
  });

  const renderItem = useCallback(
    ({ item }: { item: TransactionRow }) => (
      <View style={styles.cell}>
        <TransactionCard
          record={item}
          inClinic={inClinic}
          onIds={setTransactionIds}
          onInformation={setInformation}
        />
      </View>
    ),
    [inClinic],
  );

  const controls = (
    <ListControls
      isFiltered={isFiltered(filters)}
      onSearch={() => setIsSearch(true)}
      onDownload={list.download}
      onFilter={() => setIsShowFilterModal(true)}
    />
  );

  const header = () => {
    if (isSearch) {
      return (
        <View style={styles.search}>
          <SearchBarWithBackBttn
            autoFocus
            placeholder="Search by patient name or mobile number."
            searchText={list.searchedText}
            onChangeSearchText={list.setSearchedText}
            onClear={list.clearSearch}
            onPressBack={leaveSearch}
            containerStyle={styles.searchBar}
          />
          <ReportControl onPress={list.download} />
        </View>
      );
    }
    if (hasControlsInHeader) {
      return (
        <TitleBar
          title={TITLE}
          hideBack
          style={styles.titleBar}
          afterTitle={
            <InfoButton label="About this list" onPress={() => setInformation(aboutTheList)} />
          }
        >
          {controls}
        </TitleBar>
      );
    }
    return (
      <UniversalNavigationHeader
        title={TITLE}
        hideBack
        isShow
        isStaff={isStaff}
        hideDoctor={!isSingleClinic}
      />
    );
  };

  return (
    <Screen showMenu={!isShowFilterModal} currrentScene={route.name} onNavigate={navigation}>
      <NavigationHeaderMyClinic isStaff={isStaff} style={styles.clinic} />
      {header()}
      <PagedList
        // Under the application's loader the list shows no spinner of its own.
        pages={list.isCovered ? { ...pages, face: 'ready' } : pages}
        noun="transactions"
        numColumns={isTablet ? 2 : 1}
        renderItem={renderItem}
        onEndReachedThreshold={0.7}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ ...styles.list, paddingHorizontal: sides - GAP / 2 }}
        ListHeaderComponentStyle={styles.summary}
        ListHeaderComponent={
          <Summary
            totals={pages.facts}
            inClinic={inClinic}
            controls={!hasControlsInHeader && !isSearch && controls}
            onAccount={() => openRoute(navigation, 'AccountInfoCard')}
            onInformation={setInformation}
          />
        }
        empty={
          list.isCovered ? (
            <View />
          ) : (
            <EmptyView
              picture={<NoDocumentsArt width={250} height={120} />}
              title="No Transactions"
              text={emptyText(filters)}
              style={isTablet && styles.lower}
            />
          )
        }
      />

      {isShowFilterModal && (
        <TransactionFilterLatest
          filters={filters}
          allProcedures={list.allProcedures}
          close={() => setIsShowFilterModal(false)}
          applyBttnPressed={list.applyBttnPressed}
          resetAllPressed={list.resetAllPressed}
        />
      )}
      {transactionIds && (
        <TransactionIdsSheet
          transactionIds={transactionIds}
          onClose={() => setTransactionIds(undefined)}
        />
      )}
      {information && (
        <DynamicCrossModal
          accessibilityLabel={information.title || 'Information'}
          hideNotch
          scrolls
          onClose={closeInformation}
          onRequestClose={closeInformation}
        >
          <BottomPopupModal {...information} bodyStyle={styles.plain} close={closeInformation} />
        </DynamicCrossModal>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  clinic: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  titleBar: { paddingLeft: 20, paddingRight: 8 },
  search: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  searchBar: { flex: 1, width: 'auto' },
  list: { paddingTop: 16, paddingBottom: 100 },
  summary: { paddingHorizontal: GAP / 2 },
  cell: { flexGrow: 1, paddingHorizontal: GAP / 2, paddingBottom: GAP },
  lower: { marginTop: 100 },
  plain: { textTransform: 'none' },
});
