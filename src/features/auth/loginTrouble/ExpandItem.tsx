import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { card, font } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Props {
  title: string;
  isOpen: boolean;
  onToggle: () => void;
  children: ReactNode;
}

/** A section under a bar that opens and closes it. */
export function ExpandItem({ title, isOpen, onToggle, children }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <Touchable accessibilityState={{ expanded: isOpen }} onPress={onToggle} style={styles.bar}>
        <Text style={styles.title}>{title}</Text>
        <View style={styles.circle}>
          <Icon name={isOpen ? 'angle-up' : 'angle-down'} size={16} color={Colors.gray44} />
        </View>
      </Touchable>
      {isOpen && <View style={styles.content}>{children}</View>}
    </View>
  );
}

const sheet = createDynamicStyle({
  section: { ...card, marginHorizontal: 0, marginBottom: 12, overflow: 'hidden' },
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: Colors.gray44,
  },
  title: { flex: 1, fontSize: font.body, fontWeight: 'bold', color: Colors.white },
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  content: { padding: 16 },
});
