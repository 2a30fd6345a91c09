import { useEffect } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { ListAdditionalOptions } from '@/features/menu/options/ListAdditionalOptions';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, hairline } from '@/ui/look';
import { Retry, NoticeBox } from '@/ui/UiKit';

import { canAddFoot, effectiveMinutes } from './body.rules';
import { OptionRow } from './OptionRow';
import type { ConfirmedBooking } from './useConfirmBooking';

/** Feet and premium mattress, for a booking without a menu. */
export function OptionBlock({ booking }: { booking: ConfirmedBooking }) {
  const styles = useStyles(sheet);
  const { entry, choices, addOns } = booking;
  const { options, withFoot, withMattress } = choices;
  const { change, customerId, isSettled, optionIds } = booking;
  const { hasFoot, hasMattress } = addOns.data ?? {};
  const isKnown = addOns.status === 'ready';
  const { isExclusive, isFootBlocked } = options;
  const minutes = effectiveMinutes(entry);
  const isFootOff = !hasFoot || !canAddFoot(entry, choices);

  useEffect(() => {
    if (isExclusive && (withFoot || withMattress)) change({ withFoot: false, withMattress: false });
  }, [isExclusive, withFoot, withMattress, change]);
  // Options can take all the minutes, and what was chosen for another time may not be had at this one.
  const isDecided = isSettled && isKnown;
  useEffect(() => {
    if (withFoot && (isFootBlocked || (isDecided && isFootOff))) change({ withFoot: false });
    if (withMattress && isDecided && !hasMattress) change({ withMattress: false });
  }, [isFootBlocked, isDecided, isFootOff, hasMattress, withFoot, withMattress, change]);

  const { switchFoot, switchPm } = AnalyticsName.ScreenBookingConfirm;
  const report = (event: string) => logEvent(event, { customer_id: customerId });

  return (
    <>
      <ListAdditionalOptions
        from="Booking"
        params={{
          shop_id: entry.request.shop_id,
          target_date: entry.request.target_date,
          treatment_minutes: minutes,
        }}
        listAvailableCoursesMinutes={choices.bodyCourses}
        listAvailableCoursesMinutesFoot={choices.footCourses}
        useMassageFoot={withFoot}
        chosenBefore={optionIds}
        onChange={({ chosenIds, isLoading, ...chosen }) =>
          change({ options: chosen, optionIds: chosenIds, areOptionsLoading: isLoading })
        }
      />
      {entry.slot?.color === 'yellow' && (
        <NoticeBox style={styles.warning}>
          {t('ConfirmBooking.warning_time', { value: minutes })}
        </NoticeBox>
      )}
      <View style={styles.block}>
        <OptionRow
          icon="diamond"
          label={t('ConfirmBooking.massageFoot')}
          isOn={withFoot}
          isDisabled={isFootOff}
          note={isFootOff && isKnown ? t('ConfirmBooking.errorFoot') : undefined}
          isCovered={isExclusive}
          onChange={() => {
            report(switchFoot);
            change({ withFoot: !withFoot });
          }}
        />
        {options.isMattressShown && (
          <>
            <View style={styles.rule} />
            <OptionRow
              icon="bed"
              label={t('ConfirmBooking.massageMattress')}
              isOn={withMattress}
              isDisabled={!hasMattress}
              note={!hasMattress && isKnown ? t('ConfirmBooking.errorMattress') : undefined}
              isCovered={isExclusive}
              onChange={() => {
                report(switchPm);
                change({ withMattress: !withMattress });
              }}
            />
          </>
        )}
        {addOns.status === 'error' && (
          <Retry text={t('ConfirmBooking.addOnsFailed')} onPress={addOns.reload} />
        )}
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  warning: { marginHorizontal: 16, marginTop: 16 },
  block: { ...card, marginTop: 16, paddingHorizontal: 16 },
  rule: { height: 1, backgroundColor: hairline },
});
