import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** The customer has asked for this therapist before. */
export function NominatedTag() {
  return <Text style={useStyles(sheet).tag}>{t('Therapist.nominated')}</Text>;
}

const sheet = createDynamicStyle({
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Colors.lightOrange,
    fontSize: textSize(12),
    lineHeight: textSize(16),
    color: accentText,
  },
});
