import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';
import { MainButton, type IconName, Icon, LoadingComponent, NavBar, Text } from '@/ui/UiKit';

interface Props {
  title: string;
  text: string;
  button: string;
  icon?: IconName;
  onPress: () => unknown;
  isBusy: boolean;
  hideBackButton?: boolean;
}

/** The end of a form: what is done, and the way on. */
export function CompletionPage({
  title,
  text,
  button,
  icon,
  onPress,
  isBusy,
  hideBackButton,
}: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title={title} hideBackButton={hideBackButton} />
      <View style={styles.content}>
        <View style={styles.mark}>
          <Icon name="check" size={scale(40)} color={Colors.white} />
        </View>
        <Text style={styles.text}>{text}</Text>
        <MainButton label={button} icon={icon} onPress={onPress} />
      </View>
      {isBusy && <LoadingComponent />}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: {
    alignItems: 'center',
    paddingHorizontal: Dimens.marginHorizontal,
    paddingTop: scale(56),
  },
  mark: {
    width: scale(72),
    height: scale(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(36),
    backgroundColor: Colors.persimmon,
  },
  text: {
    marginVertical: scale(32),
    textAlign: 'center',
    fontSize: textSize(15),
    lineHeight: textSize(24),
  },
});
