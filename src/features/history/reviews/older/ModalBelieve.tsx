import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import type { Order } from '@/types/reservation';
import { ground, radius } from '@/ui/look';
import { POPUP_WIDTH } from '@/ui/popup/host';

import { OrderItem } from '../../orders/OrderItem';
import { EarnedPoints } from '../EarnedPoints';
import { RoundClose } from '../RoundClose';

const PICTURE = 400;
const POINTS = 10;

/** Thanks for an older review, which always earns the same, with the way to the next booking. */
export function ModalBelieve({ order, onClose }: { order: Order; onClose: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <View style={styles.bar} />
      <ScrollView style={styles.scroll}>
        <EarnedPoints points={POINTS} picture={Images.REVIEW_POINTS} height={PICTURE} />
        <View style={styles.visit}>
          <OrderItem isPointScreen item={{ Order: order }} />
        </View>
      </ScrollView>
      <View style={styles.bar} />
      <RoundClose onPress={onClose} />
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: POPUP_WIDTH,
    maxHeight: '94%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: ground,
  },
  bar: { height: 8, backgroundColor: Colors.persimmon },
  scroll: { flexGrow: 0, flexShrink: 1 },
  visit: { paddingVertical: 16 },
});
