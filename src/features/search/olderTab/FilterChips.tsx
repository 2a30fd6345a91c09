import { useRef, useState } from 'react';
import { View } from 'react-native';

import { dispatch } from '@/data/access';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import { getCountSelectedArr } from '@/data/util/searchFilter';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { FilterSearch } from '@/resources/searchDefaults';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FilterChoices } from '@/types/state';
import { accentText, field, fieldText, radius, TARGET } from '@/ui/look';
import { Icon, Text, Touchable, type SheetHandle } from '@/ui/UiKit';

import { tabConditions } from '../filter/filter.rules';
import { FilterSectionComponent, type FilterSection } from '../filter/FilterSectionComponent';

const { AREA_SEARCH, STORE_TYPE_SEARCH, DETAILED_SEARCH } = FilterSearch;
const events = AnalyticsName.onFocusOptionSearch;

interface Chip {
  section: FilterSection;
  /** Without one the chip is a sign only. */
  label?: string;
  event: string;
  isSet: (choices: FilterChoices) => boolean;
}

const chips: readonly Chip[] = [
  {
    section: DETAILED_SEARCH,
    event: events.SearchDistance,
    isSet: ({ selectedDistanceReduce }) => selectedDistanceReduce > 0,
  },
  {
    section: STORE_TYPE_SEARCH,
    label: t('Search.condition'),
    event: events.SearchShopType,
    isSet: ({ dataNarrowingReduce }) => getCountSelectedArr(dataNarrowingReduce) > 0,
  },
  {
    section: AREA_SEARCH,
    label: t('Search.area'),
    event: events.SearchArea,
    isSet: ({ dataProvinceJp }) => getCountSelectedArr(dataProvinceJp) > 0,
  },
];

/** The filter's three parts; each opens its own sheet and shows whether it narrows the search. */
export function FilterChips() {
  const styles = useStyles(sheet);
  const modal = useRef<SheetHandle>(null);
  const [modalComponent, setModalComponent] = useState<FilterSection>();
  const choices = useAppSelector(selectFilterSearch);

  const open = (section: FilterSection) => {
    setModalComponent(section);
    modal.current?.open();
  };
  const apply = (chosen: FilterChoices) => {
    modal.current?.close();
    dispatch(updateParamSeachShopDetail(tabConditions(chosen)));
  };

  return (
    <View style={styles.row}>
      {chips.map(({ section, label, event, isSet }) => {
        const isMarked = isSet(choices) || section === modalComponent;
        const { color } = isMarked ? styles.markedLabel : styles.label;
        return (
          <Touchable
            key={section}
            accessibilityLabel={label ?? t('SearchScreen.detailed_search')}
            accessibilityState={{ selected: isMarked }}
            eventName={event}
            onPress={() => open(section)}
            style={[styles.chip, isMarked && styles.marked]}
          >
            {label ? (
              <>
                <Text style={[styles.label, isMarked && styles.markedLabel]}>{label}</Text>
                <Icon name="angle-down" size={14} color={color} />
              </>
            ) : (
              <Icon name="sliders" size={20} color={color} />
            )}
          </Touchable>
        );
      })}
      <FilterSectionComponent
        modalRef={modal}
        modalComponent={modalComponent}
        onClose={() => setModalComponent(undefined)}
        getDataFilterSearch={apply}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  chip: {
    ...field,
    minWidth: TARGET,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: radius.pill,
  },
  marked: { borderColor: accentText },
  label: { fontSize: textSize(13), color: fieldText },
  markedLabel: { fontWeight: 'bold', color: accentText },
});
