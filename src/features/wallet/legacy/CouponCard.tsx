import { Animated, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { dateText } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { heightPercentageToDP, scale, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CouponListEntry } from '@/types/coupon';
import { BarCode } from '@/ui/BarCode';
import { accentText, font, ground, radius, surface, TARGET } from '@/ui/look';
import { Icon, ImageView, Line, Text, Touchable } from '@/ui/UiKit';

const WIDTH = widthPercentageToDP(85);
const PICTURES = '/images/coupon_images/';

interface Props {
  coupon: CouponListEntry;
  isGuest: boolean;
  isCurrent: boolean;
  isExpanded: boolean;
  isCurved: boolean;
  /** How much of the panel below the picture is open. */
  panel: Animated.Value;
  onToggle: () => void;
}

const signIn = () => NavigationHelper.navigate('LoginScreen');

export function CouponCard({ coupon, isGuest, ...panel }: Props) {
  const styles = useStyles(sheet);
  const { image_file_name, end_date_of_validity } = coupon.PosRewardItem ?? {};
  const expiry = <Expiry date={end_date_of_validity} />;
  return (
    <View style={styles.card}>
      <ImageView
        source={{ uri: image_file_name && Environment.POS_IMAGE_HOST + PICTURES + image_file_name }}
        style={styles.picture}
      />
      {isGuest ? (
        <>
          <Touchable onPress={signIn} style={styles.login}>
            <Text style={styles.loginText}>{t('Home.login_required_to_use')}</Text>
            <Text style={styles.loginLink}>{t('Home.go_to_log_in')}</Text>
          </Touchable>
          <Touchable onPress={signIn}>{expiry}</Touchable>
        </>
      ) : (
        <>
          {expiry}
          <Perforation />
          <Panel {...panel} id={coupon.Coupon?.id} expiry={expiry} />
        </>
      )}
    </View>
  );
}

interface PanelProps extends Omit<Props, 'coupon' | 'isGuest'> {
  id: NonNullable<CouponListEntry['Coupon']>['id'];
  expiry: React.ReactNode;
}

/** Opens into the bar code. */
function Panel({ id, expiry, isCurrent, isExpanded, isCurved, panel, onToggle }: PanelProps) {
  const styles = useStyles(sheet);
  const use = (
    <Touchable onPress={onToggle} style={[styles.use, isCurved && styles.curved]}>
      <Icon name="angle-down" size={18} color={Colors.white} />
      <Text style={styles.useLabel}>{t('Coupon.use_this_coupon')}</Text>
    </Touchable>
  );
  return (
    <Animated.View style={[styles.panel, { maxHeight: panel, minHeight: isCurrent ? TARGET : 0 }]}>
      {!isExpanded && use}
      {isCurrent ? (
        <>
          <BarCode value={id} barWidth={scale(3)} height={scale(70)} style={styles.code} />
          {expiry}
          <Perforation />
          <View style={styles.foot}>
            <Icon name="angle-up" size={18} color={Colors.persimmon} />
            <Text style={styles.id}>{id}</Text>
            <Touchable onPress={onToggle} style={styles.close}>
              <Text style={styles.closeLabel}>{t('Coupon.xClose')}</Text>
            </Touchable>
          </View>
        </>
      ) : (
        use
      )}
    </Animated.View>
  );
}

function Expiry({ date }: { date: string | undefined }) {
  const styles = useStyles(sheet);
  const text = dateText(date, `${t('Coupon.date_expired')}YYYY年MM月DD日まで`);
  return text ? <Text style={styles.expiry}>{text}</Text> : null;
}

/** Where the ticket would be torn off. */
function Perforation() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.perforation}>
      <View style={[styles.notch, { left: -8 }]} />
      <Line />
      <View style={[styles.notch, { right: -8 }]} />
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: WIDTH,
    overflow: 'hidden',
    alignItems: 'center',
    marginBottom: 16,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  picture: { width: widthPercentageToDP(82), height: heightPercentageToDP(40), marginTop: 8 },
  expiry: { paddingVertical: 10, textAlign: 'center', fontSize: font.body, fontWeight: 'bold' },
  perforation: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 12 },
  notch: { position: 'absolute', width: 16, height: 16, borderRadius: 8, backgroundColor: ground },
  panel: { alignSelf: 'stretch', overflow: 'hidden' },
  use: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: Colors.persimmon,
  },
  curved: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card },
  useLabel: { fontSize: font.body, fontWeight: 'bold', color: Colors.white },
  code: { marginTop: 12 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  id: { flex: 1, fontSize: font.display, fontWeight: 'bold' },
  close: { minHeight: TARGET, justifyContent: 'center' },
  closeLabel: { fontSize: font.body, color: accentText },
  login: {
    position: 'absolute',
    top: 8,
    width: widthPercentageToDP(82),
    height: heightPercentageToDP(40),
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  loginText: { textAlign: 'center', fontSize: font.body, color: Colors.white },
  loginLink: {
    paddingVertical: 10,
    paddingHorizontal: 24,
    borderWidth: 1,
    borderColor: Colors.white,
    fontSize: font.body,
    fontWeight: 'bold',
    color: Colors.white,
  },
});
