import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { MonthGrid } from '@/ui/MonthGrid';
import { MainButton, SecondaryButton, Sheet, type SheetHandle } from '@/ui/UiKit';

import { dayColor } from './dateChips.rules';

interface Props {
  /** "YYYY-MM-DD", like all dates here. */
  date: string;
  minimumDate: string;
  holidays?: readonly string[];
  onConfirm: (date: string) => void;
}

/** A month to choose a day from. Opens when it is mounted, and again whenever `opening` changes. */
export function DatePicker({ opening, ...rest }: Props & { opening: number }) {
  const panel = useRef<SheetHandle>(null);
  useEffect(() => panel.current?.open(), [opening]);
  return (
    <Sheet ref={panel}>
      <Month {...rest} close={() => panel.current?.close()} />
    </Sheet>
  );
}

function Month({ date, minimumDate, holidays, onConfirm, close }: Props & { close: () => void }) {
  const styles = useStyles(sheet);
  const [chosen, setChosen] = useState(date < minimumDate ? minimumDate : date);

  return (
    <View style={styles.content}>
      <MonthGrid
        chosen={chosen}
        first={minimumDate}
        colorOf={(day) => dayColor(day, holidays)}
        onChoose={setChosen}
      />
      <View style={styles.buttons}>
        <SecondaryButton label={t('TopScreen.cancel')} onPress={close} style={styles.button} />
        <MainButton
          label={t('TopScreen.confirmDate')}
          onPress={() => {
            close();
            onConfirm(chosen);
          }}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  content: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 28 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 12 },
  button: { flex: 1 },
});
