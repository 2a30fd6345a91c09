import { useTheme } from '@/data/store/hooks';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardSubTitle } from '@/ui/popup/parts';

const benefits = [t('MyPage.royalPrices'), t('MyPage.royalCoupons')];

/** What royal members get. */
export function PopupNote() {
  const colors = popupColors(useTheme());
  return (
    <NoticeCard width={widthPercentageToDP(81)} title={t('MyPage.royalBenefits')}>
      {benefits.map((benefit) => (
        <CardSubTitle key={benefit} colors={colors}>{`・ ${benefit}`}</CardSubTitle>
      ))}
    </NoticeCard>
  );
}
