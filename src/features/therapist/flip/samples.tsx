import { dismissPopup, showFullModal } from '@/data/util/popups';
import type { TherapistCardData } from '@/types/therapist';
import { Opener, Sample } from '@/ui/gallery/Sample';

import { Reviews } from '../reviews/Reviews';
import { CardFlip } from './CardFlip';

const ishida: TherapistCardData = {
  therapist_id: 4101,
  therapist_name: '石田',
  shop_name: '新宿西口店',
  gender: 2,
  fee: 300,
  booked: true,
  card_public_info_flag: 3,
  therapist_ranking: 4.3,
  reviews: 7,
  card_comment: '肩と首の張りをじっくりほぐします。力加減は遠慮なくお伝えください。',
  therapist_reward: [{ type: 1 }, { type: 3 }, { type: 4, image: 'images/badges/3.png' }],
};

const cards: Record<string, TherapistCardData> = {
  レビューを読めるカード: ishida,
  順位のあるカード: {
    ...ishida,
    booked: false,
    card_public_info_flag: 2,
    feature_therapist: [
      { feature_name: '全国指名 ', ranking: 12 },
      { therapist_feature_id: 2, feature_name: '指名 ', pref_name: '東京都', ranking: 3 },
      { feature_name: 'リピーター率 ', ranking: '80%' },
    ],
  },
  何も書かれていないカード: {},
};

/** The card that can be turned over, for the page of the UI kit: no screen shows it yet. */
export function TherapistSection() {
  return (
    <>
      <Sample name="CardFlip">
        {Object.entries(cards).map(([label, data]) => (
          <Opener
            key={label}
            label={label}
            onPress={() => showFullModal(<CardFlip data={data} />, () => undefined)}
          />
        ))}
      </Sample>
      <Sample name="Reviews">
        <Opener
          label="レビュー"
          onPress={() => showFullModal(<Reviews dataCard={ishida} showAllReviews={dismissPopup} />)}
        />
      </Sample>
    </>
  );
}
