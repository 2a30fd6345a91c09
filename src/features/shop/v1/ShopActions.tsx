import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { UrlType } from '@/resources/constants/booking';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HtmlText } from '@/ui/HtmlText';
import { font, hairline, quietText } from '@/ui/look';
import { SecondaryButton, Icon, type IconName, SwitchRow, Text, Touchable } from '@/ui/UiKit';

import type { ShopContentState } from './useShopContent';

/** What else can be done about a time, and what the shop wants to be known. */
export function ShopActions({ content }: { content: ShopContentState }) {
  const styles = useStyles(sheet);
  const { shop } = content.data;
  return (
    <View style={styles.block}>
      <SwitchRow
        label={t('ShopDetail.hide_waiting')}
        value={content.times.isHidden}
        onChange={content.times.hide}
        style={styles.row}
      />
      <Row
        icon="clock"
        label={t('ShopDetail.notification_settings')}
        eventName={AnalyticsName.ShopDetail.waitlist_notification_setting}
        onPress={content.setWaiting}
      />
      {sameId(shop.url_type, UrlType.ONLINE) && (
        <Row
          icon="calendar"
          label={t('ShopDetail.addcalendar')}
          onPress={() => content.goToWeekCalendar()}
        />
      )}
      {!!shop.remarks && (
        <View style={styles.notes}>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('ShopDetail.remark')}
          </Text>
          <HtmlText html={shop.remarks} textStyle={styles.text} />
        </View>
      )}
      <SecondaryButton
        label={t('ShopDetail.share')}
        onPress={content.share}
        eventName={AnalyticsName.ShopDetailScreen.shareShop}
      />
    </View>
  );
}

interface RowProps {
  icon: IconName;
  label: string;
  eventName?: string;
  onPress: () => void;
}

function Row({ icon, label, ...press }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable once {...press} style={[styles.row, styles.link]}>
      <Icon name={icon} size={18} color={Colors.persimmon} />
      <Text style={styles.label}>{label}</Text>
      <Icon name="angle-right" size={18} color={Colors.persimmon} />
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  block: { paddingHorizontal: 16 },
  row: { minHeight: 52, borderTopWidth: 1, borderTopColor: hairline },
  link: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1, fontSize: font.body },
  notes: { gap: 8, paddingVertical: 16, borderTopWidth: 1, borderTopColor: hairline },
  heading: { fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.small, color: quietText },
});
