import { useRef } from 'react';
import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import { Section } from '@/features/reservation/detail/sections';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { STRENGTH_OF_PRESSURE_TYPE } from '@/resources/constants/booking';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { KeyboardBar } from '@/ui/KeyboardBar';
import { accentText, field, radius } from '@/ui/look';
import { InputText, MainButton, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { ModalCustomerSetting } from './ModalCustomerSetting';
import { ShopPlace } from './ShopPlace';
import { useRequests } from './useRequests';

const events = AnalyticsName.CompleteReservationScreen;
const MAX_MESSAGE = 999;
const MESSAGE = 'reservation-message';

const strengths = [
  { value: STRENGTH_OF_PRESSURE_TYPE.SOFTEST, label: t('completeBooking.chooseStrong') },
  { value: STRENGTH_OF_PRESSURE_TYPE.HARDEST, label: t('completeBooking.chooseNoStrong') },
];

interface Props {
  reservation: Reservation;
  loaded: LoadedReservation;
}

/** What the customer wants the shop to know, and where the shop is. */
export function DetailCompleteBooking({ reservation, loaded }: Props) {
  const styles = useStyles(sheet);
  const isSignedIn = useAppSelector((state) => !!getCustomerID(state.auth));
  const preferences = useRef<SheetHandle>(null);
  const requests = useRequests(reservation, loaded);
  const disable = loaded.hasBegun;
  const { strength, message, isUnchanged, setMessage } = requests;

  return (
    <Section of="section_3">
      <Text style={styles.label}>{t('completeBooking.strongTitle')}</Text>
      <View style={styles.strengths}>
        {strengths.map(({ value, label }) => (
          <Touchable
            key={value}
            accessibilityRole="radio"
            accessibilityState={{ checked: value === strength, disabled: disable }}
            disable={disable}
            onPress={() => requests.saveStrength(value)}
            style={[styles.strength, value === strength && styles.chosen]}
          >
            <Text style={[styles.strengthText, value === strength && styles.chosenText]}>
              {label}
            </Text>
          </Touchable>
        ))}
      </View>
      {isSignedIn && (
        <Touchable
          disable={disable}
          onPress={() => preferences.current?.open()}
          eventName={events.strength}
          style={styles.customise}
        >
          <Text style={styles.chosenText}>{t('completeBooking.custom_for_reservation')}</Text>
        </Touchable>
      )}

      <Text style={[styles.label, styles.messageLabel]}>
        {t('completeBooking.place_holder_cmt')}
      </Text>
      <View style={[styles.message, disable && styles.faint]}>
        <InputText
          accessibilityLabel={t('completeBooking.place_holder_cmt')}
          inputAccessoryViewID={MESSAGE}
          multiline
          maxLength={MAX_MESSAGE}
          editable={!disable}
          value={message}
          onChangeText={setMessage}
          style={styles.messageText}
        />
      </View>
      <KeyboardBar id={MESSAGE} />
      <MainButton
        label={t('completeBooking.save')}
        disable={disable || isUnchanged}
        onPress={requests.saveMessage}
        eventName={events.contact}
        style={styles.save}
      />

      <ShopPlace shop={reservation.shop} />
      <ModalCustomerSetting
        ref={preferences}
        onClose={() => preferences.current?.close()}
        onSaved={() => {
          preferences.current?.close();
          requests.saveSettings();
        }}
      />
    </Section>
  );
}

const sheet = createDynamicStyle({
  label: { marginBottom: 8, fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  strengths: { flexDirection: 'row', gap: 12 },
  strength: {
    flex: 1,
    minHeight: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.lightGrayC, Colors.shuttleGray),
  },
  chosen: { borderColor: Colors.persimmon },
  strengthText: { fontSize: textSize(15) },
  chosenText: { fontSize: textSize(15), fontWeight: 'bold', color: accentText },
  customise: {
    minHeight: 46,
    marginTop: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
  },
  messageLabel: { marginTop: 20 },
  message: {
    height: 96,
    padding: 10,
    ...field,
  },
  faint: { opacity: 0.5 },
  messageText: { flex: 1, textAlignVertical: 'top', fontSize: textSize(15) },
  save: { marginTop: 12 },
});
