import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DoctorAccount } from '../doctorAccount';
import { AccountCard } from './AccountCard';
import type { AccountTools } from './accountTools';

/** The accounts that stand side by side: one on phones, two on tablets. */
export type AccountsInRow = readonly DoctorAccount[];

export const keyOfRow = ([first]: AccountsInRow) => String(first.doctor_id);

export function inRows(accounts: readonly DoctorAccount[], isTablet: boolean): AccountsInRow[] {
  if (!isTablet) return accounts.map((account) => [account]);
  return accounts.flatMap((_, index) => (index % 2 ? [] : [accounts.slice(index, index + 2)]));
}

interface Props {
  accounts: AccountsInRow;
  isTablet: boolean;
  tools: AccountTools;
}

export const AccountRow = memo(function AccountRow({ accounts, isTablet, tools }: Props) {
  return (
    <View style={[styles.row, isTablet && styles.tabletRow]}>
      {accounts.map((account) => (
        <View key={account.doctor_id} style={isTablet ? styles.half : styles.whole}>
          <AccountCard account={account} tools={tools} />
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 20, paddingHorizontal: 16 },
  tabletRow: { justifyContent: 'space-between', paddingHorizontal: 24 },
  whole: { flex: 1 },
  half: { width: '49%' },
});
