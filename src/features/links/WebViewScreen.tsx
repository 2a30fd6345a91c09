import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { openHome } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { openUrl } from '@/platform/links';
import { isPlainPage } from '@/platform/plainPages';
import { WebPage, type WebLoadEvent, type WebRequest } from '@/platform/webView';
import { Environment } from '@/resources/environment';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { ProcessingNotice } from '@/ui/ProcessingNotice';
import { LoadingComponent, LoadState, NavBar } from '@/ui/UiKit';
import { useProcessing } from '@/ui/useProcessing';

export interface WebViewParams {
  uri: string;
  header: Record<string, string>;
  title: string;
  /** The origins that may load here, such as "https://*". */
  custom_white_list: string;
  /** "openMap" lets the page hand over to the map app. */
  from: string;
  /** Asked before each load; false refuses it. */
  checkGoBack: (request: WebRequest) => boolean;
  checkOnLoadStart: (event: WebLoadEvent) => void;
  checkOnLoadEnd: (event: WebLoadEvent) => void;
  customBackAction: () => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    WebViewScreen: WebViewParams;
  }
}

const isPaymentPage = (url = '') =>
  url.includes(Environment.CARD_PAYMENT_PAGE_HOST) || url.includes('member/complete');

/** A web page with the app's bar above it. Going back leaves the page, whatever it has opened. */
export function WebViewScreen({ route }: ScreenProps<WebViewParams>) {
  const styles = useStyles(sheet);
  const { covers, opacity, ...processing } = useProcessing({ isFor: isPaymentPage, fade: 150 });
  const param = <K extends keyof WebViewParams>(name: K, fallback?: WebViewParams[K]) =>
    NavigationHelper.getParams<WebViewParams[K] | undefined>(route, name, fallback);
  const uri = param('uri', '') as string;

  const isForBrowser = isPlainPage(uri);
  useEffect(() => {
    if (!isForBrowser) return;
    openUrl(uri).catch(() => undefined);
    NavigationHelper.goBack();
  }, [isForBrowser, uri]);
  if (isForBrowser) return <View style={styles.screen} />;

  const onAddressChange = (url: string) => {
    if (url.includes('back_to_app')) openHome();
  };

  return (
    <View style={styles.screen}>
      <NavBar title={param('title')} customBackAction={param('customBackAction')} />
      <View style={styles.page}>
        <WebPage
          source={{ uri, headers: param('header') }}
          pages={param('custom_white_list', '*') as string}
          otherwise={param('from') === 'openMap' ? uri : undefined}
          renderLoading={() => <LoadingComponent style={styles.loading} />}
          renderError={(retry) => (
            <View style={styles.failed}>
              <LoadState status="error" onRetry={retry} />
            </View>
          )}
          onRequest={(request) => param('checkGoBack')?.(request) ?? true}
          onLoadStart={(event) => {
            processing.onLoadStart(event);
            param('checkOnLoadStart')?.(event);
          }}
          onLoadProgress={processing.onLoadProgress}
          onLoadEnd={(event) => {
            processing.onLoadEnd();
            param('checkOnLoadEnd')?.(event);
          }}
          onAddressChange={onAddressChange}
        />
        {covers && <ProcessingNotice opacity={opacity} />}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  page: { flex: 1 },
  loading: { backgroundColor: 'transparent' },
  failed: { ...StyleSheet.absoluteFill, backgroundColor: page },
});
