import dayjs from 'dayjs';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';

import { openTab } from '@/data/destinations';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import {
  checkSmallScreebIP7Plus,
  heightPercentageToDP,
  scale,
  widthPercentageToDP,
} from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Coupon, CouponListEntry } from '@/types/coupon';
import { BarCode } from '@/ui/BarCode';
import { accentText, font, radius, TARGET } from '@/ui/look';
import { ImageView, Text, Touchable } from '@/ui/UiKit';

import { coversOf, pictureOf, valueText } from './coupon.rules';

/** The coupon as on paper, the same in both themes. */
export function CouponDetailComponent({ item }: { item: CouponListEntry }) {
  const { Coupon: coupon = {} } = item;
  const conditions = [
    coupon.max_number_of_uses_txt,
    coupon.total_treatment_minutes_txt,
    coupon.combo_txt,
    ...(coupon.remarks ?? '')
      .split('\n')
      .filter((line) => line.trim())
      .map((line) => `●${line}`),
  ].filter(Boolean);

  return (
    <ScrollView contentContainerStyle={styles.body}>
      <View style={styles.ticket}>
        <View style={styles.card}>
          <Picture coupon={coupon} />
          <Proof coupon={coupon} />
          <Text style={styles.value}>{valueText(coupon)}</Text>
          <Text style={styles.expiry}>{`${t('Coupon.date_expired')} ${expiryOf(coupon)}`}</Text>
        </View>
        <Touchable
          accessibilityRole="link"
          onPress={() => openTab('TopScreen', ['CouponByShop'], { data: item })}
          style={styles.shops}
        >
          <Text style={styles.link}>{t('Coupon.shopsHere')}</Text>
        </Touchable>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('Coupon.note')}
        </Text>
        {conditions.map((line, index) => (
          <Text key={index} style={styles.condition}>
            {line}
          </Text>
        ))}
      </View>
    </ScrollView>
  );
}

/** Notices name the day otherwise than the customer's list. */
const lastDay = ({ expiration_date, end_date }: Coupon) =>
  dayjs(expiration_date || end_date || NaN);

function expiryOf(coupon: Coupon): string {
  const day = lastDay(coupon);
  return day.isValid() ? day.format('YYYY/MM/DD') : t('Coupon.noDate');
}

/** Why the shop won't take it. Notices don't say whether they are over. */
function coverOf(coupon: Coupon) {
  const is_expired = coupon.is_expired ?? lastDay(coupon).isBefore(getCurrentTimeJP().date);
  return coversOf({ ...coupon, is_expired }).at(-1);
}

const WIDTH = widthPercentageToDP(checkSmallScreebIP7Plus() ? 76 : 75);

function Picture({ coupon }: { coupon: Coupon }) {
  const [height, setHeight] = useState(heightPercentageToDP(25));
  return (
    <View style={{ width: WIDTH, height }}>
      <ImageView
        source={{ uri: pictureOf(coupon) }}
        resizeMode="stretch"
        onSize={(size) => setHeight((WIDTH * size.height) / size.width)}
        style={styles.picture}
      />
    </View>
  );
}

/** What the shop reads: the coupon's number, or what is to be done in its place. */
function Proof({ coupon }: { coupon: Coupon }) {
  const { id, title, content } = coupon;
  const cover = coverOf(coupon);
  if (cover) return <Text style={styles.over}>{cover.badge || cover.label}</Text>;
  if (title && content) {
    return (
      <View style={styles.notice}>
        <Image source={Images.ICON_NOTICE} tintColor={Colors.persimmon} style={styles.sign} />
        <Text style={styles.noticeTitle}>{title}</Text>
        <Text style={styles.noticeText}>{content}</Text>
      </View>
    );
  }
  if (!id) return null;
  return (
    <View style={styles.code}>
      <BarCode value={id} barWidth={3} height={scale(70)} />
      <Text style={styles.number}>{String(id)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { padding: 16 },
  ticket: {
    padding: 16,
    borderRadius: radius.card,
    backgroundColor: accentText.light,
  },
  card: {
    alignItems: 'center',
    paddingVertical: 16,
    borderRadius: radius.field,
    backgroundColor: Colors.white,
  },
  picture: { width: '100%', height: '100%' },
  notice: { alignItems: 'center', gap: 8, padding: 16 },
  sign: { width: 36, height: 36 },
  noticeTitle: {
    textAlign: 'center',
    fontSize: font.heading,
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: Colors.textBlack,
  },
  noticeText: { fontSize: font.small, lineHeight: 20, color: Colors.textBlack },
  over: { padding: 16, fontSize: font.heading, fontWeight: 'bold', color: Colors.textBlack },
  code: { alignSelf: 'stretch', marginTop: 8 },
  number: {
    textAlign: 'center',
    fontSize: font.body,
    letterSpacing: 6,
    color: Colors.black,
  },
  value: {
    marginTop: 12,
    textAlign: 'center',
    fontSize: font.display,
    fontWeight: 'bold',
    color: accentText.light,
  },
  expiry: { marginTop: 4, textAlign: 'center', fontSize: font.body, color: Colors.textBlack },
  shops: { minHeight: TARGET, justifyContent: 'center', marginTop: 4 },
  link: {
    textAlign: 'center',
    fontSize: font.body,
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: Colors.white,
  },
  heading: { marginTop: 8, marginBottom: 4, fontWeight: 'bold', color: Colors.white },
  condition: { fontSize: font.small, lineHeight: 21, color: Colors.white },
});
