import { useMemo, useState } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { openOutside } from '@/data/util/webPages';
import { textSize } from '@/resources/metrics';

import { readHtml, type Picture as PictureOfText } from './html.rules';
import { ImageView } from './ImageView';
import { accentText } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';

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
      {blocks.map(({ runs, picture, bullet, indent, spaced }, index) => (
        <View
          key={index}
          style={[
            styles.block,
            { paddingLeft: Math.max(indent - 1, 0) * fontSize },
            spaced && index < blocks.length - 1 && { marginBottom: fontSize * 0.7 },
            picture?.isCentred && styles.centred,
          ]}
        >
          {!!bullet && <Text style={[styles.line(fontSize), base]}>{bullet}</Text>}
          {picture ? (
            <Picture {...picture} onPressLink={onPressLink} />
          ) : (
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
          )}
        </View>
      ))}
    </View>
  );
}

type PictureProps = PictureOfText & Required<Pick<Props, 'onPressLink'>>;

/** In its own size or the one it was given, but no wider than the text. */
function Picture({ uri, alt, href, width, onPressLink }: PictureProps) {
  const [size, setSize] = useState<{ width: number; height: number }>();
  const frame = [styles.text, { maxWidth: width ?? size?.width }];
  const picture = (
    <ImageView
      source={{ uri }}
      accessibilityLabel={alt}
      onSize={setSize}
      style={{ width: '100%', aspectRatio: size ? size.width / size.height : 2 }}
    />
  );
  if (!href) return <View style={frame}>{picture}</View>;
  return (
    <Touchable
      accessibilityRole="link"
      accessibilityLabel={alt || href}
      onPress={() => onPressLink(href)}
      style={frame}
    >
      {picture}
    </Touchable>
  );
}

const sheet = StyleSheet.create({
  block: { flexDirection: 'row' },
  centred: { justifyContent: 'center' },
  // A browser would give a long address all the room that it takes on one line.
  text: { flex: 1, minWidth: 0 },
  // Its colour is made for the page, not for what staff write on.
  link: { textDecorationLine: 'underline', backgroundColor: 'transparent' },
});

const styles = {
  ...sheet,
  line: (fontSize: number) => ({ fontSize, lineHeight: Math.round(fontSize * 1.6) }),
};
