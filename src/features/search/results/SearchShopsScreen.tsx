import { useRef } from 'react';
import { View } from 'react-native';

import { dispatch } from '@/data/access';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { AreaGroup } from '@/types/shop';
import { NavBar, type SheetHandle } from '@/ui/UiKit';

import { SearchBox } from '../word/SearchBox';
import { SearchDetailComponent } from '../word/SearchDetailComponent';
import { keywordPage } from '../word/word.rules';
import { ListResultShop } from './ListResultShop';
import { useShownCondition } from './useShownCondition';

export type ListedPrefecture = NonNullable<AreaGroup['prefs']>[number];

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SearchShopsScreen: { pref: ListedPrefecture };
  }
}

/** The shops of one prefecture, or those found by a word. */
export function SearchShopsScreen({ route }: ScreenProps<{ pref: ListedPrefecture }>) {
  const styles = useStyles(sheet);
  const wordSheet = useRef<SheetHandle>(null);
  const condition = useShownCondition();
  const pref = route.params?.pref;
  const title = pref ? t('ShopSearch.by_prefecture') : t('ShopSearch.keyword');

  return (
    <View style={styles.screen}>
      <NavBar title={title} />
      <ListResultShop
        paramSearchDetail={condition}
        header={
          <View style={styles.box}>
            <SearchBox
              title={title}
              searchText={pref?.pref_name || condition.freeword || ''}
              hideIcon={!!pref}
              disabled={!!pref}
              inputStyle={pref && styles.fixed}
              textStyle={pref ? styles.fixedText : styles.word}
              onPress={() => wordSheet.current?.open()}
            />
          </View>
        }
      />
      <SearchDetailComponent
        modalPickerRef={wordSheet}
        freeword={condition.freeword ?? ''}
        callBack={() => dispatch(updateParamSeachShopDetail(keywordPage))}
        allowSpace
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: createDynamicValue(Colors.lotion, Colors.blackRussian) },
  box: { marginBottom: 20 },
  fixed: { borderColor: Colors.greyHeader, backgroundColor: Colors.greyHeader },
  fixedText: { color: Colors.black },
  word: { color: createDynamicValue(Colors.textBlack, Colors.textWhite) },
});
