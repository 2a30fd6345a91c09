import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { quietText, sheetBar } from './look';
import { Text } from './Text';

interface Props {
  title?: string;
  title2?: string;
  underTitle?: string;
  /** Stands only below the first one. */
  underTitle2?: string;
}

/** Fills a list of coupons, campaigns or visits in which there is nothing yet. */
export function NoCoupon({ title, title2, underTitle, underTitle2 }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.box}>
      {[title, title2].map(
        (line) =>
          !!line && (
            <Text key={line} style={styles.title}>
              {line}
            </Text>
          ),
      )}
      {!!underTitle && (
        <View style={styles.under}>
          <Text style={styles.text}>{underTitle}</Text>
          {!!underTitle2 && <Text style={styles.text}>{underTitle2}</Text>}
        </View>
      )}
      <Image source={Images.NO_COUPON} style={styles.picture} />
      <View style={styles.bar} />
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    height: scale(850),
    alignItems: 'center',
    paddingTop: scale(32),
    paddingHorizontal: 16,
  },
  title: {
    textAlign: 'center',
    fontSize: textSize(20),
    lineHeight: textSize(30),
    fontWeight: 'bold',
  },
  under: { marginTop: scale(12) },
  text: {
    textAlign: 'center',
    fontSize: textSize(15),
    lineHeight: textSize(24),
    color: quietText,
  },
  picture: {
    width: scale(310),
    height: scale(570),
    marginTop: scale(50),
    borderRadius: scale(8),
  },
  bar: {
    width: '90%',
    height: scale(60),
    marginTop: 'auto',
    backgroundColor: sheetBar,
  },
});
