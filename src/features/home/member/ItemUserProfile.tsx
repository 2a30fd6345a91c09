import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import {
  earliestExpiry,
  fixSize,
  pointText,
  totalPoints,
} from '@/features/wallet/points/points.rules';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';
import { card, hairline, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { HeaderComponent } from '../sections/HeaderComponent';
import { ActivityComponent } from './ActivityComponent';
import { judgingPeriod, loyalProgress } from './member.rules';

interface BoxProps {
  customer: UserInfo;
  isRoyal: boolean;
}

/** The customer's points and status. */
export function ItemUserProfile() {
  const customer = useAppSelector(({ auth }) => (getCustomerID(auth) ? auth.userInfo : null));
  if (!customer) return null;
  const isRoyal = isTrue(customer.loyal_member);
  return (
    <View>
      <HeaderComponent title={t('MyPage.pointsAndStatus')} image={Images.ICON_INFO} />
      <View style={{ gap: 12 }}>
        <ItemPointUser customer={customer} isRoyal={isRoyal} />
        <StatusBox customer={customer} isRoyal={isRoyal} />
        <ActivityComponent
          booking={customer.number_of_visits}
          countReview={customer.count_review}
          lastOrderDate={customer.treatment_start_datetime}
        />
      </View>
    </View>
  );
}

function ItemPointUser({ customer, isRoyal }: BoxProps) {
  const styles = useStyles(sheet);
  const total = Math.max(0, totalPoints(customer));
  const soon = Math.max(0, Number(customer.point_expiration_earliest) || 0);
  const gold = isRoyal && styles.goldText;
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <Text style={[styles.label, gold]}>{t('MyPage.totalPointsOwned')}</Text>
        <Text style={[styles.amount, { fontSize: textSize(fixSize(total)) }]}>
          {pointText(total)}
        </Text>
      </View>
      <View style={[styles.line, isRoyal && styles.goldLine]} />
      <Text style={[styles.label, gold]}>{t('MyPage.earliestExpiry')}</Text>
      <View style={styles.row}>
        <Text style={[styles.date, gold]}>{earliestExpiry(customer)}</Text>
        <Text style={[styles.amount, { fontSize: textSize(fixSize(soon)) }]}>
          {pointText(soon)}
        </Text>
      </View>
    </View>
  );
}

function StatusBox({ customer, isRoyal }: BoxProps) {
  const styles = useStyles(sheet);
  const minutes = Number(customer.current_treatment_minutes) || 0;
  const target = Number(customer.minutes_loyal) || 0;
  return (
    <View style={[styles.box, isRoyal && styles.goldBox]}>
      <View style={styles.status}>
        {isRoyal && <Image source={Images.ICON_GOLD} resizeMode="contain" style={styles.medal} />}
        <Text style={styles.rank}>
          {isRoyal ? t('TopScreen.royalMemberTitle') : t('TopScreen.regularMemberTitle')}
        </Text>
      </View>
      <View style={[styles.line, isRoyal && styles.goldLine]} />
      <Text style={styles.period}>{judgingPeriod()}</Text>
      <ProgressLoyal minutes={minutes} target={target} isRoyal={isRoyal} />
      <Text style={styles.minutes}>
        {`${minutes}分 / `}
        <Text style={styles.target}>{`${target}分`}</Text>
      </Text>
      <Text style={styles.note}>{t('MyPage.progress_discription')}</Text>
    </View>
  );
}

interface ProgressProps {
  minutes: number;
  target: number;
  isRoyal: boolean;
}

function ProgressLoyal({ minutes, target, isRoyal }: ProgressProps) {
  const styles = useStyles(sheet);
  const { isReached, part } = loyalProgress(minutes, target);
  const isGold = isRoyal || isReached;
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityLabel={t('MyPage.currentTreatmentMinutes')}
      aria-valuemin={0}
      aria-valuemax={target}
      aria-valuenow={Math.min(minutes, target)}
      style={[styles.bar, isGold && styles.goldBar]}
    >
      <View style={[styles.fill, isGold && styles.goldFill, { width: `${part * 100}%` }]} />
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { ...card, padding: 16 },
  goldBox: { borderWidth: 1, borderColor: Colors.bgRoyal },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: { fontSize: textSize(15) },
  goldText: { color: createDynamicValue(Colors.bronzeGold, Colors.lightGold) },
  amount: { fontWeight: 'bold' },
  date: { fontSize: textSize(15) },
  line: { height: 1, marginVertical: 12, backgroundColor: hairline },
  goldLine: { backgroundColor: Colors.bgRoyal },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  medal: { width: 28, height: 28 },
  rank: { fontSize: textSize(17), fontWeight: 'bold' },
  period: { fontSize: textSize(13), color: quietText },
  bar: {
    height: 14,
    marginTop: 10,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 7,
    borderColor: Colors.stone,
    // A light bar on a dark card looks full when it is empty.
    backgroundColor: createDynamicValue(Colors.cloudGray, Colors.blackRussian),
  },
  goldBar: { borderColor: Colors.amber, backgroundColor: Colors.lightGold },
  fill: { height: '100%', backgroundColor: Colors.stone },
  goldFill: { backgroundColor: Colors.darkGold },
  minutes: { marginTop: 6, textAlign: 'right', fontSize: textSize(17), fontWeight: 'bold' },
  target: { fontSize: textSize(13), color: quietText },
  note: { marginTop: 8, textAlign: 'center', fontSize: textSize(12), color: quietText },
});
