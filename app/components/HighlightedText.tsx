import type { StyleProp, TextStyle } from 'react-native';
import { getHighlitedText } from '@/core/text';
import { typography } from '@/core/theme';
import { Text } from './Text';

interface Props {
  text: string;
  search: string;
  style?: StyleProp<TextStyle>;
}

/** A text in which every match of a search stands out. */
export function HighlightedText({ text, search, style }: Props) {
  const pieces = getHighlitedText(text, search, search.trim() !== '').split(/<\/?b>/);
  return (
    <Text style={style}>
      {pieces.map((piece, index) =>
        // Matches stand between the other pieces.
        index % 2 ? (
          <Text key={index} style={[style, { fontFamily: typography.tertiary }]}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
