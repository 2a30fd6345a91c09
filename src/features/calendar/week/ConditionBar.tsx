import dayjs from 'dayjs';
import { memo, useRef } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { SearchByTimeComponent } from '@/features/search/time/SearchByTimeComponent';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { SearchTime } from '@/types/state';
import { card, hairline, quietText, radius } from '@/ui/look';
import { Icon, type IconName, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

interface Props {
  search: SearchTime;
  change: (chosen: SearchTime) => void;
  /** With one therapist only one person can be treated. */
  isForOne: boolean;
  brand: string | undefined;
  shopId: ShopId | undefined;
  showChoosePerson: string | undefined;
}

/** What is searched for; a press changes it. */
export const ConditionBar = memo(function ConditionBar({
  search,
  change,
  isForOne,
  brand,
  shopId,
  showChoosePerson,
}: Props) {
  const styles = useStyles(sheet);
  const modal = useRef<SheetHandle>(null);
  const facts: [IconName, string][] = [
    ['calendar', dayjs(search.target_date).format('YYYY/M/DD')],
    ['clock', `${search.treatment_minutes}分`],
  ];
  if (!isForOne) facts.push(['person', `${search.number_of_customers}名`]);
  return (
    <>
      <Touchable
        eventName={AnalyticsName.ShopDetailCalendar.calendarOption}
        onPress={() => modal.current?.open()}
        style={styles.bar}
      >
        <View style={styles.head}>
          <Icon name="search" size={16} color={Colors.white} />
          <Text style={styles.title}>{t('WeekCalendar.conditions')}</Text>
        </View>
        <View style={styles.body}>
          {facts.map(([icon, text]) => (
            <View key={icon} style={styles.fact}>
              <Icon name={icon} size={16} color={Colors.persimmon} />
              <Text style={styles.text}>{text}</Text>
            </View>
          ))}
          <View style={styles.change}>
            <Text style={styles.changeText}>{t('WeekCalendar.change')}</Text>
          </View>
        </View>
      </Touchable>
      <SearchByTimeComponent
        modalRef={modal}
        showTime={false}
        own={{ search, change }}
        onlyShowOnePerson={isForOne}
        brandShopDetail={brand}
        shopID={shopId}
        showChoosePerson={showChoosePerson}
      />
    </>
  );
});

const sheet = createDynamicStyle({
  bar: { ...card, marginTop: 12, overflow: 'hidden' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 5,
    backgroundColor: Colors.persimmon,
  },
  title: { fontSize: textSize(13), fontWeight: 'bold', color: Colors.white },
  body: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 12 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: textSize(15) },
  change: {
    marginLeft: 'auto',
    marginRight: 12,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: hairline,
  },
  changeText: { fontSize: textSize(13), color: quietText },
});
