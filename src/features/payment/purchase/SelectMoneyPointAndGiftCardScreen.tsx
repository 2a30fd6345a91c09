import { Image, ScrollView, View } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { ModalMessage } from '@/ui/dialogs/ModalMessage';
import { field, font, hairline, page, radius } from '@/ui/look';
import { MainButton, LoadingComponent, NavBar, Text, Touchable } from '@/ui/UiKit';

import { GiftCardNotes } from './GiftCardNotes';
import { chargePoints, kindOf, type PurchaseKind } from './kinds';
import { useAmountChoice } from './useAmountChoice';

interface Params {
  source: PurchaseKind['source'];
  /** The purchase began in the home's tab, and ends there. */
  disableNavbar: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    SelectMoneyPointAndGiftCardScreen: Params;
  }
}

const amounts = [
  { value: '10000', light: Images.IC_GIFT_10000, dark: Images.IC_DARK_GIFT_10000 },
  { value: '15000', light: Images.IC_GIFT_15000, dark: Images.IC_DARK_GIFT_15000 },
  { value: '20000', light: Images.IC_GIFT_20000, dark: Images.IC_DARK_GIFT_20000 },
  { value: '25000', light: Images.IC_GIFT_25000, dark: Images.IC_DARK_GIFT_25000 },
  { value: '30000', light: Images.IC_GIFT_30000, dark: Images.IC_DARK_GIFT_30000 },
];

const { GiftCardScreen: events } = AnalyticsName;

/** How much a gift card or the charge points shall be worth. */
export function SelectMoneyPointAndGiftCardScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  const { source, disableNavbar = false } = route.params ?? {};
  const kind = kindOf(source);
  const isPoints = kind === chargePoints;
  const choice = useAmountChoice(kind, disableNavbar);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('BuyGiftCardChargePoint.title_screen_chooseMoney')}
        eventName={isPoints ? events.backPoint : events.backGiftCard}
        // The phone's key too must not leave a purchase half begun.
        customBackAction={() => !choice.isSending && NavigationHelper.goBack()}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.amount}>
          <Text style={styles.label}>{t('BuyGiftCardChargePoint.title_input_money')}</Text>
          <Text accessibilityLiveRegion="polite" style={styles.money}>
            {formatNumberToMoney(choice.amount)}
          </Text>
          <Text style={styles.label}>円</Text>
        </View>
        <View style={styles.tiles}>
          {amounts.map(({ value, ...pictures }) => (
            <Touchable
              key={value}
              accessibilityLabel={`${formatNumberToMoney(value)}円`}
              accessibilityState={{ selected: value === choice.amount }}
              disable={!choice.isOffered(value)}
              onPress={() => choice.choose(value)}
              style={[styles.tile, value === choice.amount && styles.chosen]}
            >
              <Image
                source={pictures[theme === 'dark' ? 'dark' : 'light']}
                resizeMode="contain"
                style={styles.picture}
              />
            </Touchable>
          ))}
        </View>
        <Text style={styles.rule}>
          {t(
            isPoints
              ? 'BuyGiftCardChargePoint.messageWarningMinMaxPoint'
              : 'BuyGiftCardChargePoint.messageWarningMinMaxGiftCard',
          )}
        </Text>
        {isPoints ? (
          <Text style={styles.note}>{t('BuyGiftCardChargePoint.messageWarningUsedPoint')}</Text>
        ) : (
          <GiftCardNotes />
        )}
      </ScrollView>
      <View style={styles.foot}>
        <MainButton
          label={t('BuyGiftCardChargePoint.confirm_purchase_amount')}
          disable={!choice.canSubmit}
          eventName={isPoints ? events.btnPointPrice : events.btnGiftPrice}
          onPress={choice.submit}
        />
      </View>
      {choice.isSending && <LoadingComponent />}
      <ModalMessage {...choice.message} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { gap: 16, padding: 16 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { fontSize: font.body, fontWeight: 'bold' },
  money: {
    ...field,
    flex: 1,
    paddingVertical: 8,
    paddingHorizontal: 12,
    textAlign: 'right',
    fontSize: font.display,
    fontWeight: 'bold',
    fontVariant: ['tabular-nums'],
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  tile: {
    width: '49%',
    padding: 2,
    borderWidth: 3,
    borderRadius: radius.card,
    borderColor: 'transparent',
  },
  chosen: { borderColor: Colors.persimmon },
  picture: { width: '100%', height: 'auto', aspectRatio: 168 / 104 },
  rule: { fontSize: font.small, lineHeight: 22, fontWeight: 'bold' },
  note: { fontSize: font.small, lineHeight: 22 },
  foot: { padding: 16, borderTopWidth: 1, borderTopColor: hairline },
});
