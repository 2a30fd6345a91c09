import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { openTab } from '@/data/destinations';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Constant } from '@/resources/constants';
import type { LoginAction } from '@/resources/constants/links';
import { Images } from '@/resources/images';
import { Dimens, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { IconButton, Text } from '@/ui/UiKit';

const { GAME_BINGO, TOP_MY_PAGE } = Constant.KEY_LOGIN_ACTION;

const ranks = {
  royal: { title: t('TopScreen.royalMemberTitle'), avatar: Images.ICON_GOLD },
  regular: { title: t('TopScreen.regularMemberTitle'), avatar: Images.ICON_USER },
  guest: { title: t('TopScreen.guestMemberTitle'), avatar: Images.ICON_USER_NOT_LOGIN },
};

const signInFirst = (loginAction: LoginAction) =>
  NavigationHelper.navigate('LoginScreen', { loginAction });

/** Who is here, and the ways to the bingo, the guides and the customer's own page. */
export function HelloSectionComponent() {
  const isSignedIn = useAppSelector(({ auth }) => !!getAccessToken(auth));
  const isRoyal = useAppSelector(({ auth }) => isTrue(auth.userInfo?.loyal_member));
  const { title, avatar } = ranks[!isSignedIn ? 'guest' : isRoyal ? 'royal' : 'regular'];

  return (
    <View style={styles.row}>
      <Image source={Images.IC_TOVAKU} resizeMode="contain" style={styles.logo} />
      <Text adjustsFontSizeToFit numberOfLines={1} style={styles.rank}>
        {title}
      </Text>
      <HeaderButton
        label={t('TopScreen.bingo')}
        image={Images.ICON_BINGO}
        eventName={AnalyticsName.BingoScreen.top_bingo_icon}
        onPress={() =>
          isSignedIn ? NavigationHelper.navigate('BingoScreen') : signInFirst(GAME_BINGO)
        }
      />
      <HeaderButton
        label={t('TopScreen.guide')}
        image={Images.ICON_QUESTION_MARK}
        eventName={AnalyticsName.Help.helpmark}
        onPress={() => openTab('TopScreen', ['CoachScreen'])}
      />
      <HeaderButton
        label={t(isSignedIn ? 'TopScreen.myPage' : 'TopScreen.login')}
        image={avatar}
        onPress={() =>
          isSignedIn ? openTab('TopScreen', ['ProfileScreen']) : signInFirst(TOP_MY_PAGE)
        }
      />
    </View>
  );
}

interface HeaderButtonProps {
  label: string;
  image: ImageSourcePropType;
  eventName?: string;
  onPress: () => void;
}

function HeaderButton({ label, image, ...press }: HeaderButtonProps) {
  return (
    <IconButton {...press} accessibilityLabel={label} style={styles.button}>
      <Image source={image} resizeMode="contain" style={styles.icon} />
    </IconButton>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 10,
  },
  logo: { width: 40, height: 40 },
  rank: {
    flex: 1,
    marginHorizontal: 6,
    fontSize: Math.min(textSize(17), Dimens.screenWidth / 24),
    fontWeight: 'bold',
  },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 40, height: 40 },
});
