import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { GlobalStyles, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistDetail } from '@/types/therapist';
import { quietText } from '@/ui/look';
import { ImageView, Text } from '@/ui/UiKit';

import { Portrait } from '../Portrait';

/** Who it is: photo, awards, name and shop. */
export function CardHeader({ detail }: { detail: TherapistDetail | undefined }) {
  const styles = useStyles(sheet);
  const badges = (detail?.awards ?? []).slice(0, Number(detail?.active_awards_count) || 0);
  const { total_years = 0, total_months = 0 } = detail?.time_of_contract ?? {};
  return (
    <View style={styles.header}>
      <View style={styles.person}>
        <View style={styles.rim}>
          {detail ? (
            <Portrait
              image={detail.therapist_image}
              gender={detail.gender}
              size={PHOTO}
              unknown="empty"
            />
          ) : (
            <View style={styles.noPhoto} />
          )}
        </View>
        <View style={styles.badges}>
          {badges.map(({ badge_image_url }, place) => (
            <ImageView
              key={place}
              source={{ uri: badge_image_url }}
              resizeMode="contain"
              style={styles.badge}
            />
          ))}
        </View>
      </View>
      <View style={styles.stars}>
        {Array.from({ length: Math.floor(Number(detail?.star_rating) || 0) }, (_, place) => (
          <Image
            key={place}
            source={Images.IC_STAR_THERAPIST}
            resizeMode="contain"
            style={styles.star}
          />
        ))}
      </View>
      <Text accessibilityRole="header" numberOfLines={2} style={styles.name}>
        {detail?.therapist_name}
      </Text>
      <Text style={styles.line}>
        {detail &&
          [
            detail.shop_name ?? '',
            `${t('TherapistCard.fee', {
              value: formatNumberToMoney(detail.nomination_fee, ',', '0'),
            })} / ${t('TherapistCard.career', { years: total_years, months: total_months })}`,
          ].join('\n')}
      </Text>
    </View>
  );
}

const PHOTO = scale(88);
const RIM = 4;

const sheet = createDynamicStyle({
  header: { marginTop: -PHOTO / 2, paddingHorizontal: 16, paddingBottom: 10 },
  person: { flexDirection: 'row', alignItems: 'flex-end' },
  rim: {
    borderWidth: RIM,
    borderColor: Colors.white,
    borderRadius: PHOTO / 2 + RIM,
    backgroundColor: Colors.white,
    ...GlobalStyles.shadowAround,
  },
  noPhoto: {
    width: PHOTO,
    height: PHOTO,
    borderRadius: PHOTO / 2,
    backgroundColor: Colors.whisper,
  },
  badges: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginLeft: 12 },
  badge: { width: scale(32), height: scale((32 * 133) / 96) },
  stars: {
    width: PHOTO + 2 * RIM,
    minHeight: scale(14),
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 2,
    marginTop: 5,
  },
  star: { width: scale(14), height: scale(14) },
  name: { marginTop: 6, fontSize: textSize(20), lineHeight: textSize(27), fontWeight: 'bold' },
  line: { marginTop: 2, fontSize: textSize(13), lineHeight: textSize(20), color: quietText },
});
