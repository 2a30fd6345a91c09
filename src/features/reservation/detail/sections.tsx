import { createContext, useContext, type ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, card, fingerHigh, hairline, quietText, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

/** The four parts of the page below the reservation itself, in their order. */
const sections = [
  {
    key: 'section_1',
    image: Images.IC_SECTION_1,
    tab: t('completeBooking.reservation_confirm'),
    title: t('completeBooking.check_and_change_menu'),
  },
  {
    key: 'section_2',
    image: Images.IC_SECTION_2,
    tab: t('completeBooking.sharing_your_reservation'),
    title: t('completeBooking.share_your_reservation'),
  },
  {
    key: 'section_3',
    image: Images.IC_SECTION_3,
    tab: t('completeBooking.contact_store'),
    title: t('completeBooking.information_store'),
  },
  {
    key: 'section_4',
    image: Images.IC_SECTION_4,
    tab: t('completeBooking.precautions'),
    title: t('completeBooking.precautions_from_store'),
  },
] as const;

export type SectionKey = (typeof sections)[number]['key'];

interface PageScroll {
  scrollToTop: () => void;
  scrollToSection: (key: SectionKey) => void;
  setSection: (key: SectionKey, view: View | null) => void;
}

export const PageScrollContext = createContext<PageScroll>({
  scrollToTop: () => undefined,
  scrollToSection: () => undefined,
  setSection: () => undefined,
});

/** The tabs that lead down the page. */
export function SectionsComponent() {
  const styles = useStyles(sheet);
  const { scrollToSection } = useContext(PageScrollContext);
  const press = (key: SectionKey, index: number) => {
    logEvent(t(AnalyticsName.qzn3243.index, { index: `0${index + 1}` }));
    scrollToSection(key);
  };
  return (
    <View style={styles.index}>
      <View style={styles.tabs}>
        {sections.map(({ key, image, tab }, index) => (
          <Touchable
            key={key}
            onPress={() => press(key, index)}
            style={[styles.tab, index > 0 && styles.next]}
          >
            <Image source={image} resizeMode="contain" style={styles.icon} />
            <Text style={styles.tabLabel}>{tab}</Text>
          </Touchable>
        ))}
      </View>
      <View style={styles.line} />
      <Text style={styles.note}>{t('completeBooking.follow_checked_change')}</Text>
    </View>
  );
}

function SectionItemComponent({ image, text }: { image: ImageSourcePropType; text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.header}>
      <Image source={image} resizeMode="contain" style={styles.icon} />
      <Text accessibilityRole="header" style={styles.headerText}>
        {text}
      </Text>
    </View>
  );
}

function ScrollToTopComponent() {
  const styles = useStyles(sheet);
  const { scrollToTop } = useContext(PageScrollContext);
  return (
    <Touchable onPress={scrollToTop} style={styles.up}>
      <View style={styles.top}>
        <Icon name="angle-up" size={14} color={Colors.persimmon} />
        <Text style={styles.topText}>{t('completeBooking.move_to_top')}</Text>
      </View>
    </Touchable>
  );
}

/** The frame of a section: its header and the way back up. A direct child of the scroll view. */
export function Section({ of, children }: { of: SectionKey; children?: ReactNode }) {
  const styles = useStyles(sheet);
  const { setSection } = useContext(PageScrollContext);
  const { image, title } = sections.find(({ key }) => key === of) ?? sections[0];
  return (
    <View ref={(view) => setSection(of, view)} testID={of} style={styles.section}>
      <SectionItemComponent image={image} text={title} />
      <View style={styles.content}>{children}</View>
      <ScrollToTopComponent />
    </View>
  );
}

const sheet = createDynamicStyle({
  index: { marginTop: 24 },
  tabs: { flexDirection: 'row', paddingHorizontal: 20 },
  tab: {
    flex: 1,
    minHeight: 60,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 6,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    borderColor: Colors.persimmon,
    backgroundColor: surface,
  },
  next: { marginLeft: -1 },
  icon: { width: 25, height: 25 },
  tabLabel: { textAlign: 'center', fontSize: textSize(12) },
  line: { height: 2.5, backgroundColor: Colors.persimmon },
  note: {
    marginTop: 6,
    marginRight: 16,
    textAlign: 'right',
    fontSize: textSize(12),
    color: quietText,
  },
  section: { ...card, marginTop: 16, paddingBottom: 16, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
    paddingHorizontal: 15,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
    backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.lightBlue),
  },
  headerText: { flex: 1, fontSize: textSize(17), fontWeight: 'bold' },
  content: { padding: 16 },
  up: { ...fingerHigh(32), alignSelf: 'flex-end' },
  top: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginRight: 16,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: Colors.persimmon,
  },
  topText: { fontSize: textSize(12), color: accentText },
});
