import { Image, Text, View } from 'react-native';
import { palette, typography } from '@/core/theme';

interface Props {
  /** The mark stands above the name, or beside it. */
  direction?: 'column' | 'row';
  size?: number;
}

/** The application's mark and name. */
export function BrandLettering({ direction = 'column', size = 44 }: Props) {
  const isRow = direction === 'row';
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel="Noverra"
      style={{ flexDirection: direction, alignItems: isRow ? 'center' : 'flex-start' }}
    >
      <Image
        source={require('@/assets/images/brand_mark/brand_mark.png')}
        style={{ width: size, height: size }}
      />
      <Text
        allowFontScaling={false}
        style={{
          marginLeft: isRow ? size * 0.3 : 0,
          marginTop: isRow ? 0 : size * 0.15,
          fontFamily: typography.tertiary,
          fontSize: size * (isRow ? 0.75 : 0.57),
          color: palette.navyTwo,
        }}
      >
        Noverra
      </Text>
    </View>
  );
}
