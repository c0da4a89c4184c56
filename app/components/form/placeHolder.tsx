import type { ReactElement } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';

/** The label of an input field, with a "*" when the field is required. */
export function getPlaceHolder(
  label: string,
  isRequired?: boolean,
  style?: StyleProp<TextStyle>,
): ReactElement {
  return (
    <Text
      text={`${label}${isRequired ? '*' : ''}`}
      style={[
        { fontSize: 12, fontFamily: typography.primary, backgroundColor: palette.white },
        style,
      ]}
    />
  );
}
