import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { scale } from '@/resources/metrics';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

interface Props {
  role: 'radio' | 'checkbox';
  text?: string;
  isChosen: boolean;
  mark: ReactNode;
  onPress: () => void;
  /** The text box of a chosen option. */
  children?: ReactNode;
}

export function OptionRow({ role, text, isChosen, mark, onPress, children }: Props) {
  return (
    <View>
      <Touchable
        accessibilityRole={role}
        accessibilityState={{ checked: isChosen }}
        onPress={onPress}
        style={styles.row}
      >
        {mark}
        <Text style={styles.text}>{text}</Text>
      </Touchable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingVertical: 8, gap: 12 },
  text: { flex: 1, fontSize: scale(15), lineHeight: scale(22) },
});
