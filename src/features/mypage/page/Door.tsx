import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { card, font, quietText } from '@/ui/look';
import { Icon, Text, type TouchableProps, Touchable } from '@/ui/UiKit';

interface Props extends Pick<TouchableProps, 'onPress' | 'eventName' | 'eventParam'> {
  title: string;
  text?: string;
  children?: ReactNode;
}

/** Leads from my page to where things are bought or set. */
export function Door({ title, text, children, ...press }: Props) {
  const styles = useStyles(sheet);
  return (
    <Touchable {...press} style={styles.door}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Icon name="angle-right" size={16} color={Colors.grey} />
      </View>
      {!!text && <Text style={styles.text}>{text}</Text>}
      {children}
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  door: { ...card, padding: 16, gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.small, lineHeight: Math.round(font.small * 1.5), color: quietText },
});
