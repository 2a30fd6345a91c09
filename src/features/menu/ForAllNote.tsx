import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, sheetBar } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { isForOne, type MenuOrder, type MenuScreenParams } from './order';

interface Props extends Pick<Partial<MenuScreenParams>, 'dataModify' | 'toConfirmUpdate'> {
  order: MenuOrder;
}

/** Tells a group that all of them get the menu. */
export function ForAllNote({ order, ...context }: Props) {
  const styles = useStyles(sheet);
  if (!(Number(order.max_pax) > 1) || isForOne(context)) return null;
  return <Text style={styles.note}>{t('MenuShop.forAll')}</Text>;
}

const sheet = createDynamicStyle({
  note: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: font.note,
    lineHeight: textSize(18),
    backgroundColor: sheetBar,
  },
});
