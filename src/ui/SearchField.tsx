import { useRef } from 'react';
import { View, type StyleProp, type TextInput, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Icon } from './Icon';
import { TextField } from './TextField';
import { Touchable } from './Touchable';

interface Props {
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's search key. The Enter that ends a Japanese conversion is not passed on. */
  onSubmit?: (text: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function SearchField({
  value,
  onChangeText,
  onSubmit,
  placeholder = t('Kit.keyword'),
  autoFocus,
  style,
}: Props) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  return (
    <View style={[styles.box, style]}>
      <Icon name="search" size={18} color={Colors.grey} />
      <TextField
        ref={input}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={(event) => onSubmit?.(event.nativeEvent.text)}
        placeholder={placeholder}
        placeholderTextColor={Colors.spanishGray}
        accessibilityLabel={placeholder}
        autoFocus={autoFocus}
        autoCapitalize="none"
        enterKeyHint="search"
        containerStyle={styles.field}
        style={styles.input}
      />
      {!!value && (
        <Touchable
          accessibilityLabel={t('Kit.clear')}
          onPress={() => {
            onChangeText('');
            input.current?.focus();
          }}
          style={styles.clear}
        >
          <Icon name="clear-circle" size={20} color={Colors.nobelGrey} />
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    borderRadius: 22,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.bgGreyWhiteDarkMode),
  },
  field: { backgroundColor: 'transparent' },
  input: {
    height: 44,
    paddingHorizontal: 8,
    fontSize: scale(15),
    color: createDynamicValue(Colors.textBlack, Colors.textWhite),
  },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
