import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Dimens, scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground, page } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import type { HistorySection } from './list.rules';

const titles = {
  title: t('HistoryBooking.reservation_history'),
  upcoming: t('HistoryBooking.future_reservation'),
  past: t('HistoryBooking.past_reservations'),
};

interface Props {
  section: Pick<HistorySection, 'name' | 'count'>;
  isNewer: boolean;
}

export function SectionHeader({ section: { name, count }, isNewer }: Props) {
  const [newerStyles, olderStyles] = [useStyles(newer), useStyles(older)];
  const styles = isNewer ? newerStyles : olderStyles;
  const isTitle = name === 'title';
  // The older list has no headings over nothing.
  if (!isTitle && !isNewer && count === 0) return <View style={styles.none} />;
  return (
    <View style={[styles.header, isTitle && styles.titleBar]}>
      <Text
        accessibilityRole="header"
        level={isTitle ? 1 : 2}
        style={isTitle ? styles.title : styles.heading}
      >
        {titles[name]}
        {count > 0 && <Text style={styles.count}>({count})</Text>}
      </Text>
    </View>
  );
}

const shared = {
  none: { height: 1 },
  count: { fontSize: textSize(16), fontWeight: 'bold' },
} as const;

const newer = createDynamicStyle({
  ...shared,
  header: { paddingHorizontal: '5%', paddingVertical: 12, backgroundColor: ground },
  titleBar: {
    minHeight: Dimens.navBarHeight,
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue('#E0E0E0', '#3A3F4D'),
    backgroundColor: page,
  },
  title: { textAlign: 'center', fontSize: textSize(16) },
  heading: { fontSize: textSize(16), fontWeight: 'bold' },
});

const older = createDynamicStyle({
  ...shared,
  header: { paddingHorizontal: 14, paddingVertical: scale(8), backgroundColor: page },
  titleBar: { paddingTop: scale(16) },
  title: { fontSize: textSize(26) },
  heading: { fontSize: textSize(20) },
});
