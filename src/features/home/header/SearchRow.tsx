import { Suspense } from 'react';
import { Animated } from 'react-native';

import { useAppSelector } from '@/data/store/hooks';
import { selectShowsNewer } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';

import { SearchConditions } from '../lazyParts';
import { searchRowHeight } from './heights';

interface Props {
  shown: boolean;
  showOption: Animated.Value;
  onClickSearchLocation: () => void;
}

/** The home's search conditions, which belong to the first generation of screens. */
export function SearchRow({ shown, showOption, onClickSearchLocation }: Props) {
  const flags = useAppSelector(({ stack }) => stack.flagHighLoad);
  const isNewHome = useAppSelector(selectShowsNewer);
  if (!flags || !shown || isNewHome) return null;

  const hasChips = isTrue(flags.type_customer_content_variations);
  const height = searchRowHeight(hasChips);
  const closing = (from: number) =>
    showOption.interpolate({ inputRange: [0, 1], outputRange: [from, 0] });
  return (
    <Animated.View style={{ overflow: 'hidden', opacity: closing(1), height: closing(height) }}>
      <Suspense>
        <SearchConditions hasChips={hasChips} onClickSearchLocation={onClickSearchLocation} />
      </Suspense>
    </Animated.View>
  );
}
