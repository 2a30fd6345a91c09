import { useRef, useState } from 'react';
import { Animated } from 'react-native';

import type { WebLoadEvent } from '@/platform/webView';

import { nativeDriver } from './motion';

interface Options {
  /** The pages during whose loads the notice shows. */
  isFor: (url?: string) => boolean;
  /** Whether it also shows before the first load. */
  isShownFirst?: boolean;
  fade: number;
}

/** The notice that covers payment pages from the start of a load to its end. */
export function useProcessing({ isFor, isShownFirst = false, fade }: Options) {
  // Takes the touches, even unseen, until the first page is there.
  const [covers, setCovers] = useState(true);
  const [opacity] = useState(() => new Animated.Value(isShownFirst ? 1 : 0));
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
      if (isFor(nativeEvent.url)) show();
    },
    /** Frames inside a page report progress even after its end; nobody would end the notice then. */
    onLoadProgress({ nativeEvent: { url, progress = 0 } }: WebLoadEvent) {
      if (loading.current && progress < 1 && isFor(url)) show();
    },
    onLoadEnd() {
      loading.current = false;
      opacity.stopAnimation();
      Animated.timing(opacity, { toValue: 0, duration: fade, useNativeDriver: nativeDriver }).start(
        ({ finished }) => finished && setCovers(false),
      );
    },
  };
}
