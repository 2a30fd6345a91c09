import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

interface Span {
  x: number;
  width: number;
}

/** For entries side by side: the active one moves to the middle of their row. */
export function useCentred(active: string | undefined) {
  const row = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  const [spans, setSpans] = useState<Record<string, Span>>({});

  const span = active === undefined ? undefined : spans[active];
  useEffect(() => {
    if (!span || !width) return;
    row.current?.scrollTo({ x: Math.max(0, span.x + (span.width - width) / 2), animated: true });
  }, [span, width]);

  return {
    row,
    measureRow: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
    measure: (key: string, { nativeEvent: { layout } }: LayoutChangeEvent) =>
      setSpans((before) => ({ ...before, [key]: layout })),
  };
}
