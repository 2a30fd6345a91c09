import type { ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { checkShopZELVIK } from '@/data/shops/shops';
import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric, ShopNo } from '@/types/base';
import type { Shop } from '@/types/shop';
import { fingerHigh, quietText, radius } from '@/ui/look';
import { Icon, type IconName, Text, Touchable } from '@/ui/UiKit';

import { hoursOf } from '../page/shopPage.rules';

interface Props {
  shop: Shop;
  shopNo: ShopNo;
  onPressPhone: () => void;
}

export function ShopInformation({ shop, shopNo, onPressPhone }: Props) {
  const styles = useStyles(sheet);
  return (
    <View>
      <Fact title={t('ShopDetail.number')} icon={Images.IC_TEL}>
        <Touchable
          accessibilityRole="link"
          onPress={onPressPhone}
          eventName={AnalyticsName.ShopDetail.phone}
          eventParam={{ shop_no: shopNo }}
          style={styles.phone}
        >
          <Text style={styles.link}>{shop.tel}</Text>
        </Touchable>
      </Fact>
      <Fact title={t('ShopDetail.time')} icon={Images.ICON_ON_OFF_TIME_FULL}>
        <Text style={styles.hours}>{hoursOf(shop)}</Text>
        <Text style={styles.note}>{t('ShopPage.hoursNote')}</Text>
      </Fact>
      <Fact title={t('ShopDetail.store_equipment')} icon="list">
        {Object.keys(shop).length > 0 && (
          <View style={styles.tiles}>
            <Facility name={t('ShopDetail.parking')} icon={Images.CAR} count={shop.park_num} />
            <Facility
              name={t('ShopDetail.bicycle_parking')}
              icon={Images.BICYCLE}
              count={shop.bicycle_park_num}
            />
          </View>
        )}
      </Fact>
      <Fact title={t('ShopDetail.menu')} icon={Images.TREATMENT_MENU}>
        <Text style={styles.text}>
          {t(
            checkShopZELVIK(shopNo) ? 'ShopDetail.menu_content_zelvik' : 'ShopDetail.menu_content',
          )}
        </Text>
      </Fact>
      <Fact title={t('ShopDetail.pay')} icon={Images.IC_PAYMENT}>
        <Text style={styles.text}>{shop.payment_type}</Text>
      </Fact>
    </View>
  );
}

interface FactProps {
  title: string;
  icon: ImageSourcePropType | IconName;
  children: ReactNode;
}

/** A heading with its mark, and what is to be known under it. */
export function Fact({ title, icon, children }: FactProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      {typeof icon === 'string' ? (
        <Icon name={icon} size={20} color={Colors.persimmon} style={styles.icon} />
      ) : (
        <Image
          source={icon}
          resizeMode="contain"
          tintColor={Colors.persimmon}
          style={styles.icon}
        />
      )}
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {children}
      </View>
    </View>
  );
}

interface FacilityProps {
  name: string;
  icon: ImageSourcePropType;
  count: Numeric | undefined;
}

const MISSING = '#666666';

function Facility({ name, icon, count }: FacilityProps) {
  const styles = useStyles(sheet);
  const isThere = Number(count) > 0;
  const color = isThere ? Colors.persimmon : MISSING;
  return (
    <View
      accessible
      accessibilityLabel={t(isThere ? 'ShopPage.available' : 'ShopPage.unavailable', { name })}
      style={[styles.tile, { borderColor: color }]}
    >
      <View>
        <Image source={icon} resizeMode="contain" tintColor={color} style={styles.tileIcon} />
        {!isThere && (
          <View style={styles.cross}>
            <Icon name="close" size={scale(40)} color={Colors.oriolesOrange} weight={1.6} />
          </View>
        )}
      </View>
      <Text style={[styles.tileText, { color }]}>{name}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  fact: {
    flexDirection: 'row',
    gap: 10,
    marginHorizontal: 16,
    paddingVertical: scale(14),
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.charcoalGray),
  },
  icon: { width: 20, height: 20, marginTop: 2 },
  content: { flex: 1, gap: 6 },
  title: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  text: { fontSize: textSize(13), lineHeight: textSize(22) },
  phone: { ...fingerHigh(24), alignSelf: 'flex-start' },
  link: {
    fontSize: textSize(15),
    textDecorationLine: 'underline',
    color: createDynamicValue('#346CCB', '#7FA8F0'),
  },
  hours: { fontSize: textSize(15), lineHeight: textSize(24) },
  note: { fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
  tiles: { flexDirection: 'row', gap: 12, marginTop: 4 },
  tile: {
    width: scale(88),
    height: scale(88),
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderWidth: 1.5,
    borderRadius: radius.field,
    backgroundColor: Colors.white,
  },
  tileIcon: { width: scale(36), height: scale(36) },
  cross: { position: 'absolute', left: -scale(2), top: -scale(2) },
  tileText: { fontSize: textSize(13), fontWeight: 'bold' },
});
