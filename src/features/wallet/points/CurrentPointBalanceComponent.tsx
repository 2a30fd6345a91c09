import { StyleSheet, View } from 'react-native';

import { openTab } from '@/data/destinations';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { UserInfo } from '@/types/state';
import { font, radius, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { earliestExpiry, fixSize, pointText, totalPoints } from './points.rules';

const nobody: UserInfo = {};

/** The customer's points, and the way to their history. */
export function CurrentPointBalanceComponent({ customer_id }: { customer_id: Id }) {
  const customer = useAppSelector(({ auth }) => auth.userInfo ?? nobody);
  const isRoyal = isTrue(customer.loyal_member);
  const text = [styles.text, isRoyal && styles.goldText];
  const line = <View style={[styles.line, isRoyal && styles.goldLine]} />;
  const soon = customer.point_expiration_earliest;
  return (
    <View style={[styles.box, isRoyal && styles.goldBox]}>
      <Text accessibilityRole="header" style={[text, styles.heading]}>
        {t('MyPage.infoPoint')}
      </Text>
      <Touchable
        onPress={() => openTab('TopScreen', ['HistoryPointScreen'])}
        eventName={AnalyticsName.ProfileScreen.point}
        eventParam={{ customer_id }}
        style={styles.row}
      >
        <Text style={text}>{t('MyPage.currentPointBalance')}</Text>
        <Icon
          name="angle-right"
          size={18}
          color={isRoyal ? Colors.bronzeGold : Colors.midnightGray}
        />
      </Touchable>
      {line}
      <View style={styles.row}>
        <Text style={text}>{t('MyPage.totalPointsOwned')}</Text>
        <Text style={styles.amount}>{pointText(Math.max(0, totalPoints(customer)))}</Text>
      </View>
      {line}
      <Text style={[text, styles.expiry]}>{t('MyPage.earliestExpiryDate')}</Text>
      <View style={styles.row}>
        <Text style={text}>{earliestExpiry(customer)}</Text>
        <Text style={[styles.amount, { fontSize: textSize(fixSize(Number(soon) || 0)) }]}>
          {pointText(soon)}
        </Text>
      </View>
    </View>
  );
}

// Light in both themes, like the member card above it.
const styles = StyleSheet.create({
  box: {
    marginHorizontal: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.card,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: Colors.lightBackground,
    borderColor: Colors.grayLine,
  },
  goldBox: { backgroundColor: Colors.lightYellow, borderColor: Colors.bgRoyal },
  heading: { fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.body, color: Colors.midnightGray },
  goldText: { color: Colors.bronzeGold },
  line: { height: 1, backgroundColor: Colors.grayLine },
  goldLine: { backgroundColor: Colors.bgRoyal },
  row: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  amount: { fontSize: textSize(20), fontWeight: 'bold', color: Colors.midnightGray },
  expiry: { marginTop: 12 },
});
