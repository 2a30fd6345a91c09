import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { font, page } from '@/ui/look';
import { NavBar, Text } from '@/ui/UiKit';

/** A long text under its title. */
export function TextPage({ title, children }: { title: string; children: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {children}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1, padding: 16, paddingBottom: 40 },
  title: { marginBottom: 20, textAlign: 'center', fontSize: font.title, fontWeight: 'bold' },
});
