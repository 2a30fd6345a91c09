import { useStyles } from '@/data/store/hooks';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { field } from '@/ui/look';
import { InputText as TextField } from '@/ui/UiKit';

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
  const styles = useStyles(sheet);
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

const sheet = createDynamicStyle({
  box: {
    flexGrow: 0,
    flexBasis: scale(100),
    width: '100%',
    ...field,
    overflow: 'hidden',
  },
  input: {
    flex: 1,
    paddingHorizontal: 12,
    paddingVertical: 10,
    fontSize: textSize(15),
    textAlignVertical: 'top',
  },
});
