import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { WebPage, type WebLoadEvent, type WebRequest } from '@/platform/webView';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { LoadingComponent, LoadState, NavBar } from '@/ui/UiKit';

interface SecurityGmoParams {
  html: string;
  title: string;
  /** Asked before each load; false refuses it. */
  checkGoBack: (request: WebRequest) => boolean;
  checkOnLoadEnd: (event: WebLoadEvent) => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SecurityGmo: SecurityGmoParams;
  }
}

/** The same question of a bank when the server hands over the page itself. */
export function SecurityGmo({ route }: ScreenProps<SecurityGmoParams>) {
  const styles = useStyles(sheet);
  const [isLoading, setLoading] = useState(true);
  const { html = '', title, checkGoBack, checkOnLoadEnd } = route.params ?? {};

  return (
    <View style={styles.screen}>
      <NavBar title={title} />
      <View style={styles.screen}>
        <WebPage
          source={{ html }}
          pages="*"
          renderLoading={() => <View />}
          renderError={(retry) => <LoadState status="error" onRetry={retry} />}
          onRequest={(request) => checkGoBack?.(request) ?? true}
          onLoadStart={() => setLoading(true)}
          onLoadEnd={(event) => {
            setLoading(false);
            checkOnLoadEnd?.(event);
          }}
        />
        {isLoading && <LoadingComponent style={styles.loading} />}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  loading: { backgroundColor: 'transparent' },
});
