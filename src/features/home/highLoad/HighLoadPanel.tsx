import { useState } from 'react';
import { Image, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighloadFlag } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { serviceAt } from '@/data/util/serviceLevel';
import { webViewMainPage } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { BarCode } from '@/ui/BarCode';
import { accentText, font, hairline, radius, surface, TARGET } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { Text, Touchable } from '@/ui/UiKit';

import { CheckInPane } from './CheckInPane';
import { CouponsPane } from './CouponsPane';

const panes = [
  { flag: 'is_reservation_tab', label: t('TopScreen.reserve'), Pane: ReservePane },
  { flag: 'is_membership_cert_tab', label: t('TopScreen.members_card_no'), Pane: CardPane },
  { flag: 'is_check_in_tab', label: t('TopScreen.checkin'), Pane: CheckInPane },
  { flag: 'is_coupon_tab', label: t('Coupon.coupon'), Pane: CouponsPane },
] as const;

export interface PaneProps {
  isReduced: boolean;
}

/** What a customer needs at the shop, without the services that are overrun. */
export function HighLoadPanel({ level }: { level: Id }) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const status = useAppSelector(selectHighloadFlag);
  const offered = panes.filter(({ flag }) => isTrue(status[flag]));

  // Another state of the service begins with its first pane.
  const state = [level, ...offered.map(({ flag }) => flag)].join();
  const [choice, setChoice] = useState<{ state: string; label: string }>();
  const chosen = choice?.state === state ? choice.label : undefined;
  const { label, Pane } = offered.find((pane) => pane.label === chosen) ?? offered[0] ?? panes[0];

  return (
    <Modal onRequestClose={() => undefined}>
      <View style={[styles.window, { paddingTop: top + 16, paddingBottom: bottom + 16 }]}>
        <View style={styles.panel}>
          <View accessibilityRole="tablist" style={styles.tabs}>
            {offered.map((pane) => {
              const isChosen = pane.label === label;
              return (
                <Touchable
                  key={pane.flag}
                  accessibilityRole="tab"
                  accessibilityState={{ selected: isChosen }}
                  onPress={() => setChoice({ state, label: pane.label })}
                  style={[styles.tab, isChosen && styles.chosen]}
                >
                  <Text
                    adjustsFontSizeToFit
                    numberOfLines={1}
                    style={[styles.label, isChosen && styles.chosenLabel]}
                  >
                    {pane.label}
                  </Text>
                </Touchable>
              );
            })}
          </View>
          <ScrollView contentContainerStyle={styles.pane}>
            <Pane isReduced={!!serviceAt(level).isOverrun} />
          </ScrollView>
        </View>
      </View>
    </Modal>
  );
}

function ReservePane({ isReduced }: PaneProps) {
  const styles = useStyles(sheet);
  return (
    <>
      <View style={styles.excuse}>
        <Image source={Images.IC_STAFF} resizeMode="contain" style={styles.staff} />
        <Text style={styles.title}>{t('Home.no_excuse')}</Text>
      </View>
      <Text style={styles.text}>{t('Home.no_excuse_des')}</Text>
      {isReduced && (
        <Touchable
          accessibilityRole="link"
          onPress={() => NavigationHelper.navigate('WebViewScreen', { uri: webViewMainPage() })}
          style={styles.link}
        >
          <Text style={styles.linkText}>{t('HighLoad.homePage')}</Text>
        </Touchable>
      )}
    </>
  );
}

function CardPane() {
  const styles = useStyles(sheet);
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  return (
    <>
      <Text style={styles.title}>{t('ViewBarcode.member_card_no')}</Text>
      <BarCode value={cardNo} />
      <Text style={styles.number}>{cardNo}</Text>
    </>
  );
}

const sheet = createDynamicStyle({
  window: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 16,
    backgroundColor: '#121212AA',
  },
  panel: {
    maxHeight: '100%',
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: hairline },
  tab: {
    flex: 1,
    minHeight: TARGET + 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  chosen: { borderBottomColor: Colors.persimmon },
  label: { fontSize: font.small },
  chosenLabel: { fontWeight: 'bold', color: accentText },
  pane: { minHeight: 260, justifyContent: 'center', gap: 16, padding: 20 },
  excuse: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  staff: { width: 64, height: 64 },
  title: { flexShrink: 1, textAlign: 'center', fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.body, lineHeight: 24 },
  number: { textAlign: 'center', fontSize: font.heading, letterSpacing: 1 },
  link: { minHeight: TARGET, alignSelf: 'center', justifyContent: 'center' },
  linkText: {
    fontSize: font.body,
    fontWeight: 'bold',
    textDecorationLine: 'underline',
    color: accentText,
  },
});
