import type { Ref } from 'react';
import { View, type TextInput } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { field } from '@/ui/look';
import { InputText } from '@/ui/UiKit';

interface Props {
  label: string;
  placeholder: string;
  /** Counts digits: phones and their address books write hyphens between them. */
  maxLength?: number;
  value: string;
  isWrong: boolean;
  onChangeText: (text: string) => void;
  ref?: Ref<TextInput>;
}

export function PhoneField({ label, isWrong, maxLength, onChangeText, ...input }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.field, isWrong && styles.wrong]}>
      <InputText
        {...input}
        onChangeText={(text) =>
          onChangeText(maxLength ? text.replace(/[\s-]/g, '').slice(0, maxLength) : text)
        }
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
