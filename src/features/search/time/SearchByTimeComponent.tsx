import { useEffect, useRef, useState, type RefObject } from 'react';
import { ScrollView, View } from 'react-native';

import { getState } from '@/data/store/access';
import { useStyles } from '@/data/store/hooks';
import { getDataCoursesMinutes, getTimeForShopInfo } from '@/data/util/courses';
import { Colors } from '@/resources/colors';
import { ChoosePerson } from '@/resources/constants/booking';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import { MainButton } from '@/ui/Button';
import { Icon } from '@/ui/Icon';
import { page } from '@/ui/look';
import { Sheet, type SheetHandle } from '@/ui/Sheet';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { MultiPickerComponent } from '@/ui/wheel/MultiPickerComponent';

import { useSearchTime, type SearchTime } from './useSearchTime';

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** Off: only a date is chosen, and `callBackFunction` gets the values. */
  showTime?: boolean;
  callBackFunction?: (chosen: SearchTime) => void;
  onlyShowOnePerson?: boolean;
  /** Home-visit shops have treatments of their own lengths. */
  brandShopDetail?: string;
  shopID?: ShopId;
  /** "0" hides the choice of people. */
  showChoosePerson?: string;
}

function useMinutes(brand: string | undefined, shopId: ShopId | undefined) {
  const isOwn = brand === t('TopScreen.shop_check_brand') && shopId !== undefined;
  const [own, setOwn] = useState<number[]>();
  useEffect(() => {
    if (!isOwn) return;
    let isCurrent = true;
    void getTimeForShopInfo(shopId, getState().stack.paramsLoadHome.target_date).then(
      (minutes) => isCurrent && setOwn(minutes),
    );
    return () => {
      isCurrent = false;
    };
  }, [isOwn, shopId]);
  return (isOwn && own) || getDataCoursesMinutes();
}

/** The sheet in which date, time, length and people of the search are changed. */
export function SearchByTimeComponent({ modalRef, brandShopDetail, shopID, ...rest }: Props) {
  const styles = useStyles(sheet);
  const minutes = useMinutes(brandShopDetail, shopID);
  return (
    <Sheet ref={modalRef} style={styles.ground}>
      <Choices {...rest} minutes={minutes} close={() => modalRef.current?.close()} />
    </Sheet>
  );
}

const people = [
  ChoosePerson.ONE_PERSON,
  ChoosePerson.TWO_PERSON,
  ChoosePerson.THREE_PERSON,
] as const;

interface ChoicesProps extends Omit<Props, 'modalRef' | 'brandShopDetail' | 'shopID'> {
  minutes: number[];
  close: () => void;
}

function Choices({
  minutes,
  close,
  showTime = true,
  callBackFunction,
  onlyShowOnePerson = false,
  showChoosePerson,
}: ChoicesProps) {
  const styles = useStyles(sheet);
  const { chosen, days, times, timeWheel, startDay, startTime, choose, chooseDate, search } =
    useSearchTime({ close, onSearch: showTime ? undefined : callBackFunction });

  return (
    <View style={styles.content}>
      <Touchable onPress={close} style={styles.back}>
        <Icon name="angle-left" size={scale(20)} color={Colors.crimson} />
        <Text style={styles.backText}>{t('MyPage.back')}</Text>
      </Touchable>

      {showChoosePerson !== '0' && (
        <View style={styles.block}>
          <Heading text={t('ChoosePerson.number_of_reservations')} />
          <View style={styles.people}>
            {people.slice(0, onlyShowOnePerson ? 1 : undefined).map((count) => (
              <Choice
                key={count}
                label={String(count)}
                isChosen={chosen.number_of_customers === count}
                onPress={() => choose({ number_of_customers: count })}
                isRound
              />
            ))}
          </View>
        </View>
      )}

      <View style={styles.block}>
        <Heading text={t('ChoosePerson.treatment_time')} />
        <MinuteRow
          minutes={minutes}
          chosen={chosen.treatment_minutes}
          onChoose={(treatment_minutes) => choose({ treatment_minutes })}
        />
      </View>

      <Heading
        text={t(showTime ? 'ChoosePerson.date_time' : 'CalendarBookingScreen.bookingTime')}
      />
      <MultiPickerComponent
        dataLeft={days}
        dataRight={times.map((time) => ({ value: time, label: time }))}
        activeLeftItem={({ item }) => chooseDate(item.value)}
        activeRightItem={({ item }) => item && choose({ reservation_start_time: item.value })}
        initialScrollIndexLeft={startDay}
        initialScrollIndexRight={startTime}
        refFlatListRight={timeWheel}
        showTime={showTime}
        height={250}
      />
      <MainButton
        label={t('ChoosePerson.search')}
        onPress={() => MultiPickerComponent.whenStill(search)}
        style={styles.search}
      />
    </View>
  );
}

function Heading({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <Text accessibilityRole="header" style={styles.heading}>
      {text}
    </Text>
  );
}

interface ChoiceProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
  isRound?: boolean;
}

function Choice({ label, isChosen, onPress, isRound = false }: ChoiceProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      onPress={onPress}
      style={[styles.choice, isRound && styles.round, isChosen && styles.chosen]}
    >
      <Text style={[styles.choiceText, isChosen && styles.chosenText]}>{label}</Text>
    </Touchable>
  );
}

const CHIP = 72;
const CHIP_GAP = 8;

interface MinuteRowProps {
  minutes: number[];
  chosen: number;
  onChoose: (minutes: number) => void;
}

/** Starts with the chosen length in view. */
function MinuteRow({ minutes, chosen, onChoose }: MinuteRowProps) {
  const styles = useStyles(sheet);
  const row = useRef<ScrollView>(null);
  const [start] = useState(() => Math.max(0, minutes.indexOf(chosen) - 1) * (CHIP + CHIP_GAP));
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      onLayout={() => row.current?.scrollTo({ x: start, animated: false })}
      contentContainerStyle={styles.minutes}
    >
      {minutes.map((value, index) => (
        <Choice
          key={index}
          label={`${value}${t('ChoosePerson.minutes')}`}
          isChosen={value === chosen}
          onPress={() => onChoose(value)}
        />
      ))}
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  // The wheels fade into this colour.
  ground: { backgroundColor: page },
  content: { paddingBottom: scale(24) },
  back: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 12 },
  backText: { color: Colors.crimson },
  block: {
    marginBottom: scale(14),
    paddingBottom: scale(14),
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.bgGreyWhiteDarkMode),
  },
  heading: {
    marginBottom: scale(10),
    paddingHorizontal: 16,
    fontSize: textSize(15),
    fontWeight: 'bold',
  },
  people: { flexDirection: 'row', gap: 16, paddingHorizontal: 16 },
  minutes: { gap: CHIP_GAP, paddingHorizontal: 16 },
  choice: {
    width: CHIP,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
    borderRadius: 22,
  },
  round: { width: 44 },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  choiceText: { fontSize: textSize(15) },
  chosenText: { fontWeight: 'bold', color: Colors.white },
  search: { marginTop: scale(14), marginHorizontal: 16 },
});
