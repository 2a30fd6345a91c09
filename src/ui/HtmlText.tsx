import { useMemo } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { openOutside } from '@/data/util/webPages';
import { textSize } from '@/resources/metrics';

import { readHtml } from './html.rules';
import { accentText } from './look';
import { Text } from './Text';

interface Props {
  html: string | null | undefined;
  /** Size, colour and the like of the whole text. */
  textStyle?: StyleProp<TextStyle>;
  /** Without it a link opens outside the app. */
  onPressLink?: (url: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A text that the shops' staff wrote as HTML. */
export function HtmlText({ html, textStyle, onPressLink = openOutside, style }: Props) {
  const isDark = useTheme() === 'dark';
  const base = { fontSize: textSize(14), ...StyleSheet.flatten(textStyle) };
  const { fontSize } = base;
  const blocks = useMemo(
    () => readHtml(html ?? '', { isDark, fontSize }),
    [html, isDark, fontSize],
  );

  return (
    <View style={style}>
      {blocks.map(({ runs, bullet, indent, spaced }, index) => (
        <View
          key={index}
          style={[
            styles.block,
            { paddingLeft: Math.max(indent - 1, 0) * fontSize },
            spaced && index < blocks.length - 1 && { marginBottom: fontSize * 0.7 },
          ]}
        >
          {!!bullet && <Text style={[styles.line(fontSize), base]}>{bullet}</Text>}
          <Text
            style={[
              styles.line(fontSize),
              base,
              styles.text,
              !!runs[0].style.textAlign && { textAlign: runs[0].style.textAlign },
            ]}
          >
            {runs.map(({ text, style: own, href }, place) => (
              <Text
                key={place}
                accessibilityRole={href ? 'link' : undefined}
                onPress={href ? () => onPressLink(href) : undefined}
                style={[
                  base,
                  own,
                  !!own.fontSize && styles.line(own.fontSize),
                  !!href && [styles.link, { color: isDark ? accentText.dark : accentText.light }],
                ]}
              >
                {text}
              </Text>
            ))}
          </Text>
        </View>
      ))}
    </View>
  );
}

const sheet = StyleSheet.create({
  block: { flexDirection: 'row' },
  text: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});

const styles = {
  ...sheet,
  line: (fontSize: number) => ({ fontSize, lineHeight: Math.round(fontSize * 1.6) }),
};
