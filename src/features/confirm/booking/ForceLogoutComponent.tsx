import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { GlobalStyles, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { Card, CardButton, CardIcons, CardTitle, COLUMN } from '@/ui/popup/parts';
import { Text } from '@/ui/Text';

interface Props {
  title: string;
  message: string;
  actionLogout?: () => void;
}

/** Tells that the account has gone. Only "OK" signs out. */
export function ForceLogoutComponent({ title, message, actionLogout }: Props) {
  const colors = popupColors(useTheme());
  return (
    <Card colors={colors} width={widthPercentageToDP(86)} style={styles.card}>
      <CardIcons colors={colors} error />
      <CardTitle colors={colors}>{title}</CardTitle>
      <Text style={[styles.message, { color: colors.message }]}>{message}</Text>
      <CardButton
        label={t('completeBooking.btnOK')}
        onPress={() => {
          actionLogout?.();
          dismissPopup();
        }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { ...GlobalStyles.shadow, paddingVertical: scale(24) },
  message: {
    width: COLUMN,
    marginBottom: scale(22),
    fontSize: textSize(15),
    lineHeight: textSize(25),
  },
});
