import type { Ref } from 'react';
import {
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';

import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';

/** All that a form needs of an input. */
export interface Focusable {
  focus(): void;
}

export interface TextFieldProps extends TextInputProps {
  /** The box around the input; it fills the free space. */
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** Black on white in both themes. */
export function TextField({ containerStyle, style, ...rest }: TextFieldProps) {
  return (
    <View style={[styles.box, containerStyle]}>
      <TextInput
        placeholderTextColor={Colors.greyChatColor}
        allowFontScaling={false}
        {...rest}
        autoCorrect={false}
        style={[styles.input, style]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, justifyContent: 'center', backgroundColor: Colors.white },
  input: {
    backgroundColor: 'transparent',
    color: Colors.black,
    fontSize: textSize(14),
    padding: 0,
    // The caret shows the focus; browsers would frame the field too.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
