import { Modal, StyleSheet, View } from 'react-native';

import { showFullModal } from '@/data/util/popups';

import { InfoTherapistComponent } from './InfoTherapistComponent';
import type { TherapistCardProps } from './useTherapistCard';

/** The card over a sheet that stays open below it. `onClose` takes it away. */
export function ModalInfoTherapist(props: TherapistCardProps) {
  return (
    <Modal
      visible
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => props.onClose?.(false)}
    >
      <View style={styles.window}>
        <InfoTherapistComponent {...props} />
      </View>
    </Modal>
  );
}

/** The card over a screen. A tap beside it does nothing. */
export function showTherapistCard(props: TherapistCardProps): void {
  showFullModal(<InfoTherapistComponent {...props} />, () => undefined);
}

const styles = StyleSheet.create({
  window: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#12121280',
  },
});
