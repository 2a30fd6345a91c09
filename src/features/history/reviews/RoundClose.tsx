import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';

/** At the corner of a picture that is light in both themes. */
export const RoundClose = ({ onPress }: { onPress: () => void }) => (
  <IconButton accessibilityLabel={t('PopupReview.closePopup')} onPress={onPress} style={styles.box}>
    <View style={styles.round}>
      <Icon name="close" size={18} color={Colors.textBlack} />
    </View>
  </IconButton>
);

const styles = StyleSheet.create({
  box: { position: 'absolute', top: 12, right: 6 },
  round: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 4px rgba(0,0,0,0.2)',
  },
});
