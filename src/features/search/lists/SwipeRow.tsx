import { useEffect, useRef, type ReactNode } from 'react';
import { Image, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { Touchable } from '@/ui/UiKit';

import { snapCard, snapProps } from '../map/snap';

interface Props {
  /** One row at a time: it closes when another one is opened. */
  isOpen: boolean;
  onOpen: () => void;
  /** On the button that a swipe to the left uncovers. */
  label: string;
  onDelete: () => void;
  children: ReactNode;
}

const AREA = 84;

export function SwipeRow({ isOpen, onOpen, label, onDelete, children }: Props) {
  const styles = useStyles(sheet);
  const row = useRef<ScrollView>(null);
  useEffect(() => {
    if (!isOpen) row.current?.scrollTo({ x: 0 });
  }, [isOpen]);

  return (
    <ScrollView
      ref={row}
      horizontal
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        if (!isOpen && nativeEvent.contentOffset.x > AREA / 2) onOpen();
      }}
      {...snapProps(AREA)}
    >
      <View style={[styles.content, snapCard]}>{children}</View>
      <Touchable accessibilityLabel={label} once onPress={onDelete} style={[styles.area, snapCard]}>
        <Image source={Images.DELETE_ICON} resizeMode="contain" style={styles.icon} />
      </Touchable>
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  content: { width: Dimens.screenWidth },
  area: {
    width: AREA,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.nobelGrey,
  },
  icon: { width: 24, height: 24 },
});
