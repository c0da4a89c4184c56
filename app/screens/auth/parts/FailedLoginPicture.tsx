import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';

/** Stands above every notice of a login that did not work out. */
export function FailedLoginPicture() {
  return (
    <View style={styles.circle}>
      <Icon name="account-alert-outline" size={40} />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: palette.lightPrimary1,
  },
});
