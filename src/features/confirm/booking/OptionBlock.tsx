import { useEffect } from 'react';
import { Switch, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useStyles, useTheme } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { ListAdditionalOptions } from '@/features/menu/options/ListAdditionalOptions';
import { FOOT_MINUTES } from '@/features/menu/options/options.rules';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, hairline, quietText } from '@/ui/look';
import { Retry } from '@/ui/LoadState';
import { NoticeBox, Text } from '@/ui/UiKit';

import { effectiveMinutes, footProducts } from './body.rules';
import type { ConfirmedBooking } from './useConfirmBooking';

const icons = {
  diamond: 'M7 4.5h10l4 5-9 10.5L3 9.5zM3 9.5h18M9 9.5l3 10 3-10',
  bed: 'M3 19V6M3 15.5h18V19M21 15.5v-3a3 3 0 0 0-3-3h-7.5v6M7 12.5a1.6 1.6 0 1 0 0-3.2 1.6 1.6 0 0 0 0 3.2z',
};

interface RowProps {
  icon: keyof typeof icons;
  label: string;
  isOn: boolean;
  isDisabled: boolean;
  /** Why it can't be chosen. */
  note?: string;
  isCovered: boolean;
  onChange: () => void;
}

function OptionRow({ icon, label, isOn, isDisabled, note, isCovered, onChange }: RowProps) {
  const styles = useStyles(sheet);
  const stroke = selectValueWithTheme(useTheme(), Colors.gray44, Colors.txtSilver);
  return (
    <View style={[styles.row, isCovered && styles.covered]}>
      <View style={styles.line}>
        <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
          <Path
            d={icons[icon]}
            stroke={stroke}
            strokeWidth={1.7}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
        <Text style={styles.label}>{label}</Text>
        <Switch
          accessibilityLabel={label}
          value={isOn}
          disabled={isDisabled || isCovered}
          onValueChange={onChange}
          trackColor={{ false: Colors.lightGrayC, true: Colors.persimmon }}
          thumbColor={Colors.white}
          {...browserColors}
          style={isDisabled && styles.faint}
        />
      </View>
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

/** Browsers take the colour of a switch that is on from a property of their own. */
const browserColors = { activeThumbColor: Colors.white };

/** Feet and premium mattress, for a booking without a menu. */
export function OptionBlock({ booking }: { booking: ConfirmedBooking }) {
  const styles = useStyles(sheet);
  const { entry, choices, options, addOns, withFoot, withMattress } = booking;
  const { change, customerId, optionIds } = booking;
  const { hasFoot, hasMattress } = addOns.data ?? {};
  const isKnown = addOns.status === 'ready';
  const { isExclusive, isFootBlocked } = options;
  const minutes = effectiveMinutes(entry);
  const isFootOff =
    !hasFoot || minutes === FOOT_MINUTES || isFootBlocked || !footProducts(entry, choices);

  useEffect(() => {
    if (isExclusive && (withFoot || withMattress)) change({ withFoot: false, withMattress: false });
  }, [isExclusive, withFoot, withMattress, change]);
  // Options that take all the minutes leave none for the feet.
  useEffect(() => {
    if (isFootBlocked && withFoot) change({ withFoot: false });
  }, [isFootBlocked, withFoot, change]);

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
        onChange={({ chosenIds, ...chosen }) => change({ options: chosen, optionIds: chosenIds })}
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
  row: { paddingVertical: 8 },
  covered: { opacity: 0.7 },
  line: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1, fontSize: textSize(15) },
  faint: { opacity: 0.5 },
  note: { marginLeft: 32, fontSize: textSize(12), color: quietText },
  rule: { height: 1, backgroundColor: hairline },
});
