import { useRef } from 'react';
import type { ScrollView, View } from 'react-native';

import { Dimens } from '@/resources/metrics';

/** Brings parts of a scrolling page into view; `content` is the one child that holds them all. */
export function useReveal() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const reveal = (part: View) => {
    if (!content.current) return;
    part.measureLayout(content.current, (_, top) =>
      scroll.current?.scrollTo({ y: Math.max(0, top - Dimens.marginVertical), animated: true }),
    );
  };
  return { scroll, content, reveal };
}
