import { ScrollView, StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { useClock } from '@/data/util/useClock';
import { openTextLink } from '@/features/links/linkRouter';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Dimens, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { BingoDetail } from '@/types/content';
import { HtmlText } from '@/ui/HtmlText';
import { fieldText, font, page } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { ImageView, EmptyState, LoadState, NavBar, Text } from '@/ui/UiKit';

import { hasFinished } from './bingo.rules';
import { BingoRewards } from './BingoRewards';
import { BingoStartPanel } from './BingoStartPanel';
import { MissionBingo } from './MissionBingo';
import { useBingo } from './useBingo';

const EVENTS = AnalyticsName.BingoScreen;

/** The campaign's card of missions, which the customer enters once and then fills. */
export function BingoScreen() {
  const styles = useStyles(sheet);
  const game = useBingo();
  const { bingo, status } = game;

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('Bingo.title')}
        eventName={bingo ? EVENTS.bingo_back : EVENTS.bingo_nopage_back}
      />
      <LoadState status={status} onRetry={game.reload}>
        {bingo ? <Game {...game} bingo={bingo} /> : <EmptyState title={t('Bingo.none')} />}
      </LoadState>
    </View>
  );
}

type Props = ReturnType<typeof useBingo> & { bingo: BingoDetail };

function Game({ bingo, isRefreshing, refresh, selectedBingo, select, isSending, enter }: Props) {
  const styles = useStyles(sheet);
  // It may end while somebody looks at it.
  useClock();
  const isEntered = isTrue(bingo.is_approved);
  return (
    <ScrollView
      refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      contentContainerStyle={styles.content}
    >
      <Banner uriImage={bingo.title_image} bingoFinished={hasFinished(bingo)} />
      {isEntered ? (
        <>
          <MissionBingo bingo={bingo} selectedBingo={selectedBingo} onSelectBingo={select} />
          <BingoRewards mission_conditions={bingo.mission_conditions} />
        </>
      ) : (
        <BingoStartPanel bingo={bingo} isSending={isSending} onEnter={enter} />
      )}
      <AttentionNotes description={isEntered ? bingo.description : bingo.entry_description} />
    </ScrollView>
  );
}

function Banner({ uriImage, bingoFinished }: { uriImage?: string; bingoFinished: boolean }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.top}>
      <ImageView source={{ uri: uriImage }} style={styles.banner} />
      {bingoFinished && (
        <View style={styles.veil}>
          <Text style={styles.finished}>{t('Bingo.finished')}</Text>
        </View>
      )}
    </View>
  );
}

function AttentionNotes({ description }: { description?: string }) {
  const styles = useStyles(sheet);
  if (!description) return null;
  return (
    <View style={styles.notes}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('Bingo.notes')}
      </Text>
      <HtmlText html={description} textStyle={styles.note} onPressLink={openTextLink} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { gap: 20, paddingBottom: 32 },
  // What follows is a picture too.
  top: { marginBottom: -20 },
  banner: { width: Dimens.screenWidth, height: Dimens.screenWidth / 3 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.65)',
  },
  finished: { fontSize: textSize(32), fontWeight: 'bold', color: Colors.white },
  notes: { gap: 8, paddingHorizontal: 16 },
  heading: { fontSize: font.heading, fontWeight: 'bold' },
  note: { fontSize: font.small, color: fieldText },
});
