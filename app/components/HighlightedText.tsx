import type { StyleProp, TextStyle } from 'react-native';
import { highlightedRuns } from '@/core/text';
import { typography } from '@/core/theme';
import { Text } from './Text';

interface Props {
  text: string;
  search: string;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
}

/** A text in which every match of a search stands out. */
export function HighlightedText({ text, search, numberOfLines, style }: Props) {
  const pieces = highlightedRuns(text, search);
  return (
    <Text numberOfLines={numberOfLines} style={style}>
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
