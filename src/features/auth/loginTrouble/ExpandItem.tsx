import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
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
  section: { marginBottom: 12 },
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: Colors.gray44,
  },
  title: { flex: 1, fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  content: {
    padding: 16,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: createDynamicValue(Colors.lightGray, Colors.gray44),
  },
});
