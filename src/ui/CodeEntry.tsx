import { useImperativeHandle, useRef, type Ref } from 'react';
import { Keyboard, Pressable, StyleSheet, TextInput, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';

import { halfWidthDigits } from './digits';
import { Text } from './Text';
import type { Focusable } from './TextField';
import { useRewritten } from './useRewritten';

/** An iPhone takes no touch on what is any fainter. */
export const UNSEEN = 0.02;

interface Props {
  value: string;
  onChange: (code: string) => void;
  /** Runs at the last digit. */
  onComplete: (code: string) => void;
  length?: number;
  autoFocus?: boolean;
  ref?: Ref<Focusable>;
}

/** A code from a mail or a text message: one unseen input behind a cell for each digit. */
export function CodeEntry({ value, onChange, onComplete, length = 4, autoFocus, ref }: Props) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }), []);

  const codeOf = (text: string) => halfWidthDigits(text).replace(/\D/g, '').slice(0, length);
  const typing = useRewritten(input, value, (text) => {
    const code = codeOf(text);
    // A digit more than fits leaves the code as it was, which may have been refused already.
    if (code === value) return;
    onChange(code);
    if (code.length < length) return;
    Keyboard.dismiss();
    onComplete(code);
  });
  const shown = codeOf(typing.value);

  return (
    <Pressable accessible={false} onPress={() => input.current?.focus()} style={styles.row}>
      {Array.from({ length }, (_, index) => (
        <View key={index} style={[styles.cell, index === shown.length && styles.next]}>
          <Text style={styles.digit}>{shown[index] ?? ''}</Text>
        </View>
      ))}
      <TextInput
        ref={input}
        accessibilityLabel={t('Kit.code')}
        autoFocus={autoFocus}
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        keyboardType="number-pad"
        caretHidden
        // Whoever comes back to a whole code has another one to type, for which there is no room.
        onFocus={() => value.length === length && onChange('')}
        {...typing}
        style={styles.input}
      />
    </Pressable>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', justifyContent: 'center', gap: scale(16), paddingVertical: 8 },
  cell: {
    width: scale(48),
    height: scale(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: createDynamicValue(Colors.lightGrayC, Colors.graniteGray),
  },
  next: { borderBottomColor: Colors.persimmon },
  digit: { fontSize: textSize(24), fontWeight: 'bold' },
  // Over the cells, so that the phone's own "paste" shows where the code is.
  input: { ...StyleSheet.absoluteFill, opacity: UNSEEN, color: 'transparent' },
});
