import { useRef } from 'react';
import type { LayoutRectangle, ScrollView, ScrollViewProps } from 'react-native';

/** For a page with parts that open: what would open below its edge scrolls into sight. */
export function useOpening() {
  const ref = useRef<ScrollView>(null);
  const sight = useRef({ top: 0, height: 0 });
  const props: ScrollViewProps = {
    scrollEventThrottle: 50,
    onScroll: ({ nativeEvent }) => {
      sight.current.top = nativeEvent.contentOffset.y;
    },
    onLayout: ({ nativeEvent }) => {
      sight.current.height = nativeEvent.layout.height;
    },
  };
  const show = ({ y, height }: LayoutRectangle) => {
    const { top, height: room } = sight.current;
    const end = y + height - room;
    if (end > top) ref.current?.scrollTo({ y: Math.min(y, end), animated: true });
  };
  return { page: { ...props, ref }, show };
}
