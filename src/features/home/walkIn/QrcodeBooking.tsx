import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { accentText, font, hairline, page, quietText, radius, sheetBar, TARGET } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import { listInsets } from '../header/heights';
import { useHeaderScroll } from '../reserve/useHeaderScroll';
import { useHomeShared } from '../top/HomeContext';
import { DropDownComponent } from './DropDownComponent';
import { LineItemQrCodeBooking } from './LineItemQrCodeBooking';
import { useNearShops, type NearShop, type WalkInParams } from './useNearShops';
import { useWalkIn } from './useWalkIn';
import {
  courses,
  delays,
  isAbsent,
  nominations,
  persons,
  usualConditions,
  type WalkInConditions,
} from './walkIn.rules';

const noShop: NearShop = {};

const EVENTS = AnalyticsName.ShopDetailAction.TopScreen;

/** For whoever stands at a shop without a reservation: the earliest time today, and the way to it. */
export function QrcodeBooking({ route }: ScreenProps<WalkInParams>) {
  const styles = useStyles(sheet);
  const { onChangeTab } = useHomeShared();
  const scroll = useHeaderScroll(route.params);
  const near = useNearShops(route.params);
  const [conditions, setConditions] = useState(usualConditions);
  const hasTicker = useAppSelector(
    (state) => state.coach.show && isTrue(selectHighload(state).flag_show_coach_mask),
  );
  const { top, spacer } = listInsets({ hasTicker });
  const { shop } = near;

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Animated.ScrollView {...scroll} scrollEventThrottle={16}>
        <View style={{ height: spacer }} />
        <View style={styles.row}>
          <Label text={t('qrCodeBooking.nearShop')} />
          <DropDownComponent
            shops={near.shops}
            chosen={shop}
            onChoose={near.choose}
            onScan={() => onChangeTab(3, 'ExperienceTab')}
          />
        </View>
        {near.hasFailed && (
          <View style={styles.failure}>
            <Text style={styles.hint}>{t('qrCodeBooking.shopsFailed')}</Text>
            <Touchable onPress={near.reload} style={styles.link}>
              <Text style={styles.linkText}>{t('Kit.retry')}</Text>
            </Touchable>
          </View>
        )}
        {near.isLoading ? (
          <Waiting />
        ) : (
          <EarliestTime
            key={`${shop?.id} ${near.visit}`}
            shop={shop}
            conditions={conditions}
            onChange={(change) =>
              setConditions((before) => ({ ...before, ...change, change: before.change + 1 }))
            }
            onLoaded={() => scroll.ref.current?.scrollTo({ y: 0, animated: true })}
          />
        )}
      </Animated.ScrollView>
    </View>
  );
}

function Label({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.label}>
      <Text style={styles.labelText}>{text}</Text>
    </View>
  );
}

const Waiting = () => (
  <View aria-busy>
    <Spinner color={Colors.persimmon} />
  </View>
);

interface Props {
  /** Without one there is nothing to press yet. */
  shop: NearShop | undefined;
  conditions: WalkInConditions;
  onChange: (change: Partial<WalkInConditions>) => void;
  onLoaded: () => void;
}

/** Drawn anew for each shop, so that no time of another one is left. */
function EarliestTime({ shop, conditions, onChange, onLoaded }: Props) {
  const styles = useStyles(sheet);
  const walkIn = useWalkIn(shop ?? noShop, conditions);
  const { result, isOnline, therapists, isLoading } = walkIn;
  const { time = t('EarliestToday.unknown'), state } = result;
  const hasTime = !!walkIn.first?.time;
  const isClosed = () => !isOnline;

  // Not before: browsers stop on the way when the page grows or shrinks.
  const showTime = useEffectEvent(onLoaded);
  useEffect(() => {
    if (!isLoading) showTime();
  }, [isLoading]);

  return (
    <>
      <View style={styles.row}>
        <Label text={t('EarliestToday.earliest')} />
        <View accessibilityLiveRegion="polite" style={styles.result}>
          <Text adjustsFontSizeToFit numberOfLines={1} style={styles.time}>
            {time || t('qrCodeBooking.none')}
          </Text>
          <Text style={styles.hint}>
            {!shop
              ? t('qrCodeBooking.noShop')
              : state === 'changed'
                ? t('qrCodeBooking.changed')
                : t(`EarliestToday.${state}`, { value: result.minutes })}
          </Text>
        </View>
      </View>
      <MainButton
        label={t(hasTime ? 'qrCodeBooking.toConfirm' : 'qrCodeBooking.toWaiting')}
        disable={result.isBookingBlocked}
        onPress={walkIn.goOn}
        eventName={hasTime ? EVENTS.ToConfirmBookingQrTab : EVENTS.ToNotificationSettingQrTab}
        style={styles.button}
      />
      <View style={styles.conditions}>
        <LineItemQrCodeBooking
          title={t('qrCodeBooking.courseMinutes')}
          data={courses}
          chosen={conditions.treatmentMinutes}
          isDisabled={isClosed}
          onPressItem={(treatmentMinutes) => onChange({ treatmentMinutes })}
        />
        <LineItemQrCodeBooking
          title={t('qrCodeBooking.people')}
          data={persons}
          chosen={conditions.numberOfCustomers}
          isDisabled={isClosed}
          onPressItem={(numberOfCustomers) => onChange({ numberOfCustomers })}
        />
        <LineItemQrCodeBooking
          title={t('qrCodeBooking.therapistSex')}
          data={nominations}
          chosen={conditions.nomination}
          isDisabled={(type) => !isOnline || isAbsent(type, therapists)}
          onPressItem={(nomination) => onChange({ nomination })}
        />
        <LineItemQrCodeBooking
          title={t('qrCodeBooking.timeUp')}
          data={delays}
          chosen={conditions.delay}
          isDisabled={isClosed}
          onPressItem={(delay) => onChange({ delay })}
        />
        <MainButton
          label={t('qrCodeBooking.refresh')}
          disable={result.isUpdateDisabled}
          onPress={walkIn.update}
          eventName={EVENTS.ReFreshTimeBookingQrTab}
          style={styles.button}
        />
        <Touchable
          accessibilityRole="link"
          disable={!shop}
          onPress={walkIn.openShop}
          eventName={EVENTS.ToShopDetailQrTab}
          style={styles.link}
        >
          <Text style={styles.linkText}>{t('qrCodeBooking.toShop')}</Text>
        </Touchable>
      </View>
      {isLoading && <Waiting />}
    </>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 12,
  },
  label: {
    width: 84,
    justifyContent: 'center',
    paddingVertical: 10,
    borderRadius: radius.field,
    backgroundColor: sheetBar,
  },
  labelText: { textAlign: 'center', fontSize: font.small, lineHeight: 18, fontWeight: 'bold' },
  result: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  time: { fontSize: 36, lineHeight: 44, fontWeight: 'bold', fontVariant: ['tabular-nums'] },
  hint: { fontSize: font.note, lineHeight: 18, textAlign: 'center', color: quietText },
  failure: { alignItems: 'center', marginBottom: 8 },
  button: { marginHorizontal: 16 },
  conditions: {
    gap: 12,
    marginTop: 16,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
  },
  link: { minHeight: TARGET, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  linkText: {
    fontSize: font.small,
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: accentText,
  },
});
