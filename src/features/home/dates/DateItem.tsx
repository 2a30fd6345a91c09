import dayjs from 'dayjs';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { quietText, radius, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { dayColor, type DateChip } from './dateChips.rules';

interface Props {
  data: DateChip;
  holidayData?: readonly string[];
  onPress: () => void;
}

export function DateItem({ data, holidayData, onPress }: Props) {
  const styles = useStyles(sheet);
  const date = data.date && dayjs(data.date).format('MM/DD');
  const color = dayColor(data.date, holidayData);
  return (
    <Touchable
      accessibilityState={{ selected: data.selected }}
      onPress={onPress}
      style={[styles.chip, data.selected && styles.selected]}
    >
      {data.selected && (
        <View style={styles.band}>
          <Text style={styles.bandText}>{t('TopScreen.chosenDate')}</Text>
        </View>
      )}
      <View style={styles.day}>
        {data.id === 4 ? (
          <Icon name="calendar" size={20} color={Colors.persimmon} />
        ) : (
          <Text style={[styles.name, !!color && { color }]}>{data.day_name}</Text>
        )}
        <Text style={styles.date}>{date || t('TopScreen.chooseDate')}</Text>
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  chip: {
    flex: 1,
    height: 70,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: '#9F9F9F',
    backgroundColor: surface,
  },
  selected: { borderColor: Colors.oriolesOrange },
  band: { alignItems: 'center', backgroundColor: Colors.oriolesOrange },
  bandText: {
    fontSize: textSize(12),
    lineHeight: textSize(18),
    fontWeight: 'bold',
    color: Colors.white,
  },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
  name: { fontSize: textSize(15), lineHeight: textSize(20), fontWeight: 'bold' },
  date: { fontSize: textSize(12), lineHeight: textSize(16), color: quietText },
});
