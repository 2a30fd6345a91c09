import { Image, StyleSheet, View } from 'react-native';

import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { NoticeBox, Text } from '@/ui/UiKit';

/** What a customer loses by leaving. */
export const Warning = () => (
  <>
    <Text accessibilityRole="header" style={styles.question}>
      {t('UserInfo.answerConfirm')}
    </Text>
    <NoticeBox>
      <View style={styles.line}>
        <Image source={Images.ALERT_ICON} style={styles.icon} />
        <Text style={styles.title}>{t('UserInfo.alertText')}</Text>
      </View>
      {([t('UserInfo.note1'), t('UserInfo.note2')] as const).map((note) => (
        <View key={note} style={styles.line}>
          <Text style={styles.note}>{t('UserInfo.dotNote')}</Text>
          <Text style={[styles.note, styles.text]}>{note}</Text>
        </View>
      ))}
    </NoticeBox>
  </>
);

const styles = StyleSheet.create({
  question: {
    marginBottom: 20,
    textAlign: 'center',
    fontSize: font.title,
    lineHeight: Math.round(font.title * 1.5),
    fontWeight: 'bold',
  },
  line: { flexDirection: 'row', gap: 6 },
  icon: { width: scale(20), height: scale(20), resizeMode: 'contain' },
  title: { fontSize: font.body, fontWeight: 'bold' },
  note: { fontSize: font.small, lineHeight: Math.round(font.small * 1.6) },
  text: { flex: 1 },
});
