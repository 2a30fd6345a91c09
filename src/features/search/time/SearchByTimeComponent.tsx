import type { RefObject } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { ChoosePerson } from '@/resources/constants/booking';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import { page } from '@/ui/look';
import { MainButton, Icon, Sheet, type SheetHandle, Text, Touchable } from '@/ui/UiKit';
import { MultiPickerComponent } from '@/ui/wheel/MultiPickerComponent';

import { Choice, Heading, MinuteRow } from './choices';
import { TimeWheels } from './TimeWheels';
import { useLengths } from './useLengths';
import { useSearchTime, type OwnSearch } from './useSearchTime';

interface Props {
  modalRef: RefObject<SheetHandle | null>;
  /** Off: only a date is chosen. */
  showTime?: boolean;
  /** Changed instead of the home's search. */
  own?: OwnSearch;
  onlyShowOnePerson?: boolean;
  /** Home-visit shops have treatments of their own lengths. */
  brandShopDetail?: string;
  shopID?: ShopId;
  /** "0" hides the choice of people. */
  showChoosePerson?: string;
}

/** The sheet in which date, time, length and people of the search are changed. */
export function SearchByTimeComponent({ modalRef, brandShopDetail, shopID, ...rest }: Props) {
  const styles = useStyles(sheet);
  const home = useAppSelector(({ stack }) => stack.paramsLoadHome.target_date);
  const date = rest.own?.search.target_date ?? home;
  const { lengths } = useLengths(brandShopDetail, shopID, date);
  const minutes = lengths.map(({ treatment_minutes }) => Number(treatment_minutes));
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
  own,
  onlyShowOnePerson = false,
  showChoosePerson,
}: ChoicesProps) {
  const styles = useStyles(sheet);
  const { search, ...wheels } = useSearchTime({ close, own });
  const { chosen, choose } = wheels;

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
      <TimeWheels wheels={wheels} showTime={showTime} height={250} />
      <MainButton
        label={t('ChoosePerson.search')}
        disable={showTime && wheels.times.length === 0}
        onPress={() => MultiPickerComponent.whenStill(search)}
        style={styles.search}
      />
    </View>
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
  people: { flexDirection: 'row', gap: 16, paddingHorizontal: 16 },
  search: { marginTop: scale(14), marginHorizontal: 16 },
});
