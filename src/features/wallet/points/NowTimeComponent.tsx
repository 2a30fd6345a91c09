import dayjs from 'dayjs';

import { useStyles } from '@/data/store/hooks';
import { useClock } from '@/data/util/useClock';
import { now } from '@/platform/clock';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** The moment for which the balances hold. */
export function NowTimeComponent() {
  useClock();
  const styles = useStyles(sheet);
  const time = dayjs(now()).format('YYYY年MM月DD日 HH:mm');
  return <Text style={styles.time}>{t('PointHistory.now', { time })}</Text>;
}

const sheet = createDynamicStyle({
  time: { margin: 16, marginTop: 8, textAlign: 'right', fontSize: font.note, color: quietText },
});
