import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { openSettings } from '@/platform/links';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { disabled, page } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { Guidance } from '../shared/Guidance';

/** Notices are switched on in the phone's own settings. */
export function InfoEmailNewsScreen() {
  const styles = useStyles(sheet);
  const save = {
    key: 'save',
    title: t('InfoEmailScreen.titleRightSave'),
    enableTouch: false,
    titleStyle: styles.off,
  };
  return (
    <View style={styles.screen}>
      <NavBar
        title={t('InfoEmailScreen.titleScreen')}
        leftItems={t('AccountDetails.titleLeftBack')}
        rightItems={[save]}
      />
      <Guidance
        icon={Images.BELL_ICON}
        title={t('InfoEmailScreen.titleSettingInfo')}
        text={t('InfoEmailScreen.txtDescriptionForUnregistered')}
        button={t('InfoEmailScreen.titleLinkSetting')}
        onPress={openSettings}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  off: { color: disabled.text },
});
