import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { widthPercentageToDP } from '@/resources/metrics';

import { thumbOf } from '../thumb';

/** Shows by a bar at its side how much there is, and where one is in it. */
export function BarredScrollView({ children }: { children: ReactNode }) {
  const [visible, setVisible] = useState(0);
  const [content, setContent] = useState(0);
  const [offset, setOffset] = useState(0);
  const thumb = thumbOf(visible, content, offset);
  return (
    <View style={styles.frame}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => setVisible(nativeEvent.layout.height)}
        onContentSizeChange={(_, height) => setContent(height)}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.y)}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
      {!!thumb && (
        <View style={styles.track}>
          <View
            style={[
              styles.thumb,
              { height: thumb.length, transform: [{ translateY: thumb.place }] },
            ]}
          />
        </View>
      )}
    </View>
  );
}

const BAR = widthPercentageToDP(3);

const styles = StyleSheet.create({
  frame: { flex: 1, flexDirection: 'row' },
  content: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  track: { width: BAR, paddingHorizontal: 3 },
  thumb: { borderRadius: BAR / 2, backgroundColor: Colors.nobelGrey },
});
