import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { TARGET } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { Icon, IconButton } from '@/ui/UiKit';

interface Props<Item> {
  items: readonly Item[];
  /** With the arrows. */
  width: number;
  /** Tells of the page in front. */
  onTurn?: (index: number) => void;
  renderPage: (item: Item) => ReactNode;
}

/** In a popup: one therapist of a visit at a time, with arrows to those beside. */
export function PagesWithArrows<Item>({ items, width, onTurn, renderPage }: Props<Item>) {
  const colors = popupColors(useTheme());
  const pages = useRef<ScrollView>(null);
  const [index, setIndex] = useState(0);
  const page = { width: width - 2 * TARGET };

  const show = (next: number) => {
    setIndex(next);
    onTurn?.(next);
  };
  const turnTo = (next: number) => {
    show(next);
    pages.current?.scrollTo({ x: next * page.width, animated: true });
  };
  const arrow = (name: 'angle-left' | 'angle-right', next: number, label: string) => (
    <View style={styles.arrow}>
      {next >= 0 && next < items.length && (
        <IconButton accessibilityLabel={label} onPress={() => turnTo(next)}>
          <Icon name={name} size={24} color={colors.faint} />
        </IconButton>
      )}
    </View>
  );

  return (
    <View style={styles.row}>
      {arrow('angle-left', index - 1, t('FavouriteOffer.previous'))}
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => show(Math.round(nativeEvent.contentOffset.x / page.width))}
        style={[styles.pages, page]}
      >
        {items.map((item, place) => (
          <View key={place} aria-hidden={place !== index} style={[styles.page, page]}>
            {renderPage(item)}
          </View>
        ))}
      </ScrollView>
      {arrow('angle-right', index + 1, t('FavouriteOffer.next'))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  arrow: { width: TARGET, alignItems: 'center' },
  pages: { flexGrow: 0 },
  page: { alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 8 },
});
