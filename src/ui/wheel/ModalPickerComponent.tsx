import type { Ref } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';

import { Sheet, type SheetHandle } from '../Sheet';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { PickerComponent, type PickerProps } from './PickerComponent';
import type { WheelItem } from './WheelColumn';

interface Props<I extends WheelItem> extends PickerProps<I> {
  modalPickerRef: Ref<SheetHandle>;
  /** "完了" only calls this; mostly it closes the sheet. */
  onPress?: () => void;
}

/** One wheel in a sheet. */
function ModalPicker<I extends WheelItem>({ modalPickerRef, onPress, ...picker }: Props<I>) {
  const styles = useStyles(sheet);
  return (
    <Sheet ref={modalPickerRef} style={styles.sheet}>
      <View style={styles.bar}>
        <Touchable
          onPress={() => onPress && PickerComponent.whenStill(onPress)}
          style={styles.done}
        >
          <Text style={styles.doneLabel}>{t('Kit.done')}</Text>
        </Touchable>
      </View>
      <PickerComponent {...picker} />
    </Sheet>
  );
}

export const ModalPickerComponent = Object.assign(ModalPicker, { PickerComponent });

const sheet = createDynamicStyle({
  sheet: { maxHeight: scale(400) },
  bar: {
    height: scale(50),
    flexDirection: 'row',
    justifyContent: 'flex-end',
    backgroundColor: createDynamicValue('#dddddd', '#141A25'),
  },
  done: { width: scale(60), alignItems: 'center', justifyContent: 'center', marginRight: 8 },
  doneLabel: { fontWeight: 'bold' },
});
