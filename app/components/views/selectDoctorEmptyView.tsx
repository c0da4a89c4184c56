import { StyleSheet, View } from 'react-native';
import { SelectDoctorArt } from '@/assets/art/SelectDoctorArt';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

export function selectDoctorEmptyView() {
  return (
    <View style={styles.box}>
      <SelectDoctorArt width={151} height={134} />
      <Text style={styles.text}>You can select doctor to load appointments</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    backgroundColor: palette.appBackground,
  },
  text: { marginTop: 8, fontSize: 15, textAlign: 'center' },
});
