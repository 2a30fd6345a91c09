import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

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
  /** What may load here, such as "https://*"; the system opens everything else. */
  originWhitelist: string[];
  /** Shown until the first page is there. */
  renderLoading: () => ReactElement;
  /** False refuses the load. */
  onRequest?: (request: WebRequest) => boolean;
  onLoadStart?: (event: WebLoadEvent) => void;
  onLoadProgress?: (event: WebLoadEvent) => void;
  /** Also when a page could not be loaded. */
  onLoadEnd?: (event: WebLoadEvent) => void;
  onAddressChange?: (url: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page that leaves no cookies behind. */
export function WebPage({ onRequest, onAddressChange, ...props }: WebPageProps) {
  return (
    <WebView
      {...props}
      incognito
      startInLoadingState
      onShouldStartLoadWithRequest={onRequest}
      onNavigationStateChange={({ url }) => onAddressChange?.(url ?? '')}
    />
  );
}
