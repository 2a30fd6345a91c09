import { useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import type { Id } from '@/types/base';
import type { MenuCategory } from '@/types/booking';
import { accentText, font, hairline, quietText, TARGET } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

interface Props {
  categories: readonly MenuCategory[];
  active: Id;
  onChange: (id: Id) => void;
}

type Span = { x: number; width: number };

/** The names of the categories; the one in front moves to the middle. */
export function CategoryStrip({ categories, active, onChange }: Props) {
  const styles = useStyles(sheet);
  const strip = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [spans, setSpans] = useState<Record<string, Span>>({});

  const span = spans[active];
  useEffect(() => {
    if (!span || !width) return;
    strip.current?.scrollTo({ x: Math.max(0, span.x + (span.width - width) / 2), animated: true });
  }, [span, width]);

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={strip}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        contentContainerStyle={styles.content}
      >
        {categories.map(({ id, name }) => {
          const selected = id === active;
          return (
            <Touchable
              key={id}
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              onPress={() => !selected && onChange(id)}
              onLayout={({ nativeEvent: { layout } }) =>
                setSpans((before) => ({ ...before, [id]: layout }))
              }
              style={styles.tab}
            >
              <Text numberOfLines={1} style={[styles.name, selected && styles.activeName]}>
                {name ?? id}
              </Text>
              <View style={[styles.mark, selected && styles.activeMark]} />
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: { borderBottomWidth: 1, borderBottomColor: hairline },
  content: { paddingHorizontal: 8 },
  tab: { minHeight: TARGET + 4, justifyContent: 'flex-end', paddingHorizontal: 12 },
  name: {
    flex: 1,
    textAlignVertical: 'center',
    lineHeight: TARGET,
    fontSize: font.body,
    color: quietText,
  },
  activeName: { fontSize: font.heading, fontWeight: 'bold', color: accentText },
  mark: { height: 3, borderRadius: 2 },
  activeMark: { backgroundColor: Colors.persimmon },
});
