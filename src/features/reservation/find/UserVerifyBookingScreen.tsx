import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { webContactUs } from '@/data/util/webPages';
import { PhoneField } from '@/features/confirm/contact/PhoneField';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { font, page, quietText, TARGET } from '@/ui/look';
import { BirthMonthField, MainButton, FieldLabel, Icon, NavBar, Text, Touchable } from '@/ui/UiKit';

import { useFindBooking } from './useFindBooking';

const DIGITS = 11;

/** For who booked without an account: back to the reservation by phone number and month of birth. */
export function UserVerifyBookingScreen() {
  const styles = useStyles(sheet);
  const { phone, birth, errors, changePhone, changeBirth, search } = useFindBooking();
  return (
    <View style={styles.screen}>
      <NavBar title={t('FindBooking.title')} />
      <KeyboardScroll keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Text style={styles.hint}>{t('FindBooking.hint')}</Text>
        <View>
          <FieldLabel>{t('FindBooking.phone')}</FieldLabel>
          <PhoneField
            label={t('FindBooking.phone')}
            placeholder={t('FindBooking.digits')}
            maxLength={DIGITS}
            value={phone}
            isWrong={!!errors.phone}
            onChangeText={changePhone}
          />
          <FieldMessage>{errors.phone}</FieldMessage>
        </View>
        <View>
          <FieldLabel>{t('FindBooking.birth')}</FieldLabel>
          <BirthMonthField {...birth} onChange={changeBirth} />
          <FieldMessage>{errors.birthDate}</FieldMessage>
        </View>
        <View>
          <MainButton label={t('FindBooking.title')} onPress={search} />
          <FieldMessage>{errors.search}</FieldMessage>
        </View>
        <Touchable
          onPress={() => NavigationHelper.navigate('WebViewScreen', { uri: webContactUs() })}
          style={styles.help}
        >
          <Icon name="help" size={18} color={styles.helpLabel.color} />
          <Text style={styles.helpLabel}>{t('FindBooking.help')}</Text>
        </Touchable>
      </KeyboardScroll>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { padding: 16, gap: 20 },
  hint: { fontSize: font.body, lineHeight: 24 },
  help: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  helpLabel: { fontSize: font.small, textDecorationLine: 'underline', color: quietText },
});
