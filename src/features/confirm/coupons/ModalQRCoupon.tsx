import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, CardSubTitle, CardText, COLUMN } from '@/ui/popup/parts';

interface Props {
  title?: string;
  subTitle?: string;
  message?: string;
  /** The coupon that was added. */
  rewardName?: string;
  /** Sets the name apart in a box of this colour. */
  colorBgMessage?: string;
  isNoticeError?: boolean;
  isNoticeSuccess?: boolean;
  onPress?: () => void;
  /** The close mark; without it the popup host closes. */
  onClose?: () => void;
}

/** What came of a scanned coupon. */
export function ModalQRCoupon({
  title,
  subTitle = '',
  message = '',
  rewardName,
  colorBgMessage,
  isNoticeError = false,
  isNoticeSuccess = false,
  onPress,
  onClose = dismissPopup,
}: Props) {
  const colors = popupColors(useTheme());
  return (
    <NoticeCard
      error={isNoticeError}
      success={isNoticeSuccess}
      title={isNoticeError ? t('NoticeError') : title}
      onClose={onClose}
    >
      {!!subTitle && (
        <CardSubTitle colors={colors} style={styles.centred}>
          {subTitle}
        </CardSubTitle>
      )}
      {!!message && <CardText colors={colors}>{message}</CardText>}
      {!!rewardName &&
        (colorBgMessage ? (
          <View style={[styles.box, { backgroundColor: colorBgMessage }]}>
            <CardText colors={colors} style={styles.boxed}>
              {rewardName}
            </CardText>
          </View>
        ) : (
          <CardText colors={colors} style={styles.reward}>
            {rewardName}
          </CardText>
        ))}
      <CardButton label="OK" onPress={() => onPress?.()} />
    </NoticeCard>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  box: {
    width: COLUMN,
    marginBottom: scale(22),
    padding: scale(14),
    borderWidth: 0.5,
    borderColor: Colors.lightGray,
  },
  reward: { marginTop: 0 },
  boxed: { width: 'auto', marginTop: 0, marginBottom: 0, textAlign: 'center' },
});
