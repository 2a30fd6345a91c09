import { useEffect, useState } from 'react';
import { Animated, PanResponder, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import { clearDataFilterSearch } from '@/data/util/searchFilter';
import { Colors } from '@/resources/colors';
import { isIOS, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { FilterChoices } from '@/types/state';
import { page } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { nativeDriver } from '@/ui/motion';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

import { DistanceComponent } from '../filter/DistanceComponent';
import { applyLabel } from '../filter/filter.rules';
import { countFilters } from './map.rules';

interface Props {
  modalFilter: boolean;
  setModalFilter: (visible: boolean) => void;
  onApply: (choices: FilterChoices) => void;
}

const WIDTH = widthPercentageToDP(75);
const SLIDE = 220;
const SWIPE = 60;

/** The map's filter, from the right edge. */
export function ModalFilter({ modalFilter, setModalFilter, onApply }: Props) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const [isDrawn, setDrawn] = useState(false);
  const [progress] = useState(() => new Animated.Value(0));
  if (modalFilter && !isDrawn) setDrawn(true);

  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: modalFilter ? 1 : 0,
      duration: SLIDE,
      useNativeDriver: nativeDriver,
    });
    slide.start(({ finished }) => finished && !modalFilter && setDrawn(false));
    return () => slide.stop();
  }, [modalFilter, progress]);

  const close = () => setModalFilter(false);
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) => dx > 10 && dx > 2 * Math.abs(dy),
    onPanResponderRelease: (_, { dx }) => {
      if (dx > SWIPE) close();
    },
  });
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [WIDTH, 0] });

  return (
    <Modal visible={isDrawn} onRequestClose={close}>
      <View style={styles.window}>
        <Animated.View style={[styles.dim, { opacity: progress }]} />
        <Pressable
          accessible={false}
          focusable={false}
          onPress={isIOS() ? close : undefined}
          style={styles.free}
        />
        <Animated.View
          {...panHandlers}
          style={[
            styles.panel,
            { paddingTop: top + 28, paddingBottom: bottom + 24, transform: [{ translateX }] },
          ]}
        >
          <Choices onClose={close} onApply={onApply} />
        </Animated.View>
      </View>
    </Modal>
  );
}

interface ChoicesProps {
  onClose: () => void;
  onApply: (choices: FilterChoices) => void;
}

/** Drawn anew at each opening, so it always starts from the filter that is in force. */
function Choices({ onClose, onApply }: ChoicesProps) {
  const styles = useStyles(sheet);
  const stored = useAppSelector(selectFilterSearch);
  const [choices, setChoices] = useState(stored);

  const clear = () =>
    setChoices({
      ...choices,
      dataAreaReduce: clearDataFilterSearch(choices.dataAreaReduce),
      dataNarrowingReduce: clearDataFilterSearch(choices.dataNarrowingReduce),
      selectedDistanceReduce: 0,
    });
  const apply = () => {
    onApply(choices);
    onClose();
  };

  return (
    <>
      <View style={styles.header}>
        <Touchable onPress={onClose} style={styles.action}>
          <Text style={styles.actionText}>{t('ConfirmBooking.btnCancel')}</Text>
        </Touchable>
        <Touchable onPress={clear} style={styles.action}>
          <Text style={styles.actionText}>{t('SearchScreen.clear_all')}</Text>
        </Touchable>
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <DistanceComponent
          tabIndex={choices.selectedDistanceReduce}
          setTabIndex={(index) => setChoices({ ...choices, selectedDistanceReduce: index })}
        />
      </ScrollView>
      <MainButton label={applyLabel(countFilters(choices))} onPress={apply} style={styles.apply} />
    </>
  );
}

const sheet = createDynamicStyle({
  window: { flex: 1, flexDirection: 'row' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.5)', pointerEvents: 'none' },
  free: { flex: 1 },
  panel: {
    width: WIDTH,
    backgroundColor: page,
  },
  header: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 4 },
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  actionText: { fontSize: textSize(15), color: Colors.crimson },
  content: { padding: 16 },
  apply: { marginHorizontal: 16 },
});
