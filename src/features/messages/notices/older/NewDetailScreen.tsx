import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { dateText } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { News } from '@/types/content';
import type { ScreenProps } from '@/types/routes';
import { HtmlText } from '@/ui/HtmlText';
import { card, font, ground, quietText } from '@/ui/look';
import { NavBar, SecondaryButton, Text } from '@/ui/UiKit';

interface Params {
  newData: News;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NewDetailScreen: Params;
  }
}

/** An article of the older list of news. */
export function NewDetailScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const { created, title, free_space_pc } = route.params?.newData ?? {};
  return (
    <View style={styles.screen}>
      <NavBar title={t('NewDetailScreen.title')} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <Text style={styles.date}>{dateText(created, 'YYYY.MM.DD')}</Text>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <HtmlText html={free_space_pc} />
          <SecondaryButton
            icon="angle-left"
            label={t('NewDetailScreen.back_to_index')}
            onPress={() => NavigationHelper.goBack()}
            style={styles.back}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingVertical: 16 },
  card: { ...card, padding: 16 },
  date: { fontSize: font.note, color: quietText },
  title: {
    marginVertical: 12,
    fontSize: font.heading,
    lineHeight: textSize(24),
    fontWeight: 'bold',
  },
  back: { marginTop: 24 },
});
