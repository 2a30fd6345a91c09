import { useEffect, useRef, useState } from 'react';
import { Animated, FlatList, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font, radius, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';
import { useAnimatedNumber } from '@/ui/useAnimatedNumber';

import type { Course, ItemStatus, Row } from './minutes.rules';

/** From one item to the next. */
const STEP = widthPercentageToDP(22);

interface Props {
  row: Row;
  getItemStatus: (item: Course) => ItemStatus;
  onPress: (status: ItemStatus) => void;
  /** In the body's row, the item that stays in sight. It has no bar below it. */
  shown?: number;
  isBody: boolean;
}

/** A kind of treatment with its lengths, side by side. */
export function CustomListComponent({ row, getItemStatus, onPress, shown = 0, isBody }: Props) {
  const styles = useStyles(sheet);
  const { category, items } = row;
  const list = useRef<FlatList<Course>>(null);
  const [width, setWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(1);
  const offset = useAnimatedNumber(0);

  const isLaidOut = width > 0;
  useEffect(() => {
    if (isBody && isLaidOut) {
      list.current?.scrollToOffset({ offset: Math.max(0, shown) * STEP, animated: false });
    }
  }, [isBody, isLaidOut, shown]);

  const thumb = contentWidth > width ? (width * width) / contentWidth : width;
  const hasBar = thumb < width && !isBody;
  const translateX = offset.interpolate({
    inputRange: [0, Math.max(1, contentWidth - width)],
    outputRange: [0, Math.max(1, width - thumb)],
    extrapolate: 'clamp',
  });

  return (
    <View style={styles.row}>
      <Text style={styles.title}>
        {category.name}
        {isBody && <Text style={styles.note}>{t('completeBooking.msgWarning')}</Text>}
      </Text>
      <FlatList
        ref={list}
        horizontal
        data={items}
        keyExtractor={({ id }) => String(id)}
        initialNumToRender={60}
        getItemLayout={(_, index) => ({ length: STEP, offset: index * STEP, index })}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => offset.setValue(nativeEvent.contentOffset.x)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onContentSizeChange={setContentWidth}
        renderItem={({ item }) => {
          const status = getItemStatus(item);
          const label = `${item.treatment_minutes} ${t('ChoosePerson.minutes')}`;
          return (
            <Touchable
              accessibilityLabel={`${category.name} ${label}`}
              accessibilityState={{ selected: status.isSelected }}
              onPress={() => onPress(status)}
              style={[
                styles.item,
                status.isDisabled && styles.disabled,
                status.isSelected && styles.selected,
              ]}
            >
              <Text
                style={[
                  styles.label,
                  status.isDisabled && styles.disabledLabel,
                  status.isSelected && styles.selectedLabel,
                ]}
              >
                {label}
              </Text>
            </Touchable>
          );
        }}
      />
      <View style={[styles.track, !hasBar && styles.empty]}>
        {hasBar && (
          <Animated.View style={[styles.thumb, { width: thumb, transform: [{ translateX }] }]} />
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { marginTop: 18 },
  title: { marginBottom: 8, fontSize: font.body, fontWeight: 'bold' },
  note: { fontSize: font.note, color: accentText },
  item: {
    width: widthPercentageToDP(17),
    minHeight: TARGET,
    marginRight: STEP - widthPercentageToDP(17),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.lightGray, Colors.gray66),
  },
  disabled: { backgroundColor: createDynamicValue(Colors.lightGray, Colors.gray66) },
  selected: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  label: { fontSize: font.small },
  disabledLabel: { color: createDynamicValue(Colors.mist, Colors.textBlack) },
  selectedLabel: { fontWeight: 'bold', color: Colors.white },
  track: {
    height: 6,
    marginTop: 8,
    overflow: 'hidden',
    borderRadius: 3,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.gray20),
  },
  empty: { backgroundColor: 'transparent' },
  thumb: {
    height: 6,
    borderRadius: 3,
    backgroundColor: createDynamicValue(Colors.gray66, Colors.gray44),
  },
});
