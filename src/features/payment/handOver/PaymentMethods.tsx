import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import type { PaymentMethod } from '@/resources/constants/payments';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, field, fieldText, font, quietText, TARGET } from '@/ui/look';
import { Icon, RadioButton, Text, Touchable } from '@/ui/UiKit';

interface Props {
  heading: string;
  methods: readonly PaymentMethod[];
  onChoose: (id: number) => void;
  /** Set when the registered card could not be read. */
  onReadAgain?: () => unknown;
  /** Ways to the card provider's pages. */
  links: { label: string; onPress: () => unknown }[];
}

const brands = [
  ['VISA', Images.VISA],
  ['Mastercard', Images.MASTERCARD],
  ['JCB', Images.JCB],
  ['American Express', Images.AMEX],
  ['Diners Club', Images.DINNER],
] as const;

/** How to pay: one of the methods, or a card on the provider's page. */
export function PaymentMethods({ heading, methods, onChoose, onReadAgain, links }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        {heading}
      </Text>
      <View accessibilityRole="radiogroup">
        {methods.map((method) => (
          <RadioButton
            key={method.id}
            disable={method.status === 1}
            selected={method.selected}
            onPress={() => onChoose(method.id)}
            unHiddenInfor={method.infor}
            showNumberCard={method.numberCard}
            showTextInfor={method.textInfor}
          >
            {method.namePayment}
          </RadioButton>
        ))}
      </View>
      {!!onReadAgain && (
        <Touchable onPress={onReadAgain} style={styles.failed}>
          <Text style={styles.note}>{t('PaymentMethods.cardNotRead')}</Text>
          <Text style={[styles.note, styles.again]}>{t('PaymentMethods.readAgain')}</Text>
        </Touchable>
      )}
      {links.map(({ label, onPress }) => (
        <Touchable key={label} accessibilityRole="link" onPress={onPress} style={styles.link}>
          <Text style={styles.linkLabel}>{label}</Text>
          <Icon name="angle-right" size={20} color={styles.linkLabel.color} />
        </Touchable>
      ))}
      <Text style={styles.note}>{t('BuyGiftCardChargePoint.availableCard')}</Text>
      <View style={styles.brands}>
        {brands.map(([name, source]) => (
          <Image
            key={name}
            accessibilityLabel={name}
            source={source}
            resizeMode="contain"
            style={styles.brand}
          />
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { gap: 12, paddingHorizontal: 16 },
  heading: { fontSize: font.heading, fontWeight: 'bold', color: fieldText },
  failed: { minHeight: TARGET, justifyContent: 'center' },
  again: { fontWeight: 'bold', color: accentText },
  link: {
    ...field,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
  },
  linkLabel: { flexShrink: 1, fontSize: font.body, color: fieldText },
  note: { fontSize: font.small, color: quietText },
  brands: { flexDirection: 'row', gap: 8 },
  brand: { width: 48, height: 30 },
});
