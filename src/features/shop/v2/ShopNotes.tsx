import { useState } from 'react';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { HtmlText } from '@/ui/HtmlText';
import { fingerHigh } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { isLongNote, startOfNote } from './notes.rules';
import { Fact } from './ShopInformation';

/** What the shop's staff want customers to know. */
export function ShopNotes({ remarks }: { remarks: string | undefined }) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  if (!remarks) return null;

  const isLong = isLongNote(remarks);
  return (
    <Fact title={t('ShopDetail.remark')} icon={Images.IC_NOTE}>
      <HtmlText html={isLong && !isOpen ? startOfNote(remarks) : remarks} textStyle={styles.text} />
      {isLong && (
        <Touchable onPress={() => setOpen(!isOpen)} style={styles.more}>
          <Text style={styles.moreText}>{t(isOpen ? 'ShopPage.less' : 'ShopPage.more')}</Text>
        </Touchable>
      )}
    </Fact>
  );
}

const sheet = createDynamicStyle({
  text: { fontSize: textSize(15) },
  more: { ...fingerHigh(28), alignSelf: 'flex-end' },
  moreText: { fontSize: textSize(13), textDecorationLine: 'underline' },
});
