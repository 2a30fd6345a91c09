import type { Ref } from 'react';
import {
  Platform,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { field, fieldText, placeholderText } from './look';

/** All that a form needs of an input. */
export interface Focusable {
  focus(): void;
}

export interface TextFieldProps extends TextInputProps {
  /** The box around the input; it fills the free space. */
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

export function TextField({ containerStyle, style, ...rest }: TextFieldProps) {
  const styles = useStyles(sheet);
  // Told not to correct, Android's own keyboard opens with Latin letters in place of kana. What a phone
  // can fill in needs those: numbers, codes, mail addresses, and passwords also while they are shown.
  const takesKana = Platform.OS === 'android' && [undefined, 'off'].includes(rest.autoComplete);
  return (
    <View style={[styles.box, containerStyle]}>
      <TextInput
        placeholderTextColor={styles.placeholder.color}
        allowFontScaling={false}
        // An iPhone's number pad would say it in English.
        inputAccessoryViewButtonLabel={rest.returnKeyType === 'done' ? t('Kit.done') : undefined}
        {...rest}
        autoCorrect={takesKana ? undefined : false}
        style={[styles.input, style]}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { flex: 1, justifyContent: 'center', backgroundColor: field.backgroundColor },
  input: {
    backgroundColor: 'transparent',
    color: fieldText,
    fontSize: textSize(14),
    padding: 0,
    // The caret shows the focus; browsers would frame the field too.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  placeholder: { color: placeholderText },
});
