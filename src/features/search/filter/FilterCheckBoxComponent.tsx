import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { fieldText, hairline, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Props {
  title: string;
  isSelected?: boolean;
  setIsSelected: () => void;
}

/** One of several conditions, of which any number can be ticked. */
export function FilterCheckBoxComponent({ title, isSelected = false, setIsSelected }: Props) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isSelected }}
      accessibilityLabel={title}
      onPress={setIsSelected}
      style={styles.row}
    >
      <Text style={styles.title}>{title}</Text>
      <View style={[styles.box, isSelected && styles.ticked]}>
        {isSelected && <Icon name="check" size={14} color={Colors.white} weight={3} />}
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: Math.max(scale(50), TARGET),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  title: { flex: 1, fontSize: textSize(15), fontWeight: 'bold' },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 5,
    borderColor: fieldText,
  },
  ticked: { borderColor: Colors.crimson, backgroundColor: Colors.crimson },
});
