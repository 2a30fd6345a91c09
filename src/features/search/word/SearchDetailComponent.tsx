import type { RefObject } from 'react';
import { ScrollView, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { checkDynamicIsland, heightPercentageToDP, isIOS, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Shop } from '@/types/shop';
import { font, page, quietText } from '@/ui/look';
import { SearchField } from '@/ui/SearchField';
import { Icon, Sheet, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { RenderShopContent } from './RenderShopContent';
import { useWordSearch, type WordSearchOptions } from './useWordSearch';

interface Props extends WordSearchOptions {
  modalPickerRef: RefObject<SheetHandle | null>;
}

/** The sheet in which a word for the shop search is typed. */
export function SearchDetailComponent({ modalPickerRef, ...options }: Props) {
  const styles = useStyles(sheet);
  return (
    <Sheet ref={modalPickerRef} pullable style={styles.ground}>
      <WordSearch {...options} onClose={() => modalPickerRef.current?.close()} />
    </Sheet>
  );
}

function WordSearch({ onClose, ...options }: WordSearchOptions & { onClose: () => void }) {
  const styles = useStyles(sheet);
  const history = useAppSelector(({ search }) => search.historySearchStore);
  const { word, suggestions, isWithoutHits, choose, type, submit } = useWordSearch(options);
  const search = () => {
    submit();
    onClose();
  };

  return (
    <View style={styles.content}>
      <View style={styles.header}>
        <Touchable onPress={onClose} style={styles.action}>
          <Text style={styles.actionText}>{t('SearchLocation.cancel')}</Text>
        </Touchable>
        <Touchable once onPress={search} style={styles.action}>
          <Text style={[styles.actionText, styles.strong]}>{t('SearchLocation.search')}</Text>
        </Touchable>
      </View>
      <SearchField
        autoFocus
        value={word}
        onChangeText={type}
        onSubmit={search}
        placeholder={t('SearchLocation.suggest')}
        style={styles.field}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        style={styles.lists}
      >
        {isWithoutHits && (
          <Text accessibilityLiveRegion="polite" style={styles.note}>
            {t('WordSearch.noHits', { value: word.trim() })}
          </Text>
        )}
        {!suggestions.length && (
          <Touchable onPress={() => choose(t('SearchLocation.all_store'))} style={styles.all}>
            <View style={styles.circle}>
              <Icon name="house" size={20} color={Colors.persimmon} />
            </View>
            <Text style={styles.allText}>{t('SearchLocation.all_store')}</Text>
          </Touchable>
        )}
        {suggestions.map(({ Shop: shop }, index) => (
          <RenderShopContent key={`${shop.shop_id} ${index}`} shop={shop} onPressed={onClose} />
        ))}
        <Text accessibilityRole="header" style={styles.heading}>
          {t('SearchLocation.list_recent')}
        </Text>
        {!history.length && <Text style={styles.note}>{t('WordSearch.noHistory')}</Text>}
        {history.map(({ Shop: shop, create_date }) => (
          <RenderShopContent key={create_date} shop={shop as Shop} onPressed={onClose} />
        ))}
        <View style={styles.end} />
      </ScrollView>
    </View>
  );
}

const marginTop = () => {
  if (!isIOS()) return heightPercentageToDP(3);
  return checkDynamicIsland() ? 70 : heightPercentageToDP(6.5);
};

const GRIP = 28;

const sheet = createDynamicStyle({
  ground: { backgroundColor: page },
  content: { height: heightPercentageToDP(100) - marginTop() - GRIP },
  header: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 4 },
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  actionText: { fontSize: textSize(15), color: Colors.crimson },
  strong: { fontWeight: 'bold' },
  field: { marginHorizontal: 16, marginVertical: 8 },
  lists: { flex: 1 },
  all: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: createDynamicValue(Colors.seaShell, Colors.bgGreyWhiteDarkMode),
  },
  allText: { fontSize: textSize(15), fontWeight: 'bold' },
  heading: {
    paddingHorizontal: 16,
    paddingTop: 22,
    paddingBottom: 8,
    fontSize: textSize(15),
    fontWeight: 'bold',
    color: quietText,
  },
  note: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: font.small,
    lineHeight: textSize(20),
    color: quietText,
  },
  end: { height: heightPercentageToDP(40) },
});
