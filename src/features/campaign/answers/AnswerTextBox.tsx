import { StyleSheet } from 'react-native';

import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { TextField } from '@/ui/TextField';

export interface FocusHandlers {
  /** Let the screen keep the box in view. */
  onInputFocus?: () => void;
  onInputBlur?: () => void;
}

interface Props extends FocusHandlers {
  label?: string;
  text?: string;
  onType: (text: string) => void;
  /** Runs when the box is left, before `onInputBlur`. */
  onLeave: () => void;
}

const LONGEST = 255;

export function AnswerTextBox({ label, text, onType, onLeave, onInputFocus, onInputBlur }: Props) {
  return (
    <TextField
      accessibilityLabel={label}
      multiline
      maxLength={LONGEST}
      value={text ?? ''}
      onChangeText={onType}
      onFocus={() => onInputFocus?.()}
      onBlur={() => {
        onLeave();
        onInputBlur?.();
      }}
      containerStyle={styles.box}
      style={styles.input}
    />
  );
}

const styles = StyleSheet.create({
  box: {
    flexGrow: 0,
    flexBasis: scale(100),
    width: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.lightGray,
    borderRadius: 5,
  },
  input: {
    flex: 1,
    paddingHorizontal: 12,
    paddingVertical: 10,
    fontSize: textSize(16),
    textAlignVertical: 'top',
  },
});
