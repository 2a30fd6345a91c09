import dayjs from 'dayjs';
import { View } from 'react-native';

import { haveTherapist, nominationName } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { ChoosePerson } from '@/resources/constants/booking';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { SearchCondition } from '@/types/booking';
import { accentText, card, font, quietText } from '@/ui/look';
import { Icon, type IconName, Text, Touchable } from '@/ui/UiKit';

interface Props {
  condition: SearchCondition;
  onPress: () => void;
}

/** What the free times were searched with; a press changes it. */
export function ConditionBar({ condition, onPress }: Props) {
  const styles = useStyles(sheet);
  const { targetDate, availableTime = '', coursesMinutes, numberOfCustomers } = condition;
  const choices = condition.listTherapist ?? [];
  const facts: [IconName, string][] = [
    ['calendar', `${dayjs(targetDate.targetDateEN).format('YYYY/M/DD')}  ${availableTime}`],
    ['clock', `${coursesMinutes.treatment_minutes}${t('ChoosePerson.minutes')}`],
    ['person', t('DayCalendar.count', { value: numberOfCustomers })],
  ];
  if (haveTherapist(choices) === ChoosePerson.THERAPIST_NOMINATION_YES) {
    const names = choices.map((one) => nominationName(one.therapist_type, one.therapist_name));
    facts.push(['check-circle', `${t('DayCalendar.nomination')} ${names.join('、')}`]);
  }
  return (
    <Touchable
      once
      onPress={onPress}
      eventName={AnalyticsName.ShopDetailScreen.choosePerson}
      style={styles.bar}
    >
      <View style={styles.line}>
        <Icon name="search" size={15} color={Colors.persimmon} />
        <Text style={styles.title}>{t('WeekCalendar.conditions')}</Text>
        <View style={styles.change}>
          <Icon name="plus" size={15} color={Colors.persimmon} />
          <Text style={styles.changeText}>{t('ShopDetail.change')}</Text>
        </View>
      </View>
      <View style={styles.facts}>
        {facts.map(([icon, text]) => (
          <View key={icon} style={styles.fact}>
            <Icon name={icon} size={16} color={Colors.persimmon} />
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  bar: { ...card, gap: 8, marginVertical: 12, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, fontSize: font.small, color: quietText },
  change: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  changeText: { fontSize: font.small, fontWeight: 'bold', color: accentText },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 6 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  text: { fontSize: font.body, fontWeight: 'bold' },
});
