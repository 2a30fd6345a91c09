import { useRef, useState, type ReactElement } from 'react';
import { Platform, type StyleProp, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

import { Environment } from '@/resources/environment';

import { openForPage, staysInside } from './pageLinks';
import { isPlainPage } from './plainPages';

export interface WebLoadEvent {
  nativeEvent: { url: string; progress?: number };
}

export interface WebRequest {
  url: string;
  /** Address of the page itself when a part of it is asked for. Not every phone tells it. */
  mainDocumentURL?: string;
}

export interface WebPageProps {
  /** The page at an address, or one that is given as text. */
  source: { uri: string; headers?: Record<string, string> } | { html: string };
  /** The addresses that may load here, such as "https://*"; all others open outside. */
  pages: string;
  /** Opened outside when no app takes an address that the page leads to. */
  otherwise?: string;
  /** Shown until the first page is there. */
  renderLoading: () => ReactElement;
  /** Shown in place of a page that can't be loaded. */
  renderError: (retry: () => void) => ReactElement;
  /** False refuses the load. */
  onRequest?: (request: WebRequest) => boolean;
  onLoadStart?: (event: WebLoadEvent) => void;
  onLoadProgress?: (event: WebLoadEvent) => void;
  /** Also when a page could not be loaded. */
  onLoadEnd?: (event: WebLoadEvent) => void;
  onAddressChange?: (url: string) => void;
  style?: StyleProp<ViewStyle>;
}

const refuseCamera = `MediaDevices.prototype.getUserMedia = () =>
  Promise.reject(new DOMException('', 'NotAllowedError'));`;

/** A web page that leaves no cookies behind. */
export function WebPage({
  source,
  pages,
  otherwise,
  renderError,
  onRequest,
  onLoadStart,
  onLoadEnd,
  onAddressChange,
  ...props
}: WebPageProps) {
  const view = useRef<WebView<object>>(null);
  const [run, setRun] = useState({ number: 0, isGone: false });
  /** Phones short of memory end a page while another app is in front, and leave it white. */
  const tellGone = () => {
    setRun((before) => ({ ...before, isGone: true }));
    onLoadEnd?.({ nativeEvent: { url: '' } });
  };
  const isOurs = 'uri' in source && staysInside(source.uri, `${Environment.WEB_HOST}/*`);
  if (run.isGone) {
    return renderError(() => setRun(({ number }) => ({ number: number + 1, isGone: false })));
  }
  return (
    <WebView
      {...props}
      key={run.number}
      ref={view}
      source={source}
      // Android lends pages whatever the customer has allowed the app, without a question.
      geolocationEnabled={isOurs}
      injectedJavaScriptBeforeContentLoaded={isOurs ? undefined : refuseCamera}
      incognito
      startInLoadingState
      renderError={() => renderError(() => view.current?.reload())}
      onContentProcessDidTerminate={tellGone}
      onRenderProcessGone={tellGone}
      // Its own way out asks first whether there is an app, which Android doesn't tell.
      originWhitelist={['*']}
      // A second window would open outside, and our own pages from there in the app again.
      setSupportMultipleWindows={false}
      onShouldStartLoadWithRequest={(request) => {
        const isForBrowser = request.isTopFrame !== false && isPlainPage(request.url);
        if (!isForBrowser && staysInside(request.url, pages)) return onRequest?.(request) ?? true;
        void openForPage(request.url, otherwise);
        return false;
      }}
      onLoadStart={(event) => {
        onLoadStart?.(event);
        // Android reports an address that a page gives itself as the start of a load, which never ends.
        if (Platform.OS === 'android' && !event.nativeEvent.loading) onLoadEnd?.(event);
      }}
      onLoadEnd={onLoadEnd}
      onNavigationStateChange={({ url }) => onAddressChange?.(url ?? '')}
    />
  );
}
