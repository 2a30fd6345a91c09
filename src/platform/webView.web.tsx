import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { openForPage, staysInside } from './pageLinks';
import type { WebPageProps } from './webView';

/** What the stand-in's pages tell: where a tap wants to go, and where they are. */
interface PageMessage {
  request?: string;
  loaded?: string;
}

/**
 * A frame. It can neither send headers nor see where its page goes, but the stand-in's pages leave
 * their links to us and report each load. Of other pages only the end of a load is known.
 */
export function WebPage({
  source,
  pages,
  otherwise,
  renderLoading,
  renderError,
  style,
  ...on
}: WebPageProps) {
  // A page given as text would share our origin, and the customer's tokens, if it had no address.
  const start =
    'uri' in source
      ? source.uri
      : `data:text/html;charset=utf-8,${encodeURIComponent(source.html)}`;
  const frame = useRef<HTMLIFrameElement>(null);
  const address = useRef(start);
  const [loaded, setLoaded] = useState(false);
  const [tries, setTries] = useState(0);
  const [failed, setFailed] = useState(false);

  const begin = (url: string) => {
    address.current = url;
    on.onLoadStart?.({ nativeEvent: { url } });
  };
  const end = () => {
    const url = address.current;
    setLoaded(true);
    on.onAddressChange?.(url);
    on.onLoadEnd?.({ nativeEvent: { url } });
  };

  const receive = useEffectEvent(({ source: sender, data }: MessageEvent<PageMessage | null>) => {
    const page = frame.current?.contentWindow;
    if (!page || sender !== page) return;
    const { request, loaded: url } = data ?? {};
    if (request !== undefined && !staysInside(request, pages)) {
      void openForPage(request, otherwise);
    } else if (request !== undefined && (on.onRequest?.({ url: request }) ?? true)) {
      begin(request);
      page.location.replace(request);
    } else if (url !== undefined && url !== address.current) {
      // The server has sent the page on.
      if (on.onRequest?.({ url }) ?? true) begin(url);
    }
  });
  const opened = useEffectEvent(begin);

  useEffect(() => {
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);
  useEffect(() => opened(start), [start, tries]);
  // A frame looks the same whether its page has come or not.
  useEffect(() => {
    if (!start.startsWith('data:')) {
      fetch(start, { method: 'HEAD', mode: 'no-cors' }).catch(() => setFailed(true));
    }
  }, [start, tries]);
  const retry = () => {
    setFailed(false);
    setLoaded(false);
    setTries(tries + 1);
  };

  return (
    <View style={[styles.page, style]}>
      <iframe
        key={tries}
        ref={frame}
        title="web page"
        src={start}
        onLoad={end}
        style={{ flex: 1, border: 0 }}
      />
      {!loaded && renderLoading()}
      {failed && renderError(retry)}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
