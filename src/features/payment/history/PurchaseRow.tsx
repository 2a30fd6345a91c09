import { View } from 'react-native';

import type { useLoading } from '@/data/requests/useLoading';
import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, fingerHigh, font, linkText, quietText } from '@/ui/look';
import { MainButton, SecondaryButton, Text, Touchable } from '@/ui/UiKit';

import { describePurchase, type ListKind, type Purchase } from './purchase.rules';
import { ReceiptButton } from './ReceiptButton';

interface Props {
  purchase: Purchase;
  /** Where it stands. */
  list: ListKind;
  load: ReturnType<typeof useLoading>['load'];
  onShowCode: (purchase: Purchase) => void;
  onSend: (purchase: Purchase) => void;
  onResend: (purchase: Purchase) => void;
}

export function PurchaseRow({ purchase, list, load, onShowCode, onSend, onResend }: Props) {
  const styles = useStyles(sheet);
  const { gift_card_number: number = '', amount } = purchase;
  const { status, action, isPoints, isIssued, receipt, bought } = describePurchase(purchase);
  const isSentList = list === 'sent';
  const ActionButton = isSentList ? SecondaryButton : MainButton;
  const small = { style: styles.button, labelStyle: styles.buttonLabel };

  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.facts}>
          <Fact label={t('BuyGiftCardChargePoint.date')}>{bought}</Fact>
          {isPoints ? (
            <Fact label={t('BuyGiftCardChargePoint.numberPoint')}>{number}</Fact>
          ) : (
            <View style={styles.fact}>
              <Text style={styles.label}>{t('BuyGiftCardChargePoint.numberGiftCard')}</Text>
              <Touchable onPress={() => onShowCode(purchase)} style={styles.number}>
                <Text style={styles.numberText}>{number}</Text>
              </Touchable>
            </View>
          )}
          <Fact
            label={t('BuyGiftCardChargePoint.point')}
          >{`${isSentList ? (amount ?? '') : formatNumberToMoney(amount)}pt`}</Fact>
        </View>
        <View style={styles.buttons}>
          {!!action && (
            <ActionButton
              {...small}
              label={t(
                action === 'send'
                  ? 'BuyGiftCardChargePoint.actionSend'
                  : 'BuyGiftCardChargePoint.actionRepSend',
              )}
              disable={!isIssued && !isSentList}
              onPress={() => (action === 'send' ? onSend(purchase) : onResend(purchase))}
            />
          )}
          {list === 'all' && (
            <ReceiptButton {...small} number={number} type={receipt} load={load} />
          )}
        </View>
      </View>
      {/* Beside the buttons it would break within its words on small phones. */}
      <Fact label={t('BuyGiftCardChargePoint.status')}>
        {isSentList ? t('BuyGiftCardChargePoint.resend') : status}
      </Fact>
    </View>
  );
}

function Fact({ label, children }: { label: string; children: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.fact}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{children}</Text>
    </View>
  );
}

const LINE = 20;

const sheet = createDynamicStyle({
  card: { ...card, gap: 8, marginTop: 12, padding: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  facts: { flex: 1, gap: 8 },
  fact: { flexDirection: 'row', gap: 8 },
  // "ギフトカード番号" in one line.
  label: { width: font.note * 8 + 2, fontSize: font.note, lineHeight: LINE, color: quietText },
  value: { flex: 1, fontSize: font.small, lineHeight: LINE },
  number: { ...fingerHigh(LINE), flex: 1 },
  numberText: {
    fontSize: font.small,
    lineHeight: LINE,
    textDecorationLine: 'underline',
    color: linkText,
  },
  buttons: { width: Math.max(74, scale(74)), gap: 8 },
  button: { paddingHorizontal: 4 },
  buttonLabel: { fontSize: font.small },
});
