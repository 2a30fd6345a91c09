import { useTheme } from '@/data/store/hooks';
import { widthPercentageToDP } from '@/resources/metrics';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardSubTitle } from '@/ui/popup/parts';

const benefits = [
  '土日・祝日価格適用店舗での常時平日価格で施術可能に',
  'その他お得なクーポンプレゼント予定',
];

/** What royal members get. */
export function PopupNote() {
  const colors = popupColors(useTheme());
  return (
    <NoticeCard width={widthPercentageToDP(81)} title="ロイヤル会員の特典内容">
      {benefits.map((benefit) => (
        <CardSubTitle key={benefit} colors={colors}>{`・ ${benefit}`}</CardSubTitle>
      ))}
    </NoticeCard>
  );
}
