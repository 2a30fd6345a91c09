import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';

import { getTimeBody } from '@/data/api/menus';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { checkTargetDate } from '@/data/util/businessTime';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { bodyOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { ModalSelectTherapists } from '@/features/therapist/picker/ModalSelectTherapists';
import { now } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { hairline, radius, surface } from '@/ui/look';
import { Icon, IconButton, LoadingComponent, Text, Touchable } from '@/ui/UiKit';

import { DatePicker } from '../dates/DatePicker';
import { modalActions, type ModalBookingProps, type PickerRequest } from './actions';
import { BlockTime } from './BlockTime';
import {
  minutesOptions,
  startCourse,
  type Condition,
  type MinutesOption,
  type ModalShop,
} from './condition.rules';
import { ChoiceList, Field, FIELD_HEIGHT } from './Fields';

const PERSONS = [1, 2, 3] as const;
const NOMINATIONS = [t('BookingCondition.nominated'), t('BookingCondition.notNominated')];
const HEAD = 52;
/** The question before it has to be gone. */
const REOPEN = 200;

interface Props extends ModalBookingProps {
  /** Goes on where another popup has taken the modal's place. */
  resumed?: { condition: Condition; request: PickerRequest };
}

/** The lengths that the shop gives on a day; undefined while they load. */
function useCourses(shop: ModalShop, date: string) {
  const last = useAppSelector((state) => selectHighload(state).last_treatment_minutes);
  const begin = useNewest();
  const [loaded, setLoaded] = useState<{ date: string; options: MinutesOption[] }>();
  const { id } = shop;
  useEffect(() => {
    if (!id) return;
    const isNewest = begin();
    void withOverlay(async () => {
      const courses = (await bodyOf(getTimeBody(id, date)))?.data;
      if (isNewest()) setLoaded({ date, options: minutesOptions(courses) });
    });
  }, [begin, date, id]);
  const options = loaded?.date === date ? loaded.options : [];
  return { options, start: startCourse(options, last) ?? { minutes: Number(last) || 60 } };
}

/** Sets the conditions of a booking at one shop, and shows the start times for them. */
export function ModalBooking({ resumed, ...props }: Props) {
  const { dataShop, dataTpSelected, timeSelectedFromTop, paddingBottomModal = 0 } = props;
  const styles = useStyles(sheet);
  const flags = useAppSelector(selectHighload);
  const { target_date, reservation_start_time } = useAppSelector(
    ({ stack }) => stack.paramsLoadHome,
  );
  const before = resumed?.condition;
  const [date, setDate] = useState(
    () => before?.date ?? checkTargetDate(target_date, reservation_start_time).targetDate,
  );
  const [isNominated, setNominated] = useState(before?.isNominated ?? !!dataTpSelected);
  const [persons, setPersons] = useState<Condition['persons']>(before?.persons ?? 1);
  const { options, start } = useCourses(dataShop, date);
  const [chosen, setChosen] = useState(
    before ? { date: before.date, course: before.course } : undefined,
  );
  const course = chosen?.date === date ? chosen.course : start;
  const condition: Condition = { date, course, isNominated, persons };

  const [list, setList] = useState<'minutes' | 'nomination' | 'persons'>();
  const [dateOpening, setDateOpening] = useState(0);
  const [picker, setPicker] = useState(resumed?.request);
  const [isPicking, setPicking] = useState(!!resumed);
  const { isSending, send } = useSendingLock();
  const actions = modalActions(props);

  const openPicker = (request: PickerRequest) => {
    setPicker(request);
    setPicking(true);
  };
  const reopen = (request: PickerRequest) =>
    setTimeout(
      () =>
        showFullModal(<ModalBooking {...props} resumed={{ condition, request }} />, dismissPopup),
      REOPEN,
    );
  const choose = (change: () => void) => {
    change();
    setList(undefined);
  };
  const lists = {
    minutes: {
      row: 0,
      side: 'right',
      labels: options.map(({ minutes }) => `${minutes}分`),
      chosen: `${course.minutes}分`,
      onChoose: (index: number) => setChosen({ date, course: options[index] }),
    },
    nomination: {
      row: 1,
      side: 'left',
      labels: NOMINATIONS,
      chosen: NOMINATIONS[isNominated ? 0 : 1],
      onChoose: (index: number) => setNominated(index === 0),
    },
    persons: {
      row: 1,
      side: 'right',
      labels: PERSONS.map((count) => `${count}名`),
      chosen: `${persons}名`,
      onChoose: (index: number) => setPersons(PERSONS[index]),
    },
  } as const;
  const open = list && lists[list];

  return (
    <View style={[styles.card, { marginBottom: paddingBottomModal }]}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('BookingCondition.title')}
        </Text>
        <IconButton accessibilityLabel={t('Kit.close')} onPress={dismissPopup} style={styles.close}>
          <Icon name="close" size={22} color={Colors.gray66} />
        </IconButton>
      </View>
      <View style={styles.row}>
        <Field
          label={t('BookingCondition.date')}
          value={date.replaceAll('-', '/')}
          onPress={() => setDateOpening(dateOpening + 1)}
        />
        <Field
          label={t('BookingCondition.minutes')}
          value={lists.minutes.chosen}
          onPress={() => setList('minutes')}
        />
      </View>
      <View style={styles.row}>
        <Field
          label={t('BookingCondition.nomination')}
          value={lists.nomination.chosen}
          onPress={() => setList('nomination')}
        />
        <Field
          label={t('BookingCondition.persons')}
          value={lists.persons.chosen}
          onPress={() => setList('persons')}
        />
      </View>
      <Touchable
        accessibilityRole="link"
        onPress={() => void actions.onGotoShopDetail(condition)}
        style={styles.shop}
      >
        <Image source={Images.ICON_STORE} resizeMode="contain" style={styles.shopIcon} />
        <Text style={styles.shopText}>{t('BookingCondition.toShop')}</Text>
      </Touchable>
      <BlockTime
        startTime={dataShop.start_time || '00:00'}
        endTime={dataShop.end_time || '00:00'}
        dateSelected={date}
        minutes={course.minutes}
        flagSetLatestReservationTime={Number(flags.flag_set_latest_reservation_time) || 0}
        timeSelected={timeSelectedFromTop}
        target_date_init={target_date}
        onPressTime={(time) =>
          void send(() => actions.onPressTime(time, condition, openPicker, reopen))
        }
      />
      {open && (
        <ChoiceList
          side={open.side}
          top={HEAD + (open.row + 1) * FIELD_HEIGHT}
          labels={[...open.labels]}
          chosen={open.chosen}
          onChoose={(index) => choose(() => open.onChoose(index))}
          onClose={() => setList(undefined)}
        />
      )}
      {dateOpening > 0 && (
        <DatePicker
          opening={dateOpening}
          date={date}
          minimumDate={dayjs(now()).format('YYYY-MM-DD')}
          holidays={flags.holidays}
          onConfirm={(next) => {
            setDate(next);
            // Another day begins with the usual length again.
            if (next !== date) setChosen(undefined);
          }}
        />
      )}
      {picker && (
        <ModalSelectTherapists
          modalIsVisible={isPicking}
          setModalIsVisible={setPicking}
          listTherapist={picker.list}
          therapistHistory={dataTpSelected}
          shopId={dataShop.id}
          shopDetail={dataShop}
          isFromModalBooking
          callBackSelectTherapist={(choices) =>
            actions.callBackSelectTherapist(picker, condition, choices)
          }
        />
      )}
      {/* The close mark stays free. */}
      {isSending && <LoadingComponent style={{ top: HEAD }} />}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: widthPercentageToDP(86),
    maxHeight: '88%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  head: { height: HEAD, flexDirection: 'row', alignItems: 'center', paddingLeft: 16 },
  title: { flex: 1, fontSize: textSize(17), fontWeight: 'bold' },
  close: { width: 52, height: HEAD, alignItems: 'center', justifyContent: 'center' },
  row: { height: FIELD_HEIGHT, flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  shop: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  shopIcon: { width: 18, height: 18, tintColor: Colors.persimmon },
  shopText: { fontSize: textSize(15), textDecorationLine: 'underline' },
});
