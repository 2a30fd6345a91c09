import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { EmptyState } from '@/ui/UiKit';

interface Props {
  title?: string;
  message?: string;
  btnText?: string;
  /** Without it there is no button. */
  onRefresh?: () => unknown;
}

/** In place of shops where a search has found none. */
export const ShopEmptyComponent = ({
  title = t('SearchLocation.title_eror'),
  message,
  btnText = t('TopScreen.refresh'),
  onRefresh,
}: Props) => (
  <EmptyState
    image={Images.SEARCH_NO_DATA}
    title={title}
    description={message}
    button={onRefresh && btnText}
    onPress={onRefresh}
  />
);
