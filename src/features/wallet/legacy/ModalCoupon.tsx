import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FadingModal } from '@/ui/FadingModal';
import { font, quietText, surface, TARGET } from '@/ui/look';
import { Icon, IconButton, Text } from '@/ui/UiKit';

interface Props {
  modalVisible?: boolean;
  setModalVisible: (isVisible: boolean) => void;
}

/** The terms of use of the coupons. */
export function ModalCoupon({ modalVisible = false, setModalVisible }: Props) {
  const styles = useStyles(sheet);
  const close = () => setModalVisible(false);
  return (
    <FadingModal visible={modalVisible} opening={300} closing={300} onClose={close}>
      <View style={styles.sheet}>
        <View style={styles.bar} />
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('Coupon.termsUse')}
          </Text>
          <Text style={styles.close}>{t('Coupon.xClose')}</Text>
        </View>
        <View style={styles.bar} />
        <IconButton accessibilityLabel={t('Kit.close')} onPress={close} style={styles.mark}>
          <View style={styles.round}>
            <Icon name="close" size={18} color={Colors.white} />
          </View>
        </IconButton>
      </View>
    </FadingModal>
  );
}

const sheet = createDynamicStyle({
  sheet: { width: '90%', height: heightPercentageToDP(90), backgroundColor: surface },
  bar: { height: 12, backgroundColor: Colors.persimmon },
  content: { flex: 1, alignItems: 'center', gap: 8, paddingTop: 40 },
  title: { fontSize: font.title, fontWeight: 'bold' },
  close: { fontSize: font.small, color: quietText },
  mark: {
    position: 'absolute',
    top: 12,
    right: 0,
    width: TARGET,
    height: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
  },
  round: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: Colors.persimmon,
  },
});
