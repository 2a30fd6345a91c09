import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { hasCard } from '@/data/util/nomination';
import { Portrait } from '@/features/therapist/Portrait';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { IconButton } from '@/ui/IconButton';
import { radius, TARGET } from '@/ui/look';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

interface Props {
  therapist: NominationChoice;
  onPressTherapistName: (therapist: NominationChoice) => void;
  onToggleFavorite: (therapist: NominationChoice) => unknown;
  onPressReserve: (therapist: NominationChoice) => void;
}

export function TherapistItem({
  therapist,
  onPressTherapistName,
  onToggleFavorite,
  onPressReserve,
}: Props) {
  const styles = useStyles(sheet);
  const isSignedIn = useAppSelector(({ auth }) => isTrue(getCustomerID(auth)));
  const { therapist_name = '', therapist_image, therapist_gender } = therapist;
  const isFavourite = isTrue(therapist.is_favorite);
  const name = (
    <Text numberOfLines={1} style={[styles.name, hasCard(therapist) && styles.link]}>
      {therapist_name}
    </Text>
  );

  return (
    <View style={styles.row}>
      <Portrait image={therapist_image} gender={therapist_gender} size={scale(37)} />
      {hasCard(therapist) ? (
        <Touchable
          accessibilityHint={t('Therapist.openCard', { name: therapist_name })}
          onPress={() => onPressTherapistName(therapist)}
          style={styles.person}
        >
          {name}
        </Touchable>
      ) : (
        <View style={styles.person}>{name}</View>
      )}
      {isSignedIn && (
        <IconButton
          accessibilityLabel={`${t('Therapist.favourite')} ${therapist_name}`}
          accessibilityState={{ selected: isFavourite }}
          onPress={() => onToggleFavorite(therapist)}
          style={styles.heart}
        >
          <Image
            source={isFavourite ? Images.ICON_HEART_RANKING : Images.ICON_HEART_LINE_RANKING}
            resizeMode="contain"
            tintColor={Colors.persimmon}
            style={styles.heartIcon}
          />
        </IconButton>
      )}
      <Touchable
        accessibilityLabel={`${therapist_name} ${t('Therapist.reserve')}`}
        onPress={() => onPressReserve(therapist)}
        style={styles.reserve}
      >
        <View style={styles.button}>
          <Text style={styles.buttonText}>{t('Therapist.reserve')}</Text>
        </View>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.whisper, Colors.charcoalGray),
  },
  person: { flex: 1, minHeight: 44, justifyContent: 'center' },
  name: { fontSize: textSize(15) },
  link: {
    textDecorationLine: 'underline',
    color: createDynamicValue('#346CCB', '#7FA8F0'),
  },
  heart: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  heartIcon: { width: 22, height: 22 },
  reserve: { minHeight: TARGET, justifyContent: 'center' },
  button: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
});
