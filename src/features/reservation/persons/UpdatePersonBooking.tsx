import { useState } from 'react';
import { Image, ScrollView, View, type ImageSourcePropType } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { showConfirm } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { OPTION_DELETE_RESERVATION } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import type { ShopCommon } from '@/types/shop';
import {
  card,
  chosen,
  font,
  ground,
  hairline,
  quietText,
  radius,
  surface,
  TARGET,
} from '@/ui/look';
import { MainButton, EmptyState, NavBar, Text, Touchable } from '@/ui/UiKit';

import type { Change } from '../change/change.rules';
import {
  companionName,
  menuText,
  nominationText,
  removedText,
  startText,
  totalText,
  withoutPersons,
} from './persons.rules';

const EVENTS = OPTION_DELETE_RESERVATION;

export interface ChangePersonsParams {
  dataUpdate: Change;
  dataDetail: ShopCommon;
  title: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    UpdatePersonBooking: ChangePersonsParams;
  }
}

function report(event: string): void {
  const customer_id = getCustomerID(getState().auth);
  logEvent(event, customer_id ? { customer_id } : undefined);
}

/** Takes companions out of a group. The one who booked stays. */
export function UpdatePersonBooking({ route }: ScreenProps<ChangePersonsParams>) {
  const styles = useStyles(sheet);
  const { dataUpdate: change, dataDetail, title } = route.params ?? {};
  const [positions, setPositions] = useState<readonly number[]>([]);
  if (!change) return <EmptyState title={t('Kit.loadFailed')} />;
  const [first, ...companions] = change.reservations;

  const toggle = (position: number) =>
    setPositions(
      positions.includes(position)
        ? positions.filter((other) => other !== position)
        : [...positions, position].sort(),
    );

  const remove = () =>
    NavigationHelper.push('ConfirmUpdateBooking', {
      dataDetail,
      ...withoutPersons(change, positions),
      flagHiddinModalRemoveCoupon: true,
    });

  const askFirst = () => {
    const yes = t('completeBooking.yesCancel');
    showConfirm({
      title: t('completeBooking.titleCancel'),
      message: removedText(change, positions),
      buttons: [t('completeBooking.noCancel'), yes],
      callback: (button) => {
        report(button === yes ? EVENTS.Res_change_companionP_yes : EVENTS.Res_change_companionP_no);
        if (button === yes) remove();
      },
      dismissFromBackground: false,
      showNoticeIcon: true,
      subTitle: t('ChangePersons.question'),
      messageInBox: true,
      onClose: () => report(EVENTS.Res_change_companionP_close),
    });
  };

  return (
    <View style={styles.screen}>
      <NavBar title={title} eventName={EVENTS.Res_change_companion_return} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.notice}>
          <Image
            source={Images.ICON_ERROR}
            tintColor={Colors.persimmon}
            style={styles.noticeIcon}
          />
          <Text style={styles.noticeText}>{t('ChangePersons.notice')}</Text>
        </View>
        <View style={styles.person}>
          <View style={styles.box} />
          <PersonCard
            name={t('ChangePersons.representative')}
            person={first}
            start={startText(change)}
          />
        </View>
        {companions.map((person, index) => {
          const position = index + 1;
          const isChosen = positions.includes(position);
          return (
            <Touchable
              key={String(person.reservation_id)}
              accessibilityRole="checkbox"
              accessibilityState={{ checked: isChosen }}
              accessibilityLabel={companionName(position)}
              onPress={() => toggle(position)}
              style={styles.person}
            >
              <View style={[styles.box, styles.free, isChosen && styles.ticked]}>
                {isChosen && (
                  <Image source={Images.ICON_CHECK} tintColor={Colors.white} style={styles.tick} />
                )}
              </View>
              <PersonCard name={companionName(position)} person={person} isChosen={isChosen} />
            </Touchable>
          );
        })}
      </ScrollView>
      <View style={styles.footer}>
        <MainButton
          label={t('ChangePersons.remove')}
          disable={positions.length === 0}
          onPress={askFirst}
          eventName={EVENTS.Res_change_companion_del_OK}
        />
        <Touchable
          onPress={NavigationHelper.goBack}
          eventName={EVENTS.Res_change_companion_cancel}
          style={styles.leave}
        >
          <Text style={styles.leaveLabel}>{t('ChangeReservation.leave')}</Text>
        </Touchable>
      </View>
    </View>
  );
}

interface PersonCardProps {
  name: string;
  person: Change['reservations'][0];
  /** Stands with the one who booked. */
  start?: string;
  isChosen?: boolean;
}

function PersonCard({ name, person, start, isChosen = false }: PersonCardProps) {
  const styles = useStyles(sheet);
  const text = isChosen && styles.chosenText;
  const line = (icon: ImageSourcePropType, content: string) => (
    <View style={styles.line}>
      <Image source={icon} resizeMode="contain" tintColor={Colors.persimmon} style={styles.icon} />
      <Text style={[styles.text, text]}>{content}</Text>
    </View>
  );
  return (
    <View style={[styles.card, isChosen && chosen]}>
      <View style={styles.head}>
        <Image
          source={Images.ICON_PERSONAL}
          resizeMode="contain"
          tintColor={Colors.persimmon}
          style={styles.icon}
        />
        <Text style={[styles.name, text]}>{name}</Text>
        <Text style={[styles.total, text]}>{totalText(person)}</Text>
      </View>
      {!!start && line(Images.ICON_CALENDAR_REBOOKING, start)}
      {line(Images.TIME_ICON, menuText(person))}
      {line(Images.ICON_POINTING_HAND, nominationText(person))}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { padding: 16, gap: 12 },
  notice: {
    flexDirection: 'row',
    gap: 12,
    padding: 14,
    borderRadius: radius.field,
    backgroundColor: surface,
  },
  noticeIcon: { width: 24, height: 24 },
  noticeText: { flex: 1, fontSize: font.small, lineHeight: textSize(20) },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: createDynamicValue(Colors.lightGray, '#3A3F4D'),
  },
  free: { borderWidth: 1, borderColor: Colors.persimmon, backgroundColor: surface },
  ticked: { backgroundColor: Colors.persimmon },
  tick: { width: 14, height: 14 },
  card: { ...card, flex: 1, marginHorizontal: 0, padding: 12, gap: 6 },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    paddingBottom: 6,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  name: { flexGrow: 1, fontSize: font.small, fontWeight: 'bold' },
  total: { fontSize: font.small, fontWeight: 'bold' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 18, height: 18 },
  text: { flex: 1, fontSize: font.small, lineHeight: textSize(20), color: quietText },
  chosenText: { color: Colors.textBlack },
  footer: {
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  leave: { minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
  leaveLabel: { fontSize: font.small, textDecorationLine: 'underline' },
});
