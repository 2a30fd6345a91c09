import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Environment } from '@/resources/environment';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { BarCode } from '@/ui/BarCode';
import { FadingModal } from '@/ui/FadingModal';
import { card, font } from '@/ui/look';
import { MemberCardFace } from '@/ui/MemberCardFace';
import { Text, Touchable } from '@/ui/UiKit';

import { useBrightCard } from './useBrightCard';

interface Props {
  membersCardNo?: string;
  created?: string;
  customer_id: Id;
}

/** The member card of my page: covered, until the customer holds it out at the counter. */
export function MemberCardComponent({ membersCardNo, created, customer_id }: Props) {
  const styles = useStyles(sheet);
  const { isShown, open, close } = useBrightCard();
  return (
    <View style={styles.card}>
      <Text style={styles.title}>{t('MyPage.members_card_no')}</Text>
      <View style={styles.face}>
        <View aria-hidden>
          <BarCode value={membersCardNo || Environment.SAMPLE_MEMBERS_CARD_NO} />
          <Text style={styles.number}>{membersCardNo}</Text>
        </View>
        <Touchable
          onPress={() => (membersCardNo ? open() : undefined)}
          eventName={AnalyticsName.ProfileScreen.memberCard}
          eventParam={{ customer_id }}
          style={styles.cover}
        >
          <Text style={styles.show}>{t('MyPage.show_member_card')}</Text>
        </Touchable>
      </View>
      <FadingModal visible={isShown} opening={450} closing={400} onClose={close}>
        <View style={styles.full}>
          <MemberCardFace membersCardNo={membersCardNo} created={created} />
        </View>
      </FadingModal>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { ...card, padding: 16, gap: 10 },
  title: { fontSize: font.body, fontWeight: 'bold' },
  face: { overflow: 'hidden', paddingVertical: 4, borderRadius: 8, backgroundColor: Colors.white },
  number: { minHeight: scale(24), textAlign: 'center', color: Colors.black },
  cover: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(102,102,102,0.9)',
  },
  show: { fontSize: font.heading, fontWeight: 'bold', color: Colors.white },
  full: { width: '92%' },
});
