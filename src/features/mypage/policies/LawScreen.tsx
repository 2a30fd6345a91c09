import { StyleSheet } from 'react-native';

import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { TextPage } from '../shared/TextPage';

/** What the law asks of whoever sells on the web. */
export const LawScreen = () => (
  <TextPage title={t('AccountSettings.titleLaw')}>
    <Text style={styles.text}>{t('LawScreen.law_content')}</Text>
  </TextPage>
);

const styles = StyleSheet.create({
  text: { fontSize: font.body, lineHeight: Math.round(font.body * 1.6) },
});
