import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';

import { Icon } from '../Icon';
import { IconButton } from '../IconButton';

interface Props {
  onPress: () => void;
  /** Within the picture, or on its corner. */
  place?: 'inside' | 'corner';
}

/** Closes what a picture covers, whose colours nobody knows. */
export const RoundClose = ({ onPress, place = 'inside' }: Props) => (
  <IconButton accessibilityLabel={t('Kit.close')} onPress={onPress} style={styles[place]}>
    <View style={styles.round}>
      <Icon name="close" size={18} color={Colors.textBlack} />
    </View>
  </IconButton>
);

const styles = StyleSheet.create({
  inside: { position: 'absolute', top: 12, right: 6 },
  corner: { position: 'absolute', top: -20, right: -20 },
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
