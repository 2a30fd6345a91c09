import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { radius } from '@/ui/look';
import { FieldLabel, Text } from '@/ui/UiKit';

interface Props {
  label: string;
  children?: string;
}

/** An address to read. */
export function AddressBox({ label, children }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.part}>
      <FieldLabel>{label}</FieldLabel>
      <View style={styles.box}>
        <Text selectable>{children}</Text>
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  part: { marginBottom: 24 },
  box: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.darkLiver),
  },
});
