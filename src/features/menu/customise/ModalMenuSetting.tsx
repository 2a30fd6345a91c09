import { Image, ScrollView, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Images } from '@/resources/images';
import { heightPercentageToDP, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { font, hairline, quietText, radius, surface, TARGET } from '@/ui/look';
import { PriceText } from '@/ui/PriceText';
import { MainButton, Icon, IconButton, LoadState, Retry, Text } from '@/ui/UiKit';

import { canTakeLess, canTakeMore, hasCourses, isTreatment, type SplitRow } from './split.rules';
import { useSplit, type SplitProps } from './useSplit';

function wrongWith(rows: readonly SplitRow[]): string | undefined {
  if (!isTreatment(rows)) return t('MenuChoice.splitInvalid');
  return hasCourses(rows) ? undefined : t('MenuChoice.splitMissing');
}

/** Distributes the minutes of a course over parts of the body. */
export function ModalMenuSetting(props: SplitProps) {
  const styles = useStyles(sheet);
  const split = useSplit(props);
  const { rows, price, status } = split;
  const wrong = wrongWith(rows);
  const offered = rows.filter(({ part }) => part);

  return (
    <View style={styles.card}>
      <IconButton accessibilityLabel={t('Kit.close')} onPress={props.onClose} style={styles.close}>
        <Icon name="close" size={22} color={styles.note.color} />
      </IconButton>
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={Images.ICON_NOTICE} resizeMode="contain" style={styles.icon} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('MenuDetail.button_customize')}
        </Text>
        <Text style={styles.hint}>{t('MenuChoice.splitHint')}</Text>
        <LoadState status={status} onRetry={split.reload}>
          <View style={[styles.row, styles.line]}>
            <Text style={styles.strong}>{t('DayCalendar.minutes')}</Text>
            <Text style={styles.strong}>{props.order.treatment_minutes}分</Text>
          </View>
          {offered.map((row) => (
            <Row
              key={String(row.category_id)}
              row={row}
              canTakeLess={canTakeLess(row)}
              canTakeMore={canTakeMore(rows, row)}
              onStep={(direction) => split.step(row, direction)}
            />
          ))}
          <View style={[styles.row, styles.total]}>
            <Text style={styles.strong}>{t('MenuChoice.total')}</Text>
            {price.status === 'error' ? (
              <Retry onPress={price.reload} />
            ) : (
              <PriceText price={split.total} unit="円" />
            )}
          </View>
          <FieldMessage>{wrong}</FieldMessage>
          <MainButton
            label={t('MenuChoice.set')}
            disable={!!wrong || price.status === 'loading'}
            onPress={split.confirm}
            style={styles.button}
          />
        </LoadState>
      </ScrollView>
    </View>
  );
}

interface RowProps {
  row: SplitRow;
  canTakeLess: boolean;
  canTakeMore: boolean;
  onStep: (direction: 1 | -1) => void;
}

function Row({ row, onStep, ...can }: RowProps) {
  const styles = useStyles(sheet);
  const button = (label: string, icon: ImageSourcePropType, direction: 1 | -1, isOn: boolean) => (
    <IconButton
      accessibilityLabel={`${row.name} ${label}`}
      disable={!isOn}
      onPress={() => onStep(direction)}
      style={[styles.step, !isOn && styles.off]}
    >
      <Image source={icon} resizeMode="contain" style={styles.sign} />
    </IconButton>
  );
  return (
    <View>
      <View style={styles.row}>
        <Text style={styles.name}>{row.name}</Text>
        {button(t('MenuChoice.less'), Images.ICON_MINUS, -1, can.canTakeLess)}
        <Text style={styles.value}>{row.value}分</Text>
        {button(t('MenuChoice.more'), Images.ICON_PLUS, 1, can.canTakeMore)}
      </View>
      {row.part === 'body' && <Text style={styles.note}>{t('MenuChoice.bodyNote')}</Text>}
    </View>
  );
}

const sheet = createDynamicStyle({
  card: {
    width: '86%',
    maxHeight: heightPercentageToDP(86),
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 1,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { paddingHorizontal: 24, paddingVertical: 24 },
  icon: { alignSelf: 'center', width: 44, height: 44 },
  title: { marginTop: 12, textAlign: 'center', fontSize: font.heading, fontWeight: 'bold' },
  hint: { marginVertical: 12, textAlign: 'center', fontSize: font.small, lineHeight: textSize(20) },
  row: { minHeight: TARGET + 4, flexDirection: 'row', alignItems: 'center' },
  line: {
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  total: { justifyContent: 'space-between', borderTopWidth: 1, borderTopColor: hairline },
  strong: { fontSize: font.body, fontWeight: 'bold' },
  name: { flex: 1, fontSize: font.body },
  step: { width: TARGET, height: TARGET, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.3 },
  sign: { width: 28, height: 28 },
  value: { width: 48, textAlign: 'center', fontSize: font.body },
  note: { marginTop: -6, marginBottom: 6, fontSize: font.note, color: quietText },
  button: { marginTop: 12 },
});
