import { useState, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, GlobalStyles, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue, selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistAward, TherapistDetail } from '@/types/therapist';
import { MainButton } from '@/ui/Button';
import { CoachComponent } from '@/ui/CoachComponent';
import { Icon } from '@/ui/Icon';
import { ImageView } from '@/ui/ImageView';
import { LoadingComponent } from '@/ui/Loading';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';

import { nextStatus } from '../favourite';
import { Portrait } from '../Portrait';
import { isLongComment, menusOf, treatmentBand } from './card.rules';
import { ScheduleStrip } from './ScheduleStrip';
import { useTherapistCard, type TherapistCardProps } from './useTherapistCard';

const { ModalInfoTherapist: events } = AnalyticsName;

/** One therapist at one shop: who it is, when they work there, and the ways to book them. */
export function InfoTherapistComponent(props: TherapistCardProps) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  const card = useTherapistCard(props);
  const isSignedIn = useAppSelector(({ auth }) => isTrue(getAccessToken(auth)));
  const [isGuideOpen, setGuideOpen] = useState(false);
  const { detail, guide } = card;
  const isScreen = !!props.leaveScreen;
  const isFavourite = nextStatus(detail?.is_favorite) === 0;
  const eventParam = { therapist_id: props.therapistId };

  return (
    <View style={isScreen ? styles.screen : styles.panel}>
      <View style={[styles.band, isScreen && styles.tallBand]}>
        {!isScreen && (
          <Touchable accessibilityLabel={t('Kit.close')} onPress={card.close} style={styles.close}>
            <Icon
              name="close"
              size={22}
              color={selectValueWithTheme(theme, Colors.davyGrey, Colors.white)}
            />
          </Touchable>
        )}
      </View>
      <Header detail={detail} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <Comment text={detail?.card_comment} />
        <Section title={t('TherapistCard.schedule')} icon={Images.IC_SHOP_221}>
          <ScheduleStrip days={card.schedule} isScreen={isScreen} onPressDay={card.openDay} />
        </Section>
        <View style={styles.actions}>
          <MainButton
            label={t('TherapistCard.calendar')}
            onPress={card.openCalendar}
            eventName={events.tap_tp_card_calendar}
            eventParam={eventParam}
            style={styles.book}
          />
          {isSignedIn && (
            <Touchable
              accessibilityLabel={t('Therapist.favourite')}
              accessibilityState={{ selected: isFavourite }}
              onPress={card.toggleFavourite}
              eventName={
                isFavourite ? events.tap_tp_card_favorite_off : events.tap_tp_card_favorite_on
              }
              eventParam={eventParam}
              style={[styles.favourite, isFavourite && styles.isFavourite]}
            >
              <Image
                source={isFavourite ? Images.IC_FAVORITE_PLUS : Images.IC_FAVORITE_PLUS_OUTLINE}
                resizeMode="contain"
                style={styles.favouriteIcon}
              />
            </Touchable>
          )}
        </View>
        <Section title={t('TherapistCard.record')} icon={Images.IC_STAT_THERAPIST}>
          <Achievements detail={detail} />
        </Section>
        {!!detail?.awards?.length && (
          <Section title={t('TherapistCard.awards')} icon={Images.IC_TROPHY}>
            {detail.awards.map((award, place) => (
              <Award key={place} award={award} />
            ))}
          </Section>
        )}
        <Section title={t('TherapistCard.menus')} icon={Images.IC_LIKE_THERAPIST}>
          <View style={styles.tags}>
            {menusOf(detail).map(({ name, isOffered }) => (
              <Text key={name} style={[styles.tag, isOffered && styles.offered]}>
                {name}
              </Text>
            ))}
          </View>
        </Section>
        <Touchable accessibilityRole="link" onPress={() => setGuideOpen(true)} style={styles.guide}>
          <Image source={Images.IC_QUESTION} resizeMode="contain" style={styles.icon} />
          <Text style={styles.guideText}>{t('TherapistCard.about')}</Text>
        </Touchable>
      </ScrollView>
      {card.isLoading && <LoadingComponent />}
      {isGuideOpen && !!guide && (
        <CoachComponent data={guide.arr_images ?? []} onClose={() => setGuideOpen(false)} />
      )}
    </View>
  );
}

