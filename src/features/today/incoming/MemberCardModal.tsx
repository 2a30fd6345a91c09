import { Suspense } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getMemberCardNo } from '@/data/util/customer';
import { dismissPopup } from '@/data/util/popups';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { MemberCardFace } from '@/ui/LazyMemberCard';
import { Spinner } from '@/ui/Spinner';
import { Icon, IconButton } from '@/ui/UiKit';

/** The member card to hold out at the counter. */
export function MemberCardModal() {
  const styles = useStyles(sheet);
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const created = useAppSelector(({ auth }) => auth.userInfo?.created);
  return (
    <View style={styles.card}>
      <IconButton accessibilityLabel={t('Kit.close')} onPress={dismissPopup} style={styles.close}>
        <Icon name="close" size={22} color={Colors.textBlack} />
      </IconButton>
      <Suspense fallback={<Spinner color={Colors.persimmon} style={styles.waiting} />}>
        <MemberCardFace membersCardNo={cardNo} created={created} />
      </Suspense>
    </View>
  );
}

const sheet = createDynamicStyle({
  card: { width: '90%', borderRadius: scale(16), backgroundColor: Colors.white },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 1,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  waiting: { height: scale(240) },
});
