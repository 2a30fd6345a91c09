import { useRef, useState } from 'react';
import { Animated } from 'react-native';

import type { WebLoadEvent } from '@/platform/webView';
import { Environment } from '@/resources/environment';
import { nativeDriver } from '@/ui/motion';

const FADE = 150;

const isPaymentPage = (url = '') =>
  url.includes(Environment.CARD_PAYMENT_PAGE_HOST) || url.includes('member/complete');

/** The notice that covers card-payment pages from the start of a load to its end. */
export function useProcessing() {
  // Takes the touches, unseen, until the first page is there.
  const [covers, setCovers] = useState(true);
  const [opacity] = useState(() => new Animated.Value(0));
  const loading = useRef(false);

  const show = () => {
    setCovers(true);
    opacity.stopAnimation();
    opacity.setValue(1);
  };

  return {
    covers,
    opacity,
    onLoadStart({ nativeEvent }: WebLoadEvent) {
      loading.current = true;
      if (isPaymentPage(nativeEvent.url)) show();
    },
    /** Frames inside a page report progress even after its end; nobody would end the notice then. */
    onLoadProgress({ nativeEvent: { url, progress = 0 } }: WebLoadEvent) {
      if (loading.current && progress < 1 && isPaymentPage(url)) show();
    },
    onLoadEnd() {
      loading.current = false;
      opacity.stopAnimation();
      Animated.timing(opacity, { toValue: 0, duration: FADE, useNativeDriver: nativeDriver }).start(
        ({ finished }) => finished && setCovers(false),
      );
    },
  };
}