function Header({ detail }: { detail: TherapistDetail | undefined }) {
  const styles = useStyles(sheet);
  const badges = (detail?.awards ?? []).slice(0, Number(detail?.active_awards_count) || 0);
  const { total_years = 0, total_months = 0 } = detail?.time_of_contract ?? {};
  const fee = formatNumberToMoney(detail?.nomination_fee, ',', '0');
  return (
    <View style={styles.header}>
      <View style={styles.person}>
        <View style={styles.rim}>
          {detail ? (
            <Portrait image={detail.therapist_image} gender={detail.gender} size={scale(88)} />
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
        {[
          detail?.shop_name ?? '',
          `${t('TherapistCard.fee', { value: fee })} / ${t('TherapistCard.career', {
            years: total_years,
            months: total_months,
          })}`,
        ].join('\n')}
      </Text>
    </View>
  );
}

function Comment({ text }: { text: string | undefined }) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  if (!text) return null;
  return (
    <View>
      <Text numberOfLines={isOpen ? undefined : 3} style={styles.comment}>
        {text}
      </Text>
      {isLongComment(text) && (
        <Touchable
          onPress={() => setOpen(!isOpen)}
          hitSlop={{ top: 6, bottom: 6 }}
          style={styles.more}
        >
          <Text style={styles.moreText}>
            {t(isOpen ? 'TherapistCard.showLess' : 'TherapistCard.showAll')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

interface SectionProps {
  title: string;
  icon: ImageSourcePropType;
  children: ReactNode;
}

function Section({ title, icon, children }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Image
          source={icon}
          resizeMode="contain"
          tintColor={Colors.persimmon}
          style={styles.icon}
        />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      {children}
    </View>
  );
}

function Achievements({ detail }: { detail: TherapistDetail | undefined }) {
  const styles = useStyles(sheet);
  const rank = detail?.ranking_by_pref;
  return (
    <View style={styles.box}>
      <View style={styles.fact}>
        <Text style={styles.label}>{t('TherapistCard.treatments')}</Text>
        <Text style={styles.value}>{treatmentBand(detail?.total_treatments)}</Text>
      </View>
      <Text style={styles.note}>{t('TherapistCard.treatmentsNote')}</Text>
      {!!rank && (
        <View style={styles.fact}>
          <Text style={styles.label}>{t('TherapistCard.ranking')}</Text>
          <Text style={styles.value}>
            {t('TherapistCard.rank', { pref: rank.pref_name, index: rank.ranking_index })}
          </Text>
        </View>
      )}
    </View>
  );
}

function Award({ award }: { award: TherapistAward }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.award}>
      <Text style={styles.awardName}>{award.ranking_name}</Text>
      <Text style={styles.awardText}>
        {t('TherapistCard.award', {
          year: award.awarded_year,
          description: award.badge_description,
          rank: award.rank_position,
        })}
      </Text>
    </View>
  );
}

const ground = createDynamicValue(Colors.white, Colors.blackRussian);
const soft = createDynamicValue(Colors.gray44, Colors.txtSilver);
const notOffered = createDynamicValue('#C0C0C0', Colors.graniteGray);
const PHOTO = scale(88);
const RIM = 4;
const BAND = scale(60);

const sheet = createDynamicStyle({
  panel: {
    width: widthPercentageToDP(86),
    maxHeight: '88%',
    overflow: 'hidden',
    borderWidth: createDynamicValue(0, StyleSheet.hairlineWidth),
    borderColor: Colors.gray80,
    borderRadius: 16,
    backgroundColor: ground,
  },
  screen: { flex: 1, backgroundColor: ground },
  band: {
    height: BAND,
    alignItems: 'flex-end',
    backgroundColor: createDynamicValue(Colors.greyWhite, Colors.slateGray),
  },
  tallBand: { height: scale(76) },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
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
  line: { marginTop: 2, fontSize: textSize(13), lineHeight: textSize(20), color: soft },
  scroll: { flexShrink: 1 },
  content: { gap: scale(18), paddingHorizontal: 16, paddingTop: 6, paddingBottom: 20 },
  comment: { fontSize: textSize(14), lineHeight: textSize(22) },
  more: { alignSelf: 'flex-end', paddingVertical: 6 },
  moreText: { fontSize: textSize(12), color: Colors.persimmon },
  section: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 18, height: 18 },
  title: { fontSize: textSize(15), fontWeight: 'bold' },
  actions: { flexDirection: 'row', gap: 10 },
  book: { flex: 1, width: 'auto' },
  favourite: {
    width: 56,
    height: Dimens.buttonHeight,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#ABABAB',
    borderRadius: Dimens.buttonHeight / 2,
  },
  isFavourite: { borderColor: Colors.persimmon },
  favouriteIcon: { width: 24, height: 24 },
  box: {
    gap: 6,
    padding: 12,
    borderRadius: 8,
    backgroundColor: createDynamicValue(Colors.whiteSmoke3, Colors.charcoalGray),
  },
  fact: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'baseline',
    gap: 4,
  },
  label: { fontSize: textSize(13) },
  value: { fontSize: textSize(16), fontWeight: 'bold' },
  note: { fontSize: textSize(11), lineHeight: textSize(16), color: soft },
  award: { gap: 2 },
  awardName: { fontSize: textSize(13), fontWeight: 'bold' },
  awardText: { fontSize: textSize(13), lineHeight: textSize(19), color: soft },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: notOffered,
    borderRadius: 14,
    fontSize: textSize(12),
    color: notOffered,
  },
  offered: { borderColor: Colors.persimmon, color: Colors.persimmon },
  guide: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  guideText: {
    fontSize: textSize(13),
    textDecorationLine: 'underline',
    color: createDynamicValue('#346CCB', '#7FA8F0'),
  },
});
