import { useState } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';

import { changeReservation } from '@/data/booking/reservationUpdate';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getApprovedBingo } from '@/data/session/popupContent';
import { useStyles, useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ReservationEntry } from '@/types/reservation';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { field } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, COLUMN } from '@/ui/popup/parts';
import { Text, InputText as TextField, type TextFieldProps } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

import { groupedCardNumber, withCard } from './cards.rules';

interface Props {
  /** Which companion, counted from the one who booked. */
  type: 1 | 2;
  reservations: readonly ReservationEntry[];
  reservationId: Id;
  /** Reads the reservation again, and shows what the server has warned of. */
  callback: (notice?: { title?: string; message?: string }) => unknown;
}

const typing: TextFieldProps = {
  keyboardType: 'number-pad',
  autoCapitalize: 'none',
  returnKeyType: 'done',
};

/** Gives a companion's member card to the reservation. */
export function ModalUpdateMemberCardNo({ type, reservations, reservationId, callback }: Props) {
  const styles = useStyles(sheet);
  const colors = popupColors(useTheme());
  const { isSending, send } = useSendingLock();
  const [card, setCard] = useState('');
  const [phone, setPhone] = useState('');
  const [error, setError] = useState('');
  useAnnounced(error);

  const updateMemberCardNo = async (): Promise<void> => {
    Keyboard.dismiss();
    try {
      const updated = await changeReservation(reservationId, {
        person: withCard(reservations, type, card, phone),
        body: async () => ({ is_approved: await getApprovedBingo() }),
      });
      const { warning_title: title, warning_message: message } = updated ?? {};
      // The warning takes this card's place once the reservation has been read again.
      if (updated && title && message) {
        void callback({ title, message });
        return;
      }
      dismissPopup();
      if (updated) void callback();
    } catch (failure) {
      const { kind, text } = failureOf(failure);
      if (kind === 'cancelled') dismissPopup();
      else setError(text);
    }
  };

  const label = [styles.label, { color: colors.message }];
  const isComplete = !!card && !!phone;
  return (
    <AboveKeyboard>
      <NoticeCard notice title={t('completeBooking.card_title')} onClose={dismissPopup}>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.form}>
          <Text style={label}>{t('completeBooking.input_instruction')}</Text>
          <Text style={label}>{t('completeBooking.member_card_label')}</Text>
          <View style={styles.field}>
            <TextField
              {...typing}
              accessibilityLabel={t('completeBooking.member_card_label')}
              maxLength={15}
              value={card}
              onChangeText={(text) => {
                setCard(groupedCardNumber(text));
                setError('');
              }}
              style={styles.input}
            />
          </View>
          <Text style={label}>{t('completeBooking.phone_label')}</Text>
          <View style={[styles.field, styles.short]}>
            <TextField
              {...typing}
              accessibilityLabel={t('completeBooking.phone_label')}
              maxLength={4}
              value={phone}
              onChangeText={(text) => {
                setPhone(text);
                setError('');
              }}
              style={styles.input}
            />
          </View>
          {!!error && (
            <Text accessibilityRole="alert" style={styles.error}>
              {error}
            </Text>
          )}
        </ScrollView>
        <CardButton
          label={t('completeBooking.card_register')}
          disable={!isComplete}
          loading={isSending}
          onPress={() => void send(updateMemberCardNo)}
        />
      </NoticeCard>
    </AboveKeyboard>
  );
}

const sheet = createDynamicStyle({
  form: { width: COLUMN, flexGrow: 0, marginBottom: scale(16) },
  label: { marginTop: 8, marginBottom: 4, fontSize: textSize(15), lineHeight: textSize(21) },
  field: {
    flexGrow: 0,
    flexBasis: 44,
    paddingHorizontal: 12,
    ...field,
  },
  short: { width: '50%' },
  input: { flex: 1, fontSize: textSize(15) },
  error: {
    marginTop: 10,
    fontSize: textSize(15),
    lineHeight: textSize(20),
    color: Colors.imperialRed,
  },
});
