import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';

import { useAppSelector, useStyles, useTheme } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { isFavourite as isLiked } from '@/data/util/favouriteTherapists';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue, selectValueWithTheme } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, radius } from '@/ui/look';
import {
  MainButton,
  CoachComponent,
  Icon,
  IconButton,
  LoadingComponent,
  Retry,
  Text,
  Touchable,
} from '@/ui/UiKit';

import { CardHeader } from './CardHeader';
import { Achievements, Award, Comment, Menus, Section } from './CardParts';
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
  const isFavourite = isLiked(detail?.is_favorite);
  const eventParam = { therapist_id: props.therapistId };

  return (
    <View style={isScreen ? styles.screen : styles.panel}>
      <View style={[styles.band, isScreen && styles.tallBand]} />
      <CardHeader detail={detail} />
      {/* After the header, whose row of photo and awards reaches up over the band. */}
      {!isScreen && (
        <IconButton accessibilityLabel={t('Kit.close')} onPress={card.close} style={styles.close}>
          <Icon
            name="close"
            size={22}
            color={selectValueWithTheme(theme, Colors.davyGrey, Colors.white)}
          />
        </IconButton>
      )}
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <Comment text={detail?.card_comment} />
        <Section title={t('TherapistCard.schedule')} icon={Images.IC_SHOP_221}>
          {detail && !card.schedule ? (
            <Retry onPress={card.reloadSchedule} />
          ) : (
            <ScheduleStrip days={card.schedule} isScreen={isScreen} onPressDay={card.openDay} />
          )}
        </Section>
        <View style={styles.actions}>
          {!!card.openCalendar && (
            <MainButton
              label={t('TherapistCard.calendar')}
              onPress={card.openCalendar}
              eventName={events.tap_tp_card_calendar}
              eventParam={eventParam}
              style={styles.book}
            />
          )}
          {isSignedIn && (
            <IconButton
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
            </IconButton>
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
          <Menus detail={detail} />
        </Section>
        <Touchable accessibilityRole="link" onPress={() => setGuideOpen(true)} style={styles.guide}>
          <Image source={Images.IC_QUESTION} resizeMode="contain" style={styles.icon} />
          <Text style={styles.guideText}>{t('TherapistCard.about')}</Text>
        </Touchable>
      </ScrollView>
      {card.isLoading && <LoadingComponent paddingHeader />}
      {isGuideOpen && !!guide && (
        <CoachComponent data={guide.arr_images ?? []} onClose={() => setGuideOpen(false)} />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  panel: {
    width: widthPercentageToDP(86),
    maxHeight: '88%',
    overflow: 'hidden',
    borderWidth: createDynamicValue(0, StyleSheet.hairlineWidth),
    borderColor: Colors.gray80,
    borderRadius: radius.card,
    backgroundColor: page,
  },
  screen: { flex: 1, backgroundColor: page },
  band: {
    height: scale(60),
    backgroundColor: createDynamicValue(Colors.greyWhite, Colors.slateGray),
  },
  tallBand: { height: scale(76) },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  scroll: { flexShrink: 1 },
  content: { gap: scale(18), paddingHorizontal: 16, paddingTop: 6, paddingBottom: 20 },
  icon: { width: 18, height: 18 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', gap: 10 },
  book: { flex: 1 },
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
  guide: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  guideText: {
    fontSize: textSize(13),
    textDecorationLine: 'underline',
    color: createDynamicValue('#346CCB', '#7FA8F0'),
  },
});
