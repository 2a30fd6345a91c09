import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { showFullModal } from '@/data/util/popups';
import { Modal } from '@/ui/Modal';

import { InfoTherapistComponent } from './InfoTherapistComponent';
import type { TherapistCardProps } from './useTherapistCard';

interface Props extends TherapistCardProps {
  /** Drawn over the card. */
  children?: ReactNode;
}

/** The card over a sheet that stays open below it. `onClose` takes it away. */
export function ModalInfoTherapist({ children, ...props }: Props) {
  return (
    <Modal animationType="fade" onRequestClose={() => props.onClose?.(false)}>
      <View style={styles.window}>
        <InfoTherapistComponent {...props} />
        {children}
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
