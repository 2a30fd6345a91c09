import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { feeOf, hasCard } from '@/data/util/nomination';
import { nextStatus } from '@/features/therapist/favourite';
import { Portrait } from '@/features/therapist/Portrait';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { NominationChoice } from '@/types/therapist';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

const EVENTS = AnalyticsName.qzn3243;

interface Props {
  entry: NominationChoice;
  isChosen: boolean;
  isFree: boolean;
  onPress: () => void;
  onCard: () => void;
  onFavourite: () => unknown;
}

/** An entry of the list: nobody, any man, any woman, or a therapist. */
export function GroupEntry(props: Props) {
  const styles = useStyles(sheet);
  const { entry, isChosen, isFree, onPress } = props;
  const { therapist_type: type, therapist_name: name = '' } = entry;
  if (type === 'PERSONAL') return <Therapist {...props} />;

  const isNobody = type === 'NONE';
  const isMan = type === 'MALE';
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      accessibilityLabel={name}
      disable={!isFree}
      onPress={onPress}
      eventName={
        isNobody
          ? EVENTS.r_nomination_no
          : isMan
            ? EVENTS.r_nomination_man
            : EVENTS.r_nomination_woman
      }
      style={[styles.box, styles.kind, isChosen && styles.chosen]}
    >
      {isNobody ? (
        <Text style={styles.name}>{name}</Text>
      ) : (
        <Text style={styles.name}>
          {t(isMan ? 'ChoosePerson.male_nomination_fee' : 'ChoosePerson.female_nomination_fee')}
          <Text style={styles.bold}>
            {t('ReservationsPayment.currencyUnit', { value: feeOf(entry) })}
          </Text>
        </Text>
      )}
    </Touchable>
  );
}

function Therapist({ entry, isChosen, isFree, onPress, onCard, onFavourite }: Props) {
  const styles = useStyles(sheet);
  const isSignedIn = useAppSelector(({ auth }) => !!getCustomerID(auth));
  const isLast = useAppSelector(({ stack }) =>
    (stack.dataTPHistory ?? []).some(
      (one) =>
        !!entry.therapist_id &&
        sameId(one.therapist_id, entry.therapist_id) &&
        sameId(one.last_order, 1),
    ),
  );
  const showsCount = useAppSelector((state) =>
    isTrue(selectHighload(state).flag_show_number_tp_favorite ?? true),
  );
  const { therapist_id, therapist_name: name = '' } = entry;
  const isFavourite = nextStatus(entry.is_favorite) === 0;
  const photo = (
    <Portrait
      image={entry.therapist_image}
      gender={entry.therapist_gender}
      size={52}
      hasCard={hasCard(entry)}
    />
  );

  return (
    <View style={[styles.box, styles.row, isChosen && styles.chosen, !isFree && styles.taken]}>
      {hasCard(entry) ? (
        <Touchable
          accessibilityLabel={t('Therapist.openCard', { name })}
          onPress={onCard}
          eventName={AnalyticsName.Favorite.nomTPCard}
          eventParam={{ therapist_id }}
        >
          {photo}
        </Touchable>
      ) : (
        photo
      )}
      <Touchable
        accessibilityRole="radio"
        accessibilityState={{ checked: isChosen }}
        accessibilityLabel={name}
        disable={!isFree}
        onPress={onPress}
        eventName={EVENTS.r_nomination_personal}
        eventParam={{ therapist_id }}
        style={styles.press}
      >
        <View style={styles.titles}>
          <Text numberOfLines={1} style={[styles.name, styles.bold]}>
            {name}
          </Text>
          <Text style={styles.fee}>{t('GroupNomination.fee', { value: feeOf(entry) })}</Text>
        </View>
        {showsCount && (
          <Text numberOfLines={1} style={styles.count}>
            {t('Therapist.favouriteCount', { value: entry.number_of_favorite ?? 0 })}
          </Text>
        )}
      </Touchable>
      {isSignedIn && (
        <Touchable
          accessibilityLabel={`${t('Therapist.favourite')} ${name}`}
          accessibilityState={{ checked: isFavourite }}
          disable={!isFree}
          onPress={onFavourite}
          style={styles.heart}
        >
          <Image
            source={isFavourite ? Images.ICON_HEART : Images.ICON_HEART_OUTLINE}
            resizeMode="contain"
            style={styles.heartIcon}
          />
        </Touchable>
      )}
      {isLast && (
        <Image
          source={Images.IC_TP_HISTORY}
          resizeMode="contain"
          accessibilityLabel={t('Therapist.lastVisit')}
          style={styles.badge}
        />
      )}
    </View>
  );
}

const faint = createDynamicValue(Colors.gray44, Colors.nobelGrey);

const sheet = createDynamicStyle({
  box: {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
    backgroundColor: createDynamicValue(Colors.white, Colors.bgGreyWhiteDarkMode),
  },
  chosen: {
    borderColor: Colors.persimmon,
    backgroundColor: createDynamicValue(Colors.seaShell, '#4A2413'),
  },
  kind: { minHeight: 48, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  row: { minHeight: 76, flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
  taken: { opacity: 0.5 },
  press: {
    flex: 1,
    alignSelf: 'stretch',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
  },
  titles: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 15 },
  bold: { fontSize: 15, fontWeight: 'bold' },
  count: { fontSize: 12, color: faint },
  fee: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
    fontSize: 12,
  },
  heart: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: 4 },
  heartIcon: { width: 22, height: 22 },
  badge: { position: 'absolute', top: -6, left: -4, width: 28, height: 28 },
});
