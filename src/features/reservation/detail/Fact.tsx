import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, selectValueWithTheme } from '@/resources/styles';
import type { Numeric } from '@/types/base';
import { Text } from '@/ui/UiKit';

/** One thing to know of a reservation, with its icon; it may have several lines. */
export function Fact({ image, text }: { image: ImageSourcePropType; text: string }) {
  const styles = useStyles(sheet);
  const tint = selectValueWithTheme(useTheme(), Colors.gray44, Colors.txtSilver);
  return (
    <View style={styles.fact}>
      <Image source={image} resizeMode="contain" tintColor={tint} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

interface Props {
  persons: Numeric | undefined;
  start: string;
  length: string;
  therapist: string;
}

/** How many come, when, for how long and to whom. */
export function ReservationFacts({ persons, start, length, therapist }: Props) {
  const styles = useStyles(sheet);
  return (
    <>
      <View style={styles.pair}>
        <View style={styles.short}>
          <Fact image={Images.IC_BOOKING_PERSON} text={String(persons ?? '')} />
        </View>
        <Fact image={Images.IC_BOOKING_CALENDAR} text={start} />
      </View>
      <View style={styles.pair}>
        <View style={styles.short}>
          <Fact image={Images.ICON_TIME_TREATMENT} text={length} />
        </View>
        <Fact image={Images.IC_BOOKING_THERAPIST} text={therapist} />
      </View>
    </>
  );
}

const sheet = createDynamicStyle({
  pair: { flexDirection: 'row', gap: 12 },
  // Long names beside it leave it its line.
  short: { flexShrink: 0 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 22, height: 22 },
  text: { flexShrink: 1, fontSize: textSize(17), lineHeight: textSize(24), fontWeight: 'bold' },
});
