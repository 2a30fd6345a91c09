import type { StyleProp, TextStyle } from 'react-native';

import { findPieces } from './highlight';
import { Text, type TextProps } from './Text';

interface Props extends Omit<TextProps, 'children'> {
  children?: string;
  searchWords?: readonly string[];
  highlightStyle?: StyleProp<TextStyle>;
  autoEscape?: boolean;
  sanitize?: (text: string) => string;
}

/** A text with some of its words set apart. */
export function HighlightText({
  children = '',
  searchWords,
  highlightStyle,
  autoEscape,
  sanitize,
  ...rest
}: Props) {
  return (
    <Text {...rest}>
      {findPieces(children, searchWords, { autoEscape, sanitize }).map((piece, index) =>
        piece.marked ? (
          <Text key={index} style={[rest.style, highlightStyle]}>
            {piece.text}
          </Text>
        ) : (
          piece.text
        ),
      )}
    </Text>
  );
}
