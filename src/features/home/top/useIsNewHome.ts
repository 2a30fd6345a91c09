import { useAppSelector } from '@/data/store/hooks';
import { Constant } from '@/resources/constants';

const { LoadingType } = Constant;

/**
 * Which generation of the home is drawn. Until the server has said so it is the newer one, as it is
 * when the server can't be asked: the first picture then is the one that stays.
 */
export const useIsNewHome = (): boolean =>
  useAppSelector(({ stack }) => {
    const status = stack.featureFlags?.status;
    return status === 1 || (status === undefined && stack.dataHome.loading !== LoadingType.Done);
  });
