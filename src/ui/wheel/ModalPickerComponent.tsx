import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { Sheet, type SheetHandle } from '../Sheet';
import { SheetHeader } from '../SheetHeader';
import { PickerComponent, type PickerProps } from './PickerComponent';
import type { WheelItem } from './WheelColumn';

interface Props<I extends WheelItem> extends PickerProps<I> {
  modalPickerRef: Ref<SheetHandle>;
  /** "完了" only calls this; mostly it closes the sheet. */
  onPress?: () => void;
}

/** One wheel in a sheet. */
function ModalPicker<I extends WheelItem>({ modalPickerRef, onPress, ...picker }: Props<I>) {
  return (
    <Sheet ref={modalPickerRef} label={picker.label} style={styles.sheet}>
      <SheetHeader
        done={{
          label: t('Kit.done'),
          onPress: () => onPress && PickerComponent.whenStill(onPress),
        }}
      />
      <PickerComponent {...picker} />
    </Sheet>
  );
}

export const ModalPickerComponent = Object.assign(ModalPicker, { PickerComponent });

const styles = StyleSheet.create({ sheet: { maxHeight: scale(400) } });
