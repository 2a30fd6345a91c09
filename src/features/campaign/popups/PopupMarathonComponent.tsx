import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP, scale, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { font, radius } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { RoundClose } from '@/ui/popup/RoundClose';
import { ImageView, Text } from '@/ui/UiKit';

const WIDTH = widthPercentageToDP(80);
const FIRST_HEIGHT = heightPercentageToDP(25);

interface Props {
  uriImage: string;
  /** Shows what comes after it. */
  openPopupAll: () => void;
}

/** How many visits of the running campaign the customer has made. */
export function PopupMarathonComponent({ uriImage, openPopupAll }: Props) {
  const colors = popupColors(useTheme());
  const [isBack] = useState(RuntimeFlags.isBackFromCheckInToTop);
  const [height, setHeight] = useState(FIRST_HEIGHT);

  return (
    <View style={[isBack && [styles.frame, { backgroundColor: colors.card }]]}>
      {isBack && (
        <Text style={[styles.header, { color: colors.text }]}>
          {t('popupMarathon.titleHeader')}
        </Text>
      )}
      <ImageView
        source={{ uri: uriImage }}
        accessibilityLabel={t('CampaignPopup.marathon')}
        onSize={(size) => setHeight((WIDTH * size.height) / size.width)}
        style={[styles.picture, { height }]}
      />
      <RoundClose place="corner" onPress={openPopupAll} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: scale(2), borderColor: Colors.persimmon, borderRadius: radius.card },
  header: {
    width: WIDTH,
    paddingVertical: 14,
    textAlign: 'center',
    fontSize: font.small,
    lineHeight: 20,
    fontWeight: 'bold',
  },
  picture: { width: WIDTH, borderRadius: radius.card },
});
