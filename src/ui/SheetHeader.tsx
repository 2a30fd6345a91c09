import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';

import { accentText, font, sheetBar } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';

interface Way {
  label: string;
  onPress: () => unknown;
}

interface Props {
  /** At the left: leaves without a choice. */
  cancel?: Way;
  /** At the right: takes what is chosen. */
  done: Way;
}

/** The bar over the wheels of a sheet. */
export function SheetHeader({ cancel, done }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.bar}>
      {cancel ? (
        <Touchable onPress={cancel.onPress} style={styles.way}>
          <Text style={styles.label}>{cancel.label}</Text>
        </Touchable>
      ) : (
        <View />
      )}
      <Touchable onPress={done.onPress} style={styles.way}>
        <Text style={[styles.label, styles.done]}>{done.label}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: { flexDirection: 'row', justifyContent: 'space-between', backgroundColor: sheetBar },
  way: { minWidth: 60, minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  label: { fontSize: font.body },
  done: { fontWeight: 'bold', color: accentText },
});
