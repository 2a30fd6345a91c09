import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { ImageView } from './ImageView';
import { Modal } from './Modal';
import { Text } from './Text';

export interface Photo {
  uri: string;
  caption?: string | null;
}

interface Props {
  photos: readonly Photo[];
  visible: boolean;
  /** The photo to start with. */
  index?: number;
  onClose: () => void;
  /** Draws the position instead of "2 / 7"; counts from 0. */
  counter?: (position: number, count: number) => string;
}

const plainCounter = (position: number, count: number) => `${position + 1} / ${count}`;

/** Photos over the whole screen, one to a page. */
export function PhotoViewer({ photos, visible, index = 0, onClose, counter }: Props) {
  return (
    <Modal visible={visible} animationType="slide" onRequestClose={onClose}>
      <Pages photos={photos} start={index} onClose={onClose} counter={counter} />
    </Modal>
  );
}

interface PagesProps {
  photos: readonly Photo[];
  start: number;
  onClose: () => void;
  counter?: Props['counter'];
}

function Pages({ photos, start, onClose, counter = plainCounter }: PagesProps) {
  const { width } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const list = useRef<FlatList<Photo>>(null);
  const first = photos[start] ? start : 0;
  const [position, setPosition] = useState(first);

  const show = (next: number, animated = true) => {
    if (photos[next]) list.current?.scrollToOffset({ offset: next * width, animated });
  };

  // A browser's list doesn't start at its initial entry, and another choice moves an open viewer.
  const jump = useRef(show);
  useEffect(() => {
    jump.current = show;
  });
  useEffect(() => {
    const frame = requestAnimationFrame(() => jump.current(first, false));
    return () => cancelAnimationFrame(frame);
  }, [first]);

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.bar}>
        <IconButton accessibilityLabel={t('Kit.close')} onPress={onClose} style={styles.button}>
          <Icon name="close" size={26} color={Colors.white} />
        </IconButton>
        {photos.length > 0 && (
          <Text style={styles.counter}>{counter(position, photos.length)}</Text>
        )}
        <View style={styles.button} />
      </View>
      <FlatList
        ref={list}
        testID="photos"
        data={photos}
        keyExtractor={(photo, place) => `${place} ${photo.uri}`}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        initialScrollIndex={photos.length > 0 ? first : undefined}
        getItemLayout={(_, place) => ({ length: width, offset: width * place, index: place })}
        scrollEventThrottle={16}
        // The number changes as soon as a swipe towards the next photo begins.
        onScroll={({ nativeEvent }) => {
          const next = Math.ceil(nativeEvent.contentOffset.x / width - 0.01);
          setPosition(Math.min(Math.max(next, 0), photos.length - 1));
        }}
        renderItem={({ item }) => (
          <View style={[styles.slide, { width }]}>
            <ImageView
              source={{ uri: item.uri }}
              resizeMode="contain"
              accessibilityLabel={item.caption ?? undefined}
              style={{ width, height: scale(300) }}
            />
            {!!item.caption && <Text style={styles.caption}>{item.caption}</Text>}
          </View>
        )}
        style={styles.list}
        contentContainerStyle={styles.slides}
      />
      <View style={styles.steps}>
        <Step name="angle-left" on={position > 0} onPress={() => show(position - 1)} />
        <Step
          name="angle-right"
          on={position < photos.length - 1}
          onPress={() => show(position + 1)}
        />
      </View>
    </View>
  );
}

interface StepProps {
  name: 'angle-left' | 'angle-right';
  on: boolean;
  onPress: () => void;
}

function Step({ name, on, onPress }: StepProps) {
  if (!on) return <View style={styles.button} />;
  return (
    <IconButton
      accessibilityLabel={t(name === 'angle-left' ? 'Kit.previousPhoto' : 'Kit.nextPhoto')}
      onPress={onPress}
      style={styles.button}
    >
      <Icon name={name} size={26} color={Colors.white} />
    </IconButton>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.black },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  counter: { color: Colors.white },
  list: { flex: 1 },
  slides: { alignItems: 'center' },
  slide: { justifyContent: 'center' },
  caption: {
    marginTop: scale(12),
    paddingHorizontal: 16,
    textAlign: 'center',
    fontSize: textSize(14),
    lineHeight: textSize(22),
    color: Colors.white,
  },
  steps: { flexDirection: 'row', justifyContent: 'space-between' },
});
