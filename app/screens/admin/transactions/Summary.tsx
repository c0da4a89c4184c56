import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { MenuCard } from '@/components/lists/MenuCard';
import { MenuRow } from '@/components/lists/MenuRow';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { rupees } from '@/core/money';
import { staffAccessPermissions } from '@/core/session/permissions';
import { palette } from '@/core/theme';
import { InfoButton, type Information } from './InfoButton';
import { groupedByThrees, type Totals } from './texts';

interface Props {
  /** None until the list has been loaded. */
  totals: Totals | undefined;
  inClinic: boolean;
  /** Stand beside the heading. */
  controls: ReactNode;
  onAccount: () => void;
  onInformation: (information: Information) => void;
}

interface Tile {
  lines: [string, string];
  value: (totals: Totals) => string;
  explanation?: string;
  isOfClinics?: boolean;
}

const tiles: Tile[] = [
  { lines: ['Total No. of', 'Transactions'], value: (totals) => `${totals.totalConsultations}` },
  {
    lines: ['Total', 'Amount'],
    value: ({ totalAmount }) => rupees(groupedByThrees(totalAmount), ''),
    explanation: 'Payments transferred successfully',
  },
  {
    lines: ['Partial', 'Payment'],
    value: ({ totalPartialAmount }) => rupees(totalPartialAmount, ''),
    isOfClinics: true,
  },
  {
    lines: ['Pending', 'Payment'],
    value: ({ underProcess }) => rupees(underProcess, ''),
    explanation: 'Payments under process',
  },
];

/** What stands above the cards: the way to the bank account, and the totals of the whole list. */
export function Summary({ totals, inClinic, controls, onAccount, onInformation }: Props) {
  const { isTablet } = useWindowSize();
  const count = totals?.totalConsultations ? `(${totals.totalConsultations})` : '';
  const tile = ({ lines, value, explanation }: Tile) => {
    const title = lines.join(' ');
    return (
      <View
        key={title}
        role="group"
        accessibilityLabel={title}
        style={[styles.tile, inClinic && !isTablet && styles.half]}
      >
        <Text variant="header" text={totals ? value(totals) : '-'} />
        <Text variant="caption" style={styles.firstLine} text={lines[0]} />
        <View style={styles.row}>
          <Text variant="caption" text={lines[1]} />
          {explanation && (
            <InfoButton
              label={`About ${title}`}
              onPress={() => onInformation({ title, body: explanation })}
            />
          )}
        </View>
      </View>
    );
  };

  return (
    <View>
      <MenuCard>
        <MenuRow
          title="Account details"
          icon="bank-outline"
          disabled={!staffAccessPermissions.update_account_details_allow}
          onPress={onAccount}
        />
      </MenuCard>
      <View style={[styles.row, styles.heading]}>
        <Text variant="action" accessibilityRole="header" style={styles.label} text="SUMMARY" />
        {controls}
      </View>
      <Card style={styles.card}>
        <View style={styles.tiles}>
          {tiles.filter(({ isOfClinics }) => inClinic || !isOfClinics).map(tile)}
        </View>
      </Card>
      <View style={[styles.row, styles.heading]}>
        <Text
          variant="action"
          accessibilityRole="header"
          style={styles.label}
          text={`LIST OF TRANSACTIONS ${count}`}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  heading: { height: 44, justifyContent: 'space-between', marginTop: 4 },
  label: { color: palette.brownishGrey },
  card: { paddingTop: 0, paddingBottom: 0, paddingHorizontal: 0, overflow: 'hidden' },
  // The line before the first tile of a row lies outside the card.
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16,
    marginLeft: -1,
    paddingVertical: 16,
  },
  tile: {
    flexGrow: 1,
    alignItems: 'center',
    paddingHorizontal: 8,
    borderLeftWidth: 1,
    borderLeftColor: palette.whiteTwo,
  },
  /** Four totals are too much for one row of a phone. */
  half: { width: '50%' },
  firstLine: { marginTop: 4 },
});
