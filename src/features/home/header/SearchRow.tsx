import { Animated } from 'react-native';
import { useAppSelector } from '@/data/store/hooks';
import { heightPercentageToDP } from '@/resources/metrics';
import { useIsNewHome } from '../top/useIsNewHome';

interface Props {
  shown: boolean;
  showOption: Animated.Value;
  onClickSearchLocation: () => void;
}

/** The home's search conditions, which belong to the first generation of screens. */
export function SearchRow({ shown, showOption }: Props) {
  const flags = useAppSelector(({ stack }) => stack.flagHighLoad);
  const isNewHome = useIsNewHome();
  if (!flags || !shown || isNewHome) return null;
  const height = heightPercentageToDP(9);
  return (
    <Animated.View
      style={{
        height: showOption.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }),
      }}
    />
  );
}
