import { useState } from 'react';
import { FlatList, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getSortDayJP } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Dimens, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScheduleDay } from '@/types/therapist';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { thumbOf } from '../thumb';
import { dayKind } from './card.rules';

interface Props {
  days: readonly ScheduleDay[] | undefined;
  isScreen: boolean;
  /** Without it the days only tell when the therapist works. */
  onPressDay: ((date: string) => void) | undefined;
}

const SHORTEST_THUMB = 20;

/** The coming weeks, with the days on which the therapist works. */
export function ScheduleStrip({ days = [], isScreen, onPressDay }: Props) {
  const styles = useStyles(sheet);
  const holidays = useAppSelector(selectHighload).holidays;
  const [visible, setVisible] = useState(0);
  const [content, setContent] = useState(0);
  const [offset, setOffset] = useState(0);
  const thumb = thumbOf(visible, content, offset, SHORTEST_THUMB);
  // Six or five days fit beside each other.
  const width = isScreen
    ? (Dimens.screenWidth - scale(51)) / 6
    : (widthPercentageToDP(86) - scale(51)) / 5;

  return (
    <View>
      <FlatList
        testID="schedule"
        horizontal
        data={days}
        keyExtractor={({ date }) => date}
        initialNumToRender={7}
        getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => setVisible(nativeEvent.layout.width)}
        onContentSizeChange={setContent}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        renderItem={({ item, index }) => (
          <View
            style={[
              styles.day,
              { width },
              index === 0 && styles.first,
              index === days.length - 1 && styles.last,
            ]}
          >
            <View style={styles.band}>
              <Text style={[styles.name, styles[dayKind(item.date, holidays)]]}>
                {getSortDayJP(item.date)}
              </Text>
            </View>
            <Text style={styles.date}>{shortDate(item.date)}</Text>
            {isTrue(item.is_entry) ? (
              <Touchable
                accessibilityLabel={t('TherapistCard.working', { date: shortDate(item.date) })}
                disable={!onPressDay}
                onPress={() => onPressDay?.(item.date)}
                style={styles.mark}
              >
                <View style={styles.ring} />
                <View style={styles.underline} />
              </Touchable>
            ) : (
              <View style={styles.mark}>
                <Icon name="close" size={scale(18)} color={Colors.nobelGrey} />
              </View>
            )}
          </View>
        )}
      />
      {!!thumb && (
        <View style={styles.track}>
          <View
            style={[
              styles.thumb,
              { width: thumb.length, transform: [{ translateX: thumb.place }] },
            ]}
          />
        </View>
      )}
    </View>
  );
}

/** "2027-01-06" as "1/6". */
const shortDate = (date: string) => date.split('-').slice(1).map(Number).join('/');

const line = createDynamicValue(Colors.whisper, Colors.midnightGray);

const sheet = createDynamicStyle({
  day: { alignItems: 'center', paddingBottom: 4 },
  first: { borderLeftWidth: 1, borderLeftColor: line },
  last: { borderRightWidth: 1, borderRightColor: line },
  band: {
    width: '100%',
    alignItems: 'center',
    paddingVertical: 5,
    backgroundColor: createDynamicValue(Colors.whiteSmoke3, Colors.charcoalGray),
  },
  name: { fontSize: textSize(13), fontWeight: 'bold' },
  weekday: { color: createDynamicValue(Colors.black, Colors.textWhite) },
  holiday: { color: Colors.torchRed },
  saturday: { color: createDynamicValue('#346CCB', '#7FA8F0') },
  sunday: { color: Colors.oriolesOrange },
  date: { marginTop: 7, fontSize: textSize(13) },
  mark: { width: '100%', height: 44, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 18,
    height: 18,
    borderWidth: 2.5,
    borderColor: Colors.persimmon,
    borderRadius: 9,
  },
  underline: { width: 22, height: 2, marginTop: 4, backgroundColor: Colors.persimmon },
  track: {
    height: scale(4),
    marginTop: 6,
    borderRadius: scale(2),
    backgroundColor: createDynamicValue(Colors.whisper, Colors.charcoalGray),
  },
  thumb: { height: scale(4), borderRadius: scale(2), backgroundColor: Colors.nobelGrey },
});
