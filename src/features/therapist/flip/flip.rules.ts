import { formatNumberToMoney } from '@/data/util/format';
import { t } from '@/resources/translator';
import type { TherapistCardData } from '@/types/therapist';

type Rewards = TherapistCardData['therapist_reward'];

/** The highest of the badges for hours of treatment. */
export function hoursBadge(rewards: Rewards): string | undefined {
  const level = Math.max(
    0,
    ...(rewards ?? []).map(({ type }) => Number(type)).filter((type) => type >= 1 && type <= 3),
  );
  return level ? t('CardFlip.hours', { value: `${level}0,000` }) : undefined;
}

export const awardsOf = (rewards: Rewards) =>
  (rewards ?? []).filter(({ type }) => Number(type) === 4);

/** Up to three ranks; the third is no place. */
export const featureTexts = ({ feature_therapist, card_public_info_flag }: TherapistCardData) =>
  Number(card_public_info_flag) === 2
    ? (feature_therapist ?? []).slice(0, 3).map((feature, place) => {
        const isOfPref = Number(feature.therapist_feature_id) === 2;
        const pref = isOfPref ? (feature.pref_name ?? '') : '';
        const unit = place < 2 ? '位' : '';
        return `${feature.feature_name ?? ''}${pref}${feature.ranking ?? ''}${unit}`;
      })
    : [];

export const cardFee = ({ fee, nomination_fee }: TherapistCardData) =>
  formatNumberToMoney(Number(fee) || Number(nomination_fee) || 0, ',', '0');

/** The score is for all to see from 2 on, the reviews behind it only with 3. */
export function scoreOf(data: TherapistCardData) {
  const { therapist_ranking: average, reviews, card_public_info_flag } = data;
  const flag = Number(card_public_info_flag);
  const isShown = Number(average) > 0 && Number(reviews) > 0 && (flag === 2 || flag === 3);
  return isShown ? { text: `${average}(${reviews}) `, hasReviews: flag === 3 } : undefined;
}
