import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { font, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { RunningLine } from '../RunningLine';

interface Props {
  icon: ImageSourcePropType;
  title?: string;
  line?: string;
  date?: string | false;
}

/** Heads the page of a coupon or a campaign. */
export function NoticeHeading({ icon, title, line, date }: Props) {
  const themed = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {!!line && <RunningLine textStyle={styles.line}>{line}</RunningLine>}
        {!!date && <Text style={themed.date}>{date}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 16 },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: font.note, lineHeight: textSize(18), fontWeight: 'bold' },
  line: { fontSize: font.note },
});

const sheet = createDynamicStyle({ date: { fontSize: font.note, color: quietText } });
