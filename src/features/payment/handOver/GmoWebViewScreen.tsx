import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { WebPage, type WebLoadEvent } from '@/platform/webView';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { ProcessingNotice } from '@/ui/ProcessingNotice';
import { LoadState, NavBar } from '@/ui/UiKit';
import { useProcessing } from '@/ui/useProcessing';

interface GmoWebViewParams {
  uri: string;
  checkOnLoadStart: (event: WebLoadEvent) => void;
  checkOnLoadEnd: (event: WebLoadEvent) => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    GmoWebViewScreen: GmoWebViewParams;
  }
}

const all = () => true;

/** The page on which a bank confirms a card payment. While it works there is no way back. */
export function GmoWebViewScreen({ route }: ScreenProps<GmoWebViewParams>) {
  const styles = useStyles(sheet);
  const { covers, opacity, ...processing } = useProcessing({
    isFor: all,
    isShownFirst: true,
    fade: 120,
  });
  const { checkOnLoadStart, checkOnLoadEnd } = route.params ?? {};

  return (
    <View style={styles.screen}>
      <NavBar hideBackButton={covers} />
      <View style={styles.screen}>
        <WebPage
          source={{ uri: NavigationHelper.getParams(route, 'uri', '') }}
          pages="*"
          renderLoading={() => <View style={styles.covering} />}
          renderError={(retry) => (
            <View style={styles.covering}>
              <LoadState status="error" onRetry={retry} />
            </View>
          )}
          onLoadStart={(event) => {
            processing.onLoadStart(event);
            checkOnLoadStart?.(event);
          }}
          onLoadProgress={processing.onLoadProgress}
          onLoadEnd={(event) => {
            processing.onLoadEnd();
            checkOnLoadEnd?.(event);
          }}
        />
        {covers && <ProcessingNotice opacity={opacity} />}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  covering: { ...StyleSheet.absoluteFill, backgroundColor: page },
});
