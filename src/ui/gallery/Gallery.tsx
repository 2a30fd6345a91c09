import { configureStore } from '@reduxjs/toolkit';
import { useMemo, useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { ThemeName } from '@/types/state';

import { BannerHost } from '../BannerHost';
import { LoadingModalGlobal } from '../LoadingModalGlobal';
import { font, page } from '../look';
import { NavBar } from '../NavBar';
import { Popup } from '../popup/Popup';
import { Text } from '../Text';
import { BaseSection, CardSection, LookSection, MarkSection, StateSection } from './displays';
import { InputSection } from './inputs';
import { GuideSection, PopupSection } from './overlays';
import { WheelSection } from './wheels';

type Sections = Record<string, () => ReactNode>;

const sections: Sections = {
  Look: LookSection,
  Base: BaseSection,
  States: StateSection,
  Inputs: InputSection,
  Marks: MarkSection,
  Cards: CardSection,
  Wheels: WheelSection,
  Popups: PopupSection,
  Guides: GuideSection,
};

/** Only the theme is read from the store here. */
const storeWith = (theme: ThemeName) =>
  configureStore({ reducer: () => ({ stack: { theme }, auth: { userInfo: null } }) });

interface Props {
  initialTheme?: ThemeName;
  /** What lies above the kit, and can be seen nowhere else. */
  further?: Sections;
}

const NOTHING: Sections = {};

/** Every component of the kit in its states. */
export function Gallery({ initialTheme = 'light', further = NOTHING }: Props) {
  const [theme, setTheme] = useState(initialTheme);
  const store = useMemo(() => storeWith(theme), [theme]);
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <LoadingModalGlobal>
          <Page further={further} onSwitch={() => setTheme(theme === 'dark' ? 'light' : 'dark')} />
        </LoadingModalGlobal>
        <Popup />
        <BannerHost />
      </SafeAreaProvider>
    </Provider>
  );
}

function Page({ further, onSwitch }: { further: Sections; onSwitch: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.page}>
      <NavBar
        title="UI kit"
        hideBackButton
        barShadow
        rightItems={[{ key: 'theme', title: '明/暗', onPress: onSwitch }]}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {Object.entries({ ...sections, ...further }).map(([title, Section]) => (
          <View key={title} testID={title} style={styles.section}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            <Section />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  page: { flex: 1, backgroundColor: page },
  content: { padding: 16, gap: 32 },
  section: { gap: 20 },
  title: { fontSize: font.title, fontWeight: 'bold' },
});
