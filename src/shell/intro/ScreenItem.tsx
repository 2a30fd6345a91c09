import { Image, View } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { isTablet } from '@/platform/device';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, heightPercentageToDP, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue, selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';
import { Icon } from '@/ui/Icon';
import { page } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

interface Props {
  guidance_one?: boolean;
  guidance_two?: boolean;
  guidance_three?: boolean;
  /** To the next slide, or into the app. */
  onPress: () => void;
}

const pictures = {
  light: [Images.GUIDANCE_LIGHT_1, Images.GUIDANCE_LIGHT_2, Images.GUIDANCE_LIGHT_3],
  dark: [Images.GUIDANCE_DARK_1, Images.GUIDANCE_DARK_2, Images.GUIDANCE_DARK_3],
};

/** The words on them. */
const words = ['Intro.picture1', 'Intro.picture2', 'Intro.picture3'] as const;

const linkColor = { light: Colors.bahamaBlue, dark: '#8AA9C1' };

export function ScreenItem(slide: Props) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  const index = [slide.guidance_one, slide.guidance_two, slide.guidance_three].indexOf(true);
  const last = index === 2;

  return (
    <View style={styles.slide}>
      {theme && (
        <Image
          accessible
          accessibilityLabel={t(words[index])}
          source={pictures[theme][index]}
          resizeMode="contain"
          style={styles.picture}
        />
      )}
      <View>
        <View style={styles.dots}>
          {pictures.light.map((_, each) => (
            <View key={each} style={[styles.dot, each === index && styles.currentDot]} />
          ))}
        </View>
        <Touchable style={styles.link} onPress={slide.onPress}>
          <Icon
            name="angle-right"
            size={scale(24)}
            color={selectValueWithTheme(theme, linkColor.light, linkColor.dark)}
          />
          <Text style={styles.linkText}>{t(last ? 'Intro.start' : 'Intro.next')}</Text>
        </Touchable>
      </View>
    </View>
  );
}

const pictureWidth = Dimens.screenWidth * (isTablet() ? 0.6 : 1);

const sheet = createDynamicStyle({
  slide: {
    width: Dimens.screenWidth,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: page,
  },
  picture: { flexShrink: 1, width: pictureWidth, height: (pictureWidth * 297) / 214 },
  dots: { flexDirection: 'row', justifyContent: 'center' },
  dot: {
    width: scale(15),
    height: scale(15),
    marginHorizontal: scale(10),
    borderRadius: scale(15),
    backgroundColor: Colors.gray66,
  },
  currentDot: { backgroundColor: Colors.persimmon },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(8),
    height: heightPercentageToDP(10),
    marginTop: scale(15),
  },
  linkText: { fontSize: textSize(19), color: createDynamicValue(linkColor.light, linkColor.dark) },
});
