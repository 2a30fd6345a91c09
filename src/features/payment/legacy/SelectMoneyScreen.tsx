import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { field, font, page, radius, TARGET } from '@/ui/look';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { LoadingComponent, MainButton, NavBar, Text, Touchable } from '@/ui/UiKit';

import { STEP } from './money.rules';
import { useMoney } from './useMoney';

/** The amount of a gift card, in steps. */
export function SelectMoneyScreen() {
  const styles = useStyles(sheet);
  const { amount, canStep, step, isSending, submit, message, closeMessage } = useMoney();
  return (
    <View style={styles.screen}>
      <NavBar title={t('BuyGiftCardChargePoint.title_screen_chooseMoney')} />
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.heading}>
          {t('BuyGiftCardChargePoint.title_input_money')}
        </Text>
        <Text accessibilityLiveRegion="polite" style={styles.amount}>
          {`${formatNumberToMoney(amount)} 円`}
        </Text>
        <View style={styles.steps}>
          {[-STEP, STEP].map((by) => (
            // Each of several quick taps counts.
            <Touchable key={by} disable={!canStep(by)} onPress={() => step(by)} style={styles.step}>
              <Text style={styles.stepLabel}>{by < 0 ? '- 5,000円' : '+ 5,000円'}</Text>
            </Touchable>
          ))}
        </View>
        <Text style={styles.text}>{t('BuyGiftCardChargePoint.messageWarning1')}</Text>
        <Text style={styles.text}>{t('BuyGiftCardChargePoint.messageWarningUsedGiftCard')}</Text>
      </ScrollView>
      <View style={styles.foot}>
        <MainButton label={t('BuyGiftCardChargePoint.buttonSubmitBuy')} onPress={submit} />
      </View>
      {isSending && <LoadingComponent />}
      {!!message && (
        <ScreenPopup onBack={closeMessage}>
          <NoticeCard text={message}>
            <CardButton label={t('BuyGiftCardChargePoint.closeModal')} onPress={closeMessage} />
          </NoticeCard>
        </ScreenPopup>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { gap: 16, padding: 16 },
  heading: { fontSize: font.heading, fontWeight: 'bold' },
  amount: {
    ...field,
    padding: 12,
    textAlign: 'right',
    fontSize: font.display,
    fontWeight: 'bold',
  },
  steps: { flexDirection: 'row', gap: 12 },
  step: {
    ...field,
    flex: 1,
    minHeight: TARGET,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  stepLabel: { fontSize: font.heading, fontWeight: 'bold' },
  text: { fontSize: font.small, lineHeight: 22 },
  foot: { padding: 16 },
});
