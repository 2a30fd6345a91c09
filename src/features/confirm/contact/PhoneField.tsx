import { useImperativeHandle, useRef, type Ref } from 'react';
import { View, type TextInput } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { plainDigits } from '@/features/auth/shared/numbers';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { field } from '@/ui/look';
import { InputText, type Focusable } from '@/ui/UiKit';
import { useRewritten } from '@/ui/useRewritten';

interface Props {
  label: string;
  placeholder: string;
  /** Counts digits: phones and their address books write hyphens between them. */
  maxLength?: number;
  value: string;
  isWrong: boolean;
  onChangeText: (text: string) => void;
  ref?: Ref<Focusable>;
}

export function PhoneField({
  label,
  isWrong,
  maxLength,
  value,
  onChangeText,
  ref,
  ...rest
}: Props) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);

  const typing = useRewritten(input, value, (typed) => {
    onChangeText(plainDigits(typed).slice(0, maxLength));
  });

  return (
    <View style={[styles.field, isWrong && styles.wrong]}>
      <InputText
        {...rest}
        ref={input}
        {...typing}
        accessibilityLabel={label}
        keyboardType="number-pad"
        returnKeyType="done"
        autoComplete="tel"
        textContentType="telephoneNumber"
        style={styles.input}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  field: {
    flexGrow: 0,
    flexBasis: 46,
    ...field,
    paddingHorizontal: 12,
  },
  wrong: { borderColor: Colors.imperialRed },
  input: { flex: 1, fontSize: textSize(15) },
});
