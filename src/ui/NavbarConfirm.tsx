import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Dimens, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ServerRecord } from '@/types/base';

import { page } from './look';
import { Text, Touchable } from './UiKit';

interface Props {
  label?: string;
  /** Without it one goes on to the tabs. */
  actionBack?: () => void;
  paramName?: string;
  paramsEvent?: ServerRecord;
}

export const toTabs = () => NavigationHelper.navigate('BottomTabs', {}, { pop: true });

/** The bar at either end of a booking, where there is only a way out. */
export function NavbarConfirm({ label, actionBack = toTabs, paramName, paramsEvent }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      <Touchable
        onPress={actionBack}
        eventName={paramName}
        eventParam={paramsEvent}
        style={styles.link}
      >
        <Text style={styles.label}>{label ?? t('ChooseLogin.return')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    height: Dimens.navBarHeight - Dimens.navBarPaddingTop,
    flexDirection: 'row',
    borderBottomWidth: 0.5,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.shuttleGray),
    backgroundColor: page,
  },
  link: { width: '50%', justifyContent: 'center', paddingHorizontal: 16 },
  label: { fontSize: textSize(16), color: Colors.crimson },
});
