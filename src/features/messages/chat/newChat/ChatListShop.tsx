import { Image, SectionList, View, type ImageSourcePropType } from 'react-native';

import { useSendingLock } from '@/data/requests/useSendingLock';
import { beginChat } from '@/data/shops/beginChat';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { dayText } from '@/data/util/businessTime';
import { keyExtractor } from '@/data/util/lists';
import { withOverlay } from '@/data/util/overlay';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ChatShopEntry } from '@/types/state';
import { card, font, ground, quietText } from '@/ui/look';
import { NavBar, NoticeBox, Text, Touchable } from '@/ui/UiKit';

/** The shops with which a booking lets the customer begin a chat. */
export function ChatListShop() {
  const styles = useStyles(sheet);
  const { reservations, orders } = useAppSelector(({ chat }) => chat.shopReservation);
  const { send } = useSendingLock();
  const sections = [
    { title: t('chatScreen.reservation_in_progress'), data: reservations },
    { title: t('chatScreen.stores_where_treatment_has_been_completed'), data: orders },
  ].filter(({ data }) => data.length > 0);

  return (
    <View style={styles.screen}>
      <NavBar />
      <SectionList
        sections={sections}
        keyExtractor={keyExtractor}
        stickySectionHeadersEnabled={false}
        ListHeaderComponent={
          <NoticeBox style={styles.notice}>
            {t('chatScreen.select_a_store_name_and_start_chatting')}
          </NoticeBox>
        }
        renderSectionHeader={({ section }) => (
          <View style={styles.heading}>
            <Image source={Images.IC_PIN} resizeMode="contain" style={styles.icon} />
            <Text accessibilityRole="header" style={styles.title}>
              {section.title}
            </Text>
          </View>
        )}
        renderItem={({ item }) => (
          <ShopEntry
            shop={item}
            onPress={() => void send(() => withOverlay(() => beginChat(item)))}
          />
        )}
        contentContainerStyle={styles.content}
      />
    </View>
  );
}

function ShopEntry({ shop, onPress }: { shop: ChatShopEntry; onPress: () => void }) {
  const styles = useStyles(sheet);
  const { treatment_time: time, treatment_package_time, therapist_name } = shop;
  const when = time && `${dayText(time.slice(0, 10))} ${time.slice(11, 16)}`;
  return (
    <Touchable onPress={onPress} style={styles.entry}>
      <Image source={Images.IC_SHOP} resizeMode="contain" style={styles.shop} />
      <View style={styles.facts}>
        <Text style={styles.name}>{shop.shop_name}</Text>
        <Fact icon={Images.IC_CHAT_CALENDAR}>
          {`${when ?? ''}　${t('chatScreen.minutes', { value: treatment_package_time ?? '' })}`}
        </Fact>
        <Fact icon={Images.IC_USER}>
          {t('chatScreen.therapist', { value: therapist_name ?? '' })}
        </Fact>
      </View>
    </Touchable>
  );
}

function Fact({ icon, children }: { icon: ImageSourcePropType; children: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Image source={icon} resizeMode="contain" style={styles.small} />
      <Text style={styles.factText}>{children}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingBottom: 24 },
  notice: { margin: 16, marginBottom: 4 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    paddingTop: 20,
    paddingBottom: 10,
  },
  icon: { width: 18, height: 18 },
  title: { flex: 1, fontSize: font.small, fontWeight: 'bold' },
  entry: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 10,
    padding: 14,
  },
  shop: { width: 32, height: 32 },
  facts: { flex: 1, gap: 4 },
  name: { fontSize: font.body, fontWeight: 'bold' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  small: { width: 14, height: 14, tintColor: Colors.gray80 },
  factText: { flexShrink: 1, fontSize: font.small, lineHeight: textSize(19), color: quietText },
});
