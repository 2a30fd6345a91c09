import { isWithoutPosition } from '@/data/shops/position';
import { useAppSelector } from '@/data/store/hooks';
import { LoadingType } from '@/resources/constants/app';
import type { ShopListItem } from '@/types/shop';

const none: readonly ShopListItem[] = [];

/** The shops around the customer, as the home has loaded them. */
export const useNearbyShops = () =>
  useAppSelector(({ stack }) => stack.dataHome.available_shops?.shops ?? none);

export const useHomeLoading = () =>
  useAppSelector(({ stack }) => stack.dataHome.loading === LoadingType.Loading);

/** Whether the home has loaded without knowing where the customer is. */
export const useLocationError = () =>
  useAppSelector(
    (state) => isWithoutPosition(state) && state.stack.dataHome.loading !== LoadingType.Loading,
  );
