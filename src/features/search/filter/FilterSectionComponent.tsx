import { useState, type RefObject } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import {
  clearDataFilterSearch,
  getCountSelectedArr,
  selectAllDataFilterSearch,
} from '@/data/util/searchFilter';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { FilterSearch } from '@/resources/searchDefaults';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { FilterChoices } from '@/types/state';
import { accentText, page, sheetBar } from '@/ui/look';
import { MainButton, LoadState, Sheet, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { DistanceComponent } from './DistanceComponent';
import { applyLabel } from './filter.rules';
import { FilterCheckBoxComponent } from './FilterCheckBoxComponent';
import { usePrefectures } from './usePrefectures';

const { AREA_SEARCH, STORE_TYPE_SEARCH, DETAILED_SEARCH } = FilterSearch;

export type FilterSection = typeof AREA_SEARCH | typeof STORE_TYPE_SEARCH | typeof DETAILED_SEARCH;

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** Set it before the sheet is opened. */
  modalComponent: FilterSection | undefined;
  onClose: () => void;
  getDataFilterSearch: (choices: FilterChoices) => void;
}

/** The sheet of the search tab in which prefectures, shop types or the distance are chosen. */
export function FilterSectionComponent({ modalRef, onClose, ...rest }: Props) {
  const styles = useStyles(sheet);
  return (
    <Sheet ref={modalRef} onClose={onClose} style={styles.ground}>
      <Choices {...rest} />
    </Sheet>
  );
}

const toggled = <Option extends { id: Id; isSelected?: boolean }>(
  options: readonly Option[],
  id: Id,
): Option[] =>
  options.map((option) =>
    option.id === id ? { ...option, isSelected: !option.isSelected } : option,
  );

/** Drawn anew at each opening, so it always starts from the filter that is in force. */
function Choices({
  modalComponent = DETAILED_SEARCH,
  getDataFilterSearch,
}: Pick<Props, 'modalComponent' | 'getDataFilterSearch'>) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  // The sheet still slides away when its section has been closed.
  const [section] = useState(modalComponent);
  const stored = useAppSelector(selectFilterSearch);
  const [changes, setChanges] = useState<Partial<FilterChoices>>({});
  const choices = { ...stored, ...changes };
  const { dataProvinceJp, dataNarrowingReduce, selectedDistanceReduce } = choices;
  const change = (part: Partial<FilterChoices>) => setChanges({ ...changes, ...part });

  const parts = {
    [AREA_SEARCH]: {
      title: t('SearchScreen.area'),
      action: t('SearchScreen.check_all'),
      onAction: () => change({ dataProvinceJp: selectAllDataFilterSearch(dataProvinceJp) }),
      count: getCountSelectedArr(dataProvinceJp),
    },
    [STORE_TYPE_SEARCH]: {
      title: t('SearchScreen.store_type'),
      action: t('SearchScreen.clear_all'),
      onAction: () => change({ dataNarrowingReduce: clearDataFilterSearch(dataNarrowingReduce) }),
      count: getCountSelectedArr(dataNarrowingReduce),
    },
    [DETAILED_SEARCH]: {
      title: t('SearchScreen.detailed_search'),
      action: t('SearchScreen.clear_all'),
      onAction: () => change({ selectedDistanceReduce: 0 }),
      count: 0,
    },
  };
  const { title, action, onAction, count } = parts[section];

  return (
    <View style={{ maxHeight: heightPercentageToDP(85) - bottom }}>
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Touchable
          disable={section === AREA_SEARCH && dataProvinceJp.length === 0}
          onPress={onAction}
          style={styles.action}
        >
          <Text style={styles.actionText}>{action}</Text>
        </Touchable>
      </View>
      <ScrollView style={styles.body}>
        {section === AREA_SEARCH && (
          <Prefectures
            options={dataProvinceJp}
            onPress={(id) => change({ dataProvinceJp: toggled(dataProvinceJp, id) })}
          />
        )}
        {section === STORE_TYPE_SEARCH && (
          <Options
            options={dataNarrowingReduce}
            onPress={(id) => change({ dataNarrowingReduce: toggled(dataNarrowingReduce, id) })}
          />
        )}
        {section === DETAILED_SEARCH && (
          <View style={styles.distance}>
            <DistanceComponent
              tabIndex={selectedDistanceReduce}
              setTabIndex={(index) => change({ selectedDistanceReduce: index })}
            />
          </View>
        )}
      </ScrollView>
      <MainButton
        label={applyLabel(count)}
        onPress={() => getDataFilterSearch(choices)}
        style={styles.apply}
      />
    </View>
  );
}

interface OptionsProps {
  options: readonly { id: Id; title: string; isSelected?: boolean }[];
  onPress: (id: Id) => void;
}

const Options = ({ options, onPress }: OptionsProps) =>
  options.map(({ id, title, isSelected }) => (
    <FilterCheckBoxComponent
      key={id}
      title={title}
      isSelected={isSelected}
      setIsSelected={() => onPress(id)}
    />
  ));

function Prefectures(props: OptionsProps) {
  const { isMissing, status, reload } = usePrefectures();
  return isMissing ? <LoadState status={status} onRetry={reload} /> : <Options {...props} />;
}

const sheet = createDynamicStyle({
  ground: { backgroundColor: page },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    backgroundColor: sheetBar,
  },
  title: { fontSize: textSize(15), fontWeight: 'bold' },
  action: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  actionText: { fontSize: textSize(15), fontWeight: 'bold', color: accentText },
  body: { flexGrow: 0, flexShrink: 1 },
  distance: { paddingHorizontal: 16, paddingVertical: 28 },
  apply: { marginHorizontal: 16, marginVertical: 12 },
});
