import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { webContactUs } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, linkText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

const openInquiry = () =>
  NavigationHelper.navigate('WebViewScreen', {
    uri: webContactUs(),
    title: t('ReviewOrder.titleWebview'),
  });

interface Props {
  /** What reviews are used for. */
  use: string;
  /** Questions belong elsewhere: the texts around the link to there. */
  inquiry: readonly [before: string, link: string, after: string];
}

export function ReviewNotes({ use, inquiry: [before, link, after] }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.notes}>
      <Text style={styles.note}>{use}</Text>
      <Text style={styles.note}>
        {before}
        <Text accessibilityRole="link" onPress={openInquiry} style={[styles.note, styles.link]}>
          {link}
        </Text>
        {after}
      </Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  notes: { gap: 6 },
  note: { fontSize: font.note, lineHeight: 19, fontWeight: 'bold' },
  link: { textDecorationLine: 'underline', color: linkText },
});
