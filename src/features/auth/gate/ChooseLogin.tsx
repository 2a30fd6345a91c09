import { useState } from 'react';
import { Image, ScrollView, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Environment } from '@/resources/environment';
import { Images } from '@/resources/images';
import { Dimens, heightPercentageToDP, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { font, page } from '@/ui/look';
import { MainButton, SecondaryButton, Text } from '@/ui/UiKit';

import { forwardedContext, type LoginContext } from '../shared/loginContext';
import { choicesOf, eventOf, type Choice } from './gate.rules';
import { NavbarChooseLogin } from './NavbarChooseLogin';

interface GateParams extends LoginContext {
  /** The step can also be taken without an account. */
  loginAnonymous?: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ChooseLogin: GateParams;
  }
}

interface Props extends Partial<ScreenProps<GateParams>> {
  hidenBackButton?: boolean;
  fromHistoryScreen?: boolean;
  fromTabTicketCombo?: boolean;
}

const picture = () => `${Environment.API_IMAGE_HOST}/images/login_images/step_login_image.png`;

/** Asks somebody who isn't signed in how to go on. */
export function ChooseLogin({
  route,
  hidenBackButton = false,
  fromHistoryScreen = false,
  fromTabTicketCombo = false,
}: Props) {
  const styles = useStyles(sheet);
  const wantsPicture = useAppSelector(({ stack }) =>
    isTrue(stack.dataHome.highload?.flag_show_image_login),
  );
  const [isPictureLost, setPictureLost] = useState(false);
  const params = route?.params ?? {};
  const { loginAction } = params;

  const choose = ({ name, opens }: Choice) => {
    const context = forwardedContext({ ...params, data_params: route?.params });
    NavigationHelper.navigate(opens, name === 'lookup' ? undefined : context);
    const event = eventOf(loginAction, name);
    if (event) logEvent(event);
  };
  const choices = choicesOf({
    isForGuests: !!params.loginAnonymous,
    hasLookup: fromHistoryScreen,
    isForTickets: fromTabTicketCombo,
  });

  return (
    <View style={styles.screen}>
      {!hidenBackButton && <NavbarChooseLogin loginAction={loginAction} />}
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {wantsPicture && !isPictureLost ? (
          <Image
            source={{ uri: picture() }}
            resizeMode="stretch"
            onError={() => setPictureLost(true)}
            style={[styles.picture, hidenBackButton && styles.belowEdge]}
          />
        ) : (
          <View style={styles.welcome}>
            <Image source={Images.APP_LOGO} resizeMode="contain" style={styles.logo} />
            <Text style={styles.text}>
              {fromTabTicketCombo
                ? t('ChooseLogin.title_service_ticket')
                : `${t('ChooseLogin.titleWelcome1')}\n${t('ChooseLogin.titleWelcome2')}`}
            </Text>
          </View>
        )}
        {choices.map((choice, index) => {
          const Button = index === 0 ? MainButton : SecondaryButton;
          return (
            <Button
              key={choice.name}
              label={choice.label}
              hint={choice.price}
              onPress={() => choose(choice)}
              style={styles.choice}
            />
          );
        })}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { alignItems: 'center', gap: 14, paddingBottom: 40 },
  picture: { width: Dimens.screenWidth, height: (Dimens.screenWidth * 634) / 772 },
  belowEdge: { marginTop: 30 },
  welcome: { alignItems: 'center', gap: 12, paddingVertical: 24, paddingHorizontal: 16 },
  logo: { width: widthPercentageToDP(42), height: heightPercentageToDP(12) },
  text: { textAlign: 'center', fontSize: font.small, lineHeight: Math.round(font.small * 1.7) },
  choice: { alignSelf: 'center', width: widthPercentageToDP(85) },
});
