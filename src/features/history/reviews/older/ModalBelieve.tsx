import { StyleSheet, View } from 'react-native';

import { Images } from '@/resources/images';
import type { Order } from '@/types/reservation';
import { RoundClose } from '@/ui/popup/RoundClose';

import { OrderItem } from '../../orders/OrderItem';
import { EarnedPoints } from '../EarnedPoints';
import { ThanksCard } from '../ThanksCard';

const PICTURE = 400;
const POINTS = 10;

/** Thanks for an older review, which always earns the same, with the way to the next booking. */
export function ModalBelieve({ order, onClose }: { order: Order; onClose: () => void }) {
  return (
    <ThanksCard foot={<RoundClose onPress={onClose} />}>
      <EarnedPoints points={POINTS} picture={Images.REVIEW_POINTS} height={PICTURE} />
      <View style={styles.visit}>
        <OrderItem isPointScreen item={{ Order: order }} />
      </View>
    </ThanksCard>
  );
}

const styles = StyleSheet.create({ visit: { paddingVertical: 16 } });
