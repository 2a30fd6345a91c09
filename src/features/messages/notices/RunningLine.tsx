import { useState } from 'react';
import {
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type TextStyle,
} from 'react-native';

import { Ticker } from '@/ui/Ticker';
import { Text } from '@/ui/UiKit';

interface Props {
  children: string;
  textStyle?: StyleProp<TextStyle>;
}

const widthOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

/** One line, which runs if it is longer than its place. */
export function RunningLine({ children, textStyle }: Props) {
  const [place, setPlace] = useState(0);
  const [length, setLength] = useState(0);
  const line = children.replace(/\s+/g, ' ');
  return (
    <View onLayout={(event) => setPlace(widthOf(event))}>
      <View aria-hidden style={styles.measure}>
        <Text onLayout={(event) => setLength(widthOf(event))} style={textStyle}>
          {line}
        </Text>
      </View>
      {place > 0 && length > place ? (
        <Ticker key={line} width={place} gap={60} textStyle={textStyle}>
          {line}
        </Ticker>
      ) : (
        <Text numberOfLines={1} style={textStyle}>
          {line}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Wide enough for the whole text, and seen by nobody.
  measure: { position: 'absolute', width: 5000, flexDirection: 'row', opacity: 0 },
});
