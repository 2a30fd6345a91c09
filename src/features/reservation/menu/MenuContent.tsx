import { View } from 'react-native';

import { getState } from '@/data/access';
import { FOR_RUNNERS } from '@/data/booking/bookingPrice';
import { checkShopZELVIK } from '@/data/shops/shops';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectReservationDetail } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { SecondaryButton, Text } from '@/ui/UiKit';

import { ListMenuItem } from './ListMenuItem';
import { ModalChangePackage } from './ModalChangePackage';
import { ModalUpdateMenuSuccess } from './ModalUpdateMenuSuccess';
import { PopupUpdateMenu } from './PopupUpdateMenu';
import { UniversityOptionItem } from './UniversityOptionItem';
import { useMenuContent } from './useMenuContent';

interface Props {
  loaded: LoadedReservation;
  reservation: Reservation;
  /** Only the foot care can still be changed where this is off. */
  showMenu: boolean;
}

function reportSelection(person: number, index: number) {
  if (index === 0) return;
  const event = t(AnalyticsName.CompleteReservationScreen.btnRecommend, {
    menuNumber: person + 1,
    index,
  });
  logEvent(event, { customer_id: getCustomerID(getState().auth) });
}

function reportOption(isOn: boolean) {
  const { kiriha_option_on, kiriha_option_off } = AnalyticsName.CompleteBooking;
  const customer_id = getCustomerID(getState().auth);
  logEvent(isOn ? kiriha_option_on : kiriha_option_off, customer_id ? { customer_id } : undefined);
}

/** Each person's menus, of which another one can be taken at once. */
export function MenuContent({ loaded, reservation, showMenu }: Props) {
  const styles = useStyles(sheet);
  const content = useMenuContent(reservation, loaded);
  const offersUniversityOption = useAppSelector((state) =>
    isTrue(selectReservationDetail(state).is_availble_university_option),
  );
  const { shop, minutes } = reservation;
  const disable = loaded.hasBegun;
  const isPartnerShop = checkShopZELVIK(shop.shop_id);
  const { dialog, closeDialog } = content;

  return (
    <>
      {content.persons.map(({ person, menus, isLong, hasUniversityOption }, number) => (
        <View key={String(person.reservation_id)} style={styles.person}>
          {content.persons.length > 1 && (
            <Text style={styles.label}>{t('completeBooking.person', { value: number + 1 })}</Text>
          )}
          {showMenu && (
            <ListMenuItem
              menus={menus}
              hidesPrices={isTrue(shop.setting_price_display)}
              canSelect={(menu) => !disable && (minutes !== 15 || !!menu.selected)}
              onSelect={(menu, index) => {
                content.ask(person, menu);
                reportSelection(number, index);
              }}
              note={
                hasUniversityOption
                  ? t('completeBooking.uni_option_note', { value: FOR_RUNNERS })
                  : undefined
              }
            />
          )}
          {/* Whoever has it pays for it, also with a shorter menu. */}
          {(isLong || hasUniversityOption) && offersUniversityOption && (
            <UniversityOptionItem
              isOn={hasUniversityOption}
              onToggleOption={(isOn) => {
                reportOption(isOn);
                void content.turnUniversityOption(person, isOn);
              }}
            />
          )}
          {showMenu && menus.length > 0 && !isPartnerShop && (
            <SecondaryButton
              label={t('completeBooking.select_a_menu_individually')}
              disable={disable}
              onPress={() => content.openSettings(person)}
              style={styles.button}
            />
          )}
        </View>
      ))}

      {dialog?.is === 'question' && (
        <PopupUpdateMenu
          menu={dialog.menu}
          isPartnerShop={isPartnerShop}
          onYes={() => void content.changeMenu(dialog.person, dialog.menu)}
          onClose={closeDialog}
        />
      )}
      {dialog?.is === 'changed' && <ModalUpdateMenuSuccess onClose={closeDialog} />}
      {dialog?.is === 'settings' && (
        <ModalChangePackage
          loaded={loaded}
          reservation={reservation}
          person={dialog.person}
          onSaved={(menu) => content.keepOwn(dialog.person, menu)}
          onClose={closeDialog}
        />
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  person: { marginTop: 12 },
  label: { fontSize: font.body, fontWeight: 'bold' },
  button: { marginTop: 16 },
});
