import { StyleSheet, View } from 'react-native';
import { IndiaFlagArt } from '@/assets/art/IndiaFlagArt';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

/** The country in front of a phone number. */
export function countryFlagCodeView() {
  return (
    <View style={styles.box}>
      <IndiaFlagArt width={30} height={20} preserveAspectRatio="none" />
      <Text> +91</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 45,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    borderRadius: 3,
    overflow: 'hidden',
    backgroundColor: palette.white,
  },
});
