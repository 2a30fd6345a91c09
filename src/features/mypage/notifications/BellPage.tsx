import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { openSettings } from '@/platform/links';
import { askForNotifications } from '@/platform/localNotifications';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { disabled, page } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { Guidance } from '../shared/Guidance';

interface Props {
  title: string;
  text: string;
  button: string;
  /** In place of going back. */
  onCancel?: () => void;
  /** In place of asking first, where the customer has said no already. */
  onPress?: () => unknown;
}

const allow = async () => {
  if (!(await askForNotifications())) await openSettings();
};

/** Notices can't be had yet: why, and the way to the phone's settings. */
export function BellPage({ title, text, button, onCancel, onPress = allow }: Props) {
  const styles = useStyles(sheet);
  const save = {
    key: 'save',
    title: t('InfoEmailScreen.titleRightSave'),
    // There is nothing to save yet.
    enableTouch: false,
    onPress: () => undefined,
    titleStyle: styles.off,
  };
  return (
    <View style={styles.screen}>
      <NavBar
        title={t('InfoEmailScreen.titleScreen')}
        leftItems={t('AccountDetails.titleLeftBack')}
        customBackAction={onCancel}
        rightItems={[save]}
      />
      <Guidance
        icon={Images.BELL_ICON}
        title={title}
        text={text}
        button={button}
        onPress={onPress}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  off: { color: disabled.text },
});
