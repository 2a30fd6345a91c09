import type { ReactNode } from 'react';
import { View } from 'react-native';

import { getNewChargePoint } from '@/data/api/coupons';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getMemberCardNo } from '@/data/util/customer';
import { dateText } from '@/data/util/format';
import { listOf } from '@/data/util/response';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { card, font, hairline, quietText } from '@/ui/look';
import { Retry, Text } from '@/ui/UiKit';

import { validBatches } from './history.rules';
import { pointText, totalPoints } from './points.rules';

const LONG_TOTAL = 99_999_999;

/** The total and what it consists of. */
export function TotalPointComponent() {
  const styles = useStyles(sheet);
  const customer = useAppSelector(({ auth }) => auth.userInfo) ?? {};
  const {
    data = [],
    status,
    reload,
  } = useRead(getMemberCardNo({ userInfo: customer }), () => listOf(getNewChargePoint()));
  const total = totalPoints(customer);
  const bonusExpiry = dateText(customer.expiration_date_of_bonus_point, 'YYYY/MM/DD');

  return (
    <View style={styles.card}>
      <View style={[styles.row, styles.first]}>
        <Text style={styles.title}>{t('MyPage.totalPointsOwned')}</Text>
        <Text style={[styles.total, total >= LONG_TOTAL && styles.longTotal]}>
          {pointText(total)}
        </Text>
      </View>
      <Kind label={t('MyPage.limited_time')} points={customer.current_limited_time_bonus_point}>
        {!!customer.expiration_date_of_limited_time_bonus_point && (
          <Text style={styles.note}>{t('MyPage.shortest_expiration_date')}</Text>
        )}
        <Text style={styles.note}>{t('MyPage.cannot_used_below_300pt')}</Text>
      </Kind>
      <Kind label={t('MyPage.bonus_points')} points={customer.current_bonus_point}>
        {!!bonusExpiry && (
          <Text style={styles.note}>{t('MyPage.date_of_expiry') + bonusExpiry}</Text>
        )}
        <Text style={styles.note}>{t('MyPage.cannot_used_below_300pt')}</Text>
      </Kind>
      <Kind label={t('MyPage.charge_points')} points={customer.current_charge_point}>
        {validBatches(data).map(({ expiration_date, balance_of_point }, index) => (
          <View key={index} style={styles.row}>
            <Text style={styles.note}>
              {t('PointHistory.expires', { date: dateText(expiration_date, 'YYYY/MM/DD') })}
            </Text>
            <Text style={styles.batch}>{pointText(balance_of_point)}</Text>
          </View>
        ))}
        {status === 'error' && <Retry text={t('PointHistory.batchesFailed')} onPress={reload} />}
      </Kind>
    </View>
  );
}

interface KindProps {
  label: string;
  points: Numeric | undefined;
  children: ReactNode;
}

function Kind({ label, points, children }: KindProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.kind}>
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.points}>{pointText(points)}</Text>
      </View>
      {children}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, paddingHorizontal: 16, paddingBottom: 6 },
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 12 },
  first: { paddingVertical: 14, borderBottomWidth: 3, borderBottomColor: hairline },
  title: { fontSize: font.heading, fontWeight: 'bold' },
  total: { flexShrink: 1, textAlign: 'right', fontSize: textSize(32), fontWeight: 'bold' },
  longTotal: { fontSize: textSize(20) },
  kind: { gap: 4, paddingVertical: 12 },
  label: { fontSize: font.body, fontWeight: 'bold' },
  points: { fontSize: font.heading, fontWeight: 'bold' },
  note: { fontSize: font.note, lineHeight: textSize(18), color: quietText },
  batch: { fontSize: font.small },
});
