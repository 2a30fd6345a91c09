import { useState } from 'react';
import { TextInput, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import {
  accentText,
  disabled,
  field,
  fieldText,
  font,
  page,
  placeholderText,
  TARGET,
} from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import type { Chat } from './Chat';

const LONGEST = 500;
const LINES = 5;
/** With its text, as on a phone. */
const growing: object = { fieldSizing: 'content' };

interface Props {
  /** Some shops can only be read. */
  isOpen: boolean;
  chat: Chat;
}

export function ChatInput({ isOpen, chat }: Props) {
  const styles = useStyles(sheet);
  const [text, setText] = useState(chat.getDraft);
  const [isTyping, setTyping] = useState(false);
  const change = (next: string) => {
    chat.keepDraft(next);
    setText(next);
  };
  const send = () => {
    // A second press comes before the empty field is drawn.
    const message = chat.getDraft();
    if (!message.trim()) return;
    change('');
    chat.write(message);
  };

  if (!isOpen) return <View style={styles.bar} />;
  const hint = t('chatScreen.enter_your_inquiry');
  return (
    <View style={styles.bar}>
      <View style={styles.box}>
        <TextInput
          multiline
          maxLength={LONGEST}
          value={text}
          onChangeText={change}
          onFocus={() => setTyping(true)}
          onBlur={() => setTyping(false)}
          placeholder={isTyping ? hint : t('chatScreen.placeholder')}
          placeholderTextColor={styles.placeholder.color}
          accessibilityLabel={hint}
          allowFontScaling={false}
          style={[styles.input, growing]}
        />
      </View>
      <Touchable disable={!text.trim()} onPress={send} style={styles.send}>
        <Text style={[styles.sendLabel, !text.trim() && styles.off]}>{t('chatScreen.send')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    minHeight: TARGET + 12,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingLeft: 12,
    paddingVertical: 6,
    backgroundColor: page,
  },
  box: { ...field, flex: 1, minHeight: TARGET, justifyContent: 'center', borderRadius: TARGET / 2 },
  input: {
    maxHeight: LINES * textSize(21) + 20,
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: font.body,
    lineHeight: textSize(21),
    color: fieldText,
    textAlignVertical: 'center',
    // The caret shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  placeholder: { color: placeholderText },
  send: { minHeight: TARGET, justifyContent: 'center', paddingHorizontal: 14 },
  sendLabel: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  off: { color: disabled.text },
});
