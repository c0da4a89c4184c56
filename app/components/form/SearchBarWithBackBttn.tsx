import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { palette } from '@/core/theme';
import { SearchBar, type SearchBarProps } from './SearchBar';

interface Props extends Omit<SearchBarProps, 'containerStyle' | 'imageStyle'> {
  onPressBack?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  searchBarProps?: SearchBarProps;
  /** Of the back button's picture. */
  imageStyle?: StyleProp<ImageStyle>;
}

/** A search field beside the way back. */
export function SearchBarWithBackBttn({
  onPressBack,
  containerStyle,
  searchBarProps,
  imageStyle,
  ...search
}: Props) {
  return (
    <View style={[styles.row, containerStyle]}>
      <TouchableImageWithContainer
        accessibilityLabel="Go back"
        imageSource="arrow-left"
        imageStyle={[styles.arrow, imageStyle]}
        onPress={onPressBack}
      />
      <SearchBar {...search} {...searchBarProps} />
    </View>
  );
}

/** The same in place of a screen's title bar. */
export function SearchHeader(props: Omit<Props, 'containerStyle'>) {
  return <SearchBarWithBackBttn {...props} containerStyle={styles.header} />;
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  header: {
    height: 60,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  arrow: { width: 22, height: 22, marginLeft: 10, marginRight: 20, tintColor: palette.black },
});
