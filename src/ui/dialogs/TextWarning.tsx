import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { heightPercentageToDP, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { accentText } from '../look';
import { Text } from '../Text';
import { useAnnounced } from '../useAnnounced';

/** A warning under an input. */
export function TextWarning({ title }: { title?: string }) {
  const styles = useStyles(sheet);
  useAnnounced(title);
  return (
    <View style={styles.box}>
      <Text accessibilityRole="alert" style={styles.text}>
        {title}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { marginBottom: heightPercentageToDP(2) },
  text: {
    marginTop: scale(15),
    textAlign: 'right',
    fontSize: textSize(13),
    color: accentText,
  },
});
