import { InputAccessoryView, Keyboard, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import type { KeyboardBarProps } from './KeyboardBar';
import { accentText, hairline, surface } from './look';
import { Text, Touchable } from './UiKit';

/** Lies on the keyboard and closes it. */
export function KeyboardBar({ id, children }: KeyboardBarProps) {
  const styles = useStyles(sheet);
  return (
    <InputAccessoryView nativeID={id}>
      {children}
      <View style={styles.bar}>
        <Touchable onPress={Keyboard.dismiss} style={styles.done}>
          <Text style={styles.label}>{t('ConfirmBooking.reserve')}</Text>
        </Touchable>
      </View>
    </InputAccessoryView>
  );
}

const sheet = createDynamicStyle({
  bar: {
    alignItems: 'flex-end',
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  done: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  label: { fontSize: textSize(16), fontWeight: 'bold', color: accentText },
});
