import { useContext, useEffect, useRef } from 'react';
import { View, type StyleProp, type TextInput, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { field, font, placeholderText, radius, TARGET } from './look';
import { Settled } from './settled';
import { TextField } from './TextField';

interface Props {
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's search key. The Enter that ends a Japanese conversion is not passed on. */
  onSubmit?: (text: string) => void;
  placeholder?: string;
  /** What is looked for: words or a place. */
  icon?: 'search' | 'pin';
  /** Opens the keyboard at once. */
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function SearchField({
  value,
  onChangeText,
  onSubmit,
  placeholder = t('Kit.keyword'),
  icon = 'search',
  autoFocus,
  style,
}: Props) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  const isSettled = useContext(Settled);
  useEffect(() => {
    if (autoFocus && isSettled) input.current?.focus();
  }, [autoFocus, isSettled]);

  return (
    <View style={[styles.box, style]}>
      <Icon name={icon} size={18} color={styles.icon.color} />
      <TextField
        ref={input}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={(event) => onSubmit?.(event.nativeEvent.text)}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        autoCapitalize="none"
        enterKeyHint="search"
        containerStyle={styles.field}
        style={styles.input}
      />
      {!!value && (
        <IconButton
          accessibilityLabel={t('Kit.clear')}
          onPress={() => {
            onChangeText('');
            input.current?.focus();
          }}
        >
          <Icon name="clear-circle" size={20} color={styles.icon.color} />
        </IconButton>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    borderRadius: radius.pill,
  },
  field: { backgroundColor: 'transparent' },
  input: {
    height: TARGET,
    paddingHorizontal: 8,
    fontSize: font.body,
  },
  icon: { color: placeholderText },
});
