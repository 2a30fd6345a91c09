import { Image, StyleSheet, View } from 'react-native';

import { dismissPopup, showFullModal } from '@/data/util/popups';
import { webAboutCompanyWeb } from '@/data/util/webPages';
import { now } from '@/platform/clock';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';
import { font, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { openPage } from '../shared/Menu';
import { PopupNote } from './PopupNote';
import { judgingPeriod, loyalProgress } from './profile.rules';

interface Props {
  userInfo: UserInfo;
  rankCustomer: boolean;
}

/** The way to the royal membership, and how far the customer has come. */
export function LoyalMemberInfoComponent({ userInfo, rankCustomer }: Props) {
  const { minutes, needed, missing, isReached, part, isGolden } = loyalProgress(userInfo);
  const text = [styles.text, rankCustomer && styles.goldText];
  const line = (label: string, value: number) => (
    <View style={styles.line}>
      <Text style={[text, styles.label]}>{label}</Text>
      <Text style={text}>
        <Text style={[text, styles.number]}>{value}</Text>分
      </Text>
    </View>
  );
  const button = (label: string, onPress: () => unknown) => (
    <Touchable onPress={onPress} style={[styles.button, rankCustomer && styles.goldBorder]}>
      <Text style={[text, styles.buttonText]}>{label}</Text>
    </Touchable>
  );

  return (
    <View style={[styles.box, rankCustomer && styles.goldBox]}>
      <Text accessibilityRole="header" style={[text, styles.heading]}>
        {t('MyPage.royalMemberCondition')}
      </Text>
      <Text style={text}>{t('MyPage.royalCondition', { value: needed })}</Text>
      <View style={[styles.frame, rankCustomer && styles.goldBorder]}>
        <View style={styles.line}>
          <Image source={Images.ICON_GOLD} style={styles.icon} />
          <Text style={[text, styles.label]}>
            {t('MyPage.judgingPeriod', { value: judgingPeriod(now()) })}
          </Text>
        </View>
        {line(t('MyPage.currentTreatmentMinutes'), minutes)}
        {isReached ? (
          <>
            <Text style={[text, styles.heading]}>{t('MyPage.achievementMessage')}</Text>
            <Text style={[text, styles.note]}>
              {t(
                rankCustomer
                  ? 'MyPage.achievementSubMessageRank'
                  : 'MyPage.achievementSubMessageNonRank',
              )}
            </Text>
          </>
        ) : (
          line(t('MyPage.remainingToRoyal'), missing)
        )}
        <View
          accessibilityRole="progressbar"
          accessibilityLabel={t('MyPage.currentTreatmentMinutes')}
          aria-valuenow={Math.round(part * 100)}
          style={[styles.bar, isGolden && styles.goldBar]}
        >
          <View style={[styles.fill, isGolden && styles.goldFill, { width: `${part * 100}%` }]} />
        </View>
        <Text style={[text, styles.sum]}>{`${minutes}分 / ${needed}分`}</Text>
      </View>
      <View style={styles.buttons}>
        {button(t('MyPage.detailHere'), () => openPage(webAboutCompanyWeb()))}
        {button(t('MyPage.benefitDetails'), () => showFullModal(<PopupNote />, dismissPopup))}
      </View>
      <Text style={[text, styles.note]}>{t('MyPage.footerNote')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: 16,
    padding: 14,
    gap: 10,
    borderRadius: radius.card,
    backgroundColor: Colors.white,
  },
  goldBox: { backgroundColor: '#FFFBEC' },
  text: { fontSize: font.small, lineHeight: Math.round(font.small * 1.5), color: '#444B59' },
  goldText: { color: '#7A5A0C' },
  heading: { fontSize: font.body, fontWeight: 'bold' },
  frame: {
    padding: 12,
    gap: 8,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: '#B7BDC9',
  },
  goldBorder: { borderColor: '#B08A2E' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flex: 1 },
  number: { fontSize: font.title, lineHeight: Math.round(font.title * 1.3), fontWeight: 'bold' },
  icon: { width: scale(20), height: scale(20) },
  bar: { height: 10, overflow: 'hidden', borderRadius: radius.pill, backgroundColor: '#E3E6EC' },
  goldBar: { backgroundColor: '#F5E6BC' },
  fill: { height: '100%', borderRadius: radius.pill, backgroundColor: '#8A92A3' },
  goldFill: { backgroundColor: '#C79A2B' },
  sum: { textAlign: 'right' },
  buttons: { flexDirection: 'row', gap: 10 },
  button: {
    flex: 1,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: '#6B7588',
  },
  buttonText: { fontWeight: 'bold' },
  note: { fontSize: font.note, lineHeight: Math.round(font.note * 1.5) },
});
