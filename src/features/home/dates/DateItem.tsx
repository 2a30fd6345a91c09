import dayjs from 'dayjs';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { Icon } from '@/ui/Icon';
import { quietText, surface } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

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
          <Text style={styles.bandText}>選択中</Text>
        </View>
      )}
      <View style={styles.day}>
        {data.id === 4 ? (
          <Icon name="calendar" size={20} color={Colors.persimmon} />
        ) : (
          <Text style={[styles.name, !!color && { color }]}>{data.day_name}</Text>
        )}
        <Text style={styles.date}>{date || '日付を選ぶ'}</Text>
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
    borderRadius: 10,
    borderColor: '#9F9F9F',
    backgroundColor: surface,
  },
  selected: { borderColor: Colors.oriolesOrange },
  band: { alignItems: 'center', backgroundColor: Colors.oriolesOrange },
  bandText: { fontSize: 11, lineHeight: 18, fontWeight: 'bold', color: Colors.white },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
  name: { fontSize: 15, lineHeight: 20, fontWeight: 'bold' },
  date: { fontSize: 12, lineHeight: 16, color: quietText },
});
