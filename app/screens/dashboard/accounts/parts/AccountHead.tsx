import { StyleSheet, View } from 'react-native';
import { Switch } from '@/components/form/Switch';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { type DoctorAccount, isInRoom, isResource, shownName } from '../../doctorAccount';
import { DoctorAvatar } from '../../parts/DoctorAvatar';
import type { AccountTools } from '../accountTools';

interface Props {
  account: DoctorAccount;
  tools: AccountTools;
}

/** Who it is, and whether they are in their room. */
export function AccountHead({ account, tools }: Props) {
  const name = shownName(account.dr_name);
  const isIn = isInRoom(account);
  return (
    <View style={styles.row}>
      <DoctorAvatar doctor={account} size={35} />
      <View style={styles.texts}>
        <Text variant="header">{name}</Text>
        <Text style={styles.specialization}>{account.specialization}</Text>
      </View>
      <Switch
        value={isIn}
        words={['IN', 'OUT']}
        accessibilityLabel={`${name} is in`}
        onToggle={() => tools.changeRoom(account, { room_status: isIn ? 'out' : 'in' })}
      />
      {!isResource(account) && (
        <View style={styles.more}>
          <IconButton
            icon="dots-vertical"
            label={`More about ${name}`}
            size={24}
            isCompact
            // Not over the switch beside it.
            hitSlop={{ top: 8, right: 8, bottom: 8, left: 4 }}
            onPress={() => tools.open('menu', account)}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginHorizontal: 12 },
  specialization: { color: palette.brownishGrey, lineHeight: 18 },
  // Its dots end where the card's content does.
  more: { marginLeft: 4, marginRight: -12 },
});
