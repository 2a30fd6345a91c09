import { useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { setStateSplashScreen } from '@/data/store/actions/auth';
import { useAppDispatch } from '@/data/store/hooks';
import { Dimens } from '@/resources/metrics';

import { ScreenItem } from './ScreenItem';

/** Three slides for new customers; the last one opens the app, for good. */
export function IntroScreen() {
  const dispatch = useAppDispatch();
  const pager = useRef<ScrollView>(null);
  const showSlide = (index: number) =>
    pager.current?.scrollTo({ x: index * Dimens.screenWidth, animated: true });
  const finish = () => dispatch(setStateSplashScreen(false));

  return (
    <View style={{ flex: 1 }}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ height: '100%' }}
      >
        <ScreenItem guidance_one onPress={() => showSlide(1)} />
        <ScreenItem guidance_two onPress={() => showSlide(2)} />
        <ScreenItem guidance_three onPress={finish} />
      </ScrollView>
    </View>
  );
}
