import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { Icon } from '@/ui/UiKit';

/** Only the mark; it stands in a pressable row of the caller's. */
export function CheckMark({ isChecked }: { isChecked: boolean }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.mark, isChecked && styles.checked]}>
      {isChecked && <Icon name="check" size={16} color={Colors.white} weight={3} />}
    </View>
  );
}

const sheet = createDynamicStyle({
  mark: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 4,
    borderColor: createDynamicValue(Colors.darkGray, Colors.nobelGrey),
  },
  checked: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
});
