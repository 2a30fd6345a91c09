import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import type { Id } from '@/types/base';
import type { MenuCategory } from '@/types/booking';
import { accentText, font, hairline, quietText, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';
import { useCentred } from '@/ui/useCentred';

interface Props {
  categories: readonly MenuCategory[];
  active: Id;
  onChange: (id: Id) => void;
}

/** The names of the categories; the one in front moves to the middle. */
export function CategoryStrip({ categories, active, onChange }: Props) {
  const styles = useStyles(sheet);
  const { row, measureRow, measure } = useCentred(String(active));

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={row}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        onLayout={measureRow}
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
              onLayout={(event) => measure(String(id), event)}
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
