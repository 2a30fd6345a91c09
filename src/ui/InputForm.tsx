import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import {
  Image,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type TextInput,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { heightPercentageToDP, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { useComposition } from './composition';
import { halfWidthDigits } from './digits';
import { FieldMessage } from './FieldMessage';
import { field, fieldText, placeholderText, quietText, TARGET } from './look';
import { Text } from './Text';
import { TextField, type Focusable, type TextFieldProps } from './TextField';
import { Touchable } from './Touchable';
import type { FormProps } from './useFormState';

interface Conversion {
  onlyNumber?: boolean;
  formatMoney?: boolean;
  autoUpperCase?: boolean;
}

export interface InputFormProps<V extends object>
  extends Omit<TextFieldProps, 'ref' | 'value' | 'onChangeText'>, Conversion {
  formProps: FormProps<V>;
  /** The field this input is bound to. */
  formKey: keyof V & string;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Shown instead of the field's value. */
  value?: string;
  /** Gets the text as typed, after the field was updated. */
  onChangeText?: (text: string) => void;
  onEnter?: () => void;
  rightButtonTitle?: string;
  rightButtonIcon?: ImageSourcePropType;
  rightButtonIconStyle?: StyleProp<ImageStyle>;
  rightButtonLabel?: string;
  onRightButton?: () => void;
  componentLeft?: ReactNode;
  componentRight?: ReactNode;
  desText?: string;
  /** For fields without a title: once something is typed, the placeholder stays on the border. */
  keepsPlaceholder?: boolean;
  isShowError?: boolean;
  /** Small and without a box, for the rows of a list. */
  isCompact?: boolean;
  /** Marks a field whose message stands elsewhere. */
  isWrong?: boolean;
  wrapInputStyle?: StyleProp<ViewStyle>;
  ref?: Ref<Focusable>;
}

/** What a field stores of a typed text. */
export function storedText(text: string, { onlyNumber, formatMoney, autoUpperCase }: Conversion) {
  if (autoUpperCase) return text.toUpperCase();
  const digits = onlyNumber ? halfWidthDigits(text).replace(/[^0-9]+/g, '') : text;
  return formatMoney ? formatNumberToMoney(digits) : digits;
}

/** A form field: title, input, and a line for its message or description. */
export function InputForm<V extends object>({
  formProps,
  formKey,
  title,
  titleStyle,
  value,
  onChangeText,
  onlyNumber,
  formatMoney,
  autoUpperCase,
  onEnter,
  rightButtonTitle,
  rightButtonIcon,
  rightButtonIconStyle,
  rightButtonLabel,
  onRightButton,
  componentLeft,
  componentRight,
  desText,
  keepsPlaceholder = false,
  isShowError = true,
  isCompact = false,
  isWrong = false,
  containerStyle,
  wrapInputStyle,
  style,
  ref,
  onBlur,
  ...rest
}: InputFormProps<V>) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);

  const store = (text: string, asTyped: boolean) => {
    const conversion = asTyped ? {} : { onlyNumber, formatMoney, autoUpperCase };
    formProps.setFieldTouched(formKey, true);
    formProps.setFieldValue(formKey, storedText(text, conversion));
    onChangeText?.(text);
  };

  // A text that is rewritten in the middle of a conversion comes out doubled.
  const isComposing = useComposition(input, (text) => store(text, false));
  const [typed, setTyped] = useState<string>();

  const held = value || String(formProps.values[formKey] ?? '');
  // Screens store names without the blanks around them; the input keeps the one just typed.
  const shown = typed !== undefined && typed.trim() === held.trim() ? typed : held;
  const error = isShowError && formProps.touched[formKey] ? formProps.errors[formKey] : undefined;

  return (
    <View style={containerStyle}>
      {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
      <View
        style={[
          styles.row,
          (!!error || isWrong) && styles.wrong,
          isCompact && styles.bare,
          wrapInputStyle,
        ]}
      >
        {componentLeft}
        <TextField
          accessibilityLabel={title}
          autoCapitalize="none"
          // Phones have the keyboard stay for the next field; without one their key closes it.
          submitBehavior={onEnter ? 'submit' : 'blurAndSubmit'}
          onSubmitEditing={onEnter}
          containerStyle={isCompact && styles.clear}
          {...rest}
          ref={input}
          value={shown}
          onChangeText={(text) => {
            setTyped(text);
            store(text, isComposing());
          }}
          onBlur={(event) => {
            setTyped(undefined);
            onBlur?.(event);
          }}
          style={[styles.input, isCompact && styles.small, style]}
        />
        {componentRight}
        {onRightButton && (
          <Touchable
            accessibilityLabel={rightButtonLabel}
            onPress={onRightButton}
            style={styles.rightButton}
          >
            {!!rightButtonTitle && <Text style={styles.rightTitle}>{rightButtonTitle}</Text>}
            {!!rightButtonIcon && (
              <Image
                source={rightButtonIcon}
                resizeMode="contain"
                style={[styles.rightIcon, rightButtonIconStyle]}
              />
            )}
          </Touchable>
        )}
      </View>
      {keepsPlaceholder && !!shown && !!rest.placeholder && (
        <Text aria-hidden style={styles.kept}>
          {rest.placeholder}
        </Text>
      )}
      {error ? (
        <FieldMessage isRight={isCompact}>{error}</FieldMessage>
      ) : (
        <Text style={[styles.line, styles.description]}>{desText || ' '}</Text>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  title: { fontSize: textSize(12), lineHeight: textSize(20), marginBottom: scale(7) },
  row: {
    width: '100%',
    minHeight: TARGET,
    height: heightPercentageToDP(6.3),
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    ...field,
  },
  wrong: { borderColor: 'red' },
  clear: { backgroundColor: 'transparent' },
  bare: { height: TARGET, borderWidth: 0, backgroundColor: 'transparent' },
  small: { height: TARGET, paddingHorizontal: 0, fontSize: textSize(15) },
  input: {
    width: '100%',
    height: heightPercentageToDP(6),
    paddingHorizontal: 12,
    fontSize: textSize(16),
  },
  rightButton: {
    height: 53,
    minWidth: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  rightTitle: { fontSize: textSize(12), color: fieldText },
  rightIcon: { width: 15, height: 15, tintColor: placeholderText },
  kept: {
    position: 'absolute',
    top: -8,
    left: 8,
    maxWidth: '90%',
    paddingHorizontal: 4,
    borderRadius: 4,
    fontSize: 11,
    lineHeight: 15,
    color: quietText,
    backgroundColor: field.backgroundColor,
    pointerEvents: 'none',
  },
  line: { fontSize: textSize(12), lineHeight: textSize(18), marginTop: 2 },
  description: { fontStyle: 'italic', color: quietText },
});
