import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { isSameChoice, therapistIdsBySex } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { dismissPopup } from '@/data/util/popups';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';
import type { Shop } from '@/types/shop';
import type { NominationChoice } from '@/types/therapist';
import { page } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { MainButton, LoadingComponent, EmptyState, NavBar } from '@/ui/UiKit';

import { ModalInfoTherapist } from '../card/ModalInfoTherapist';
import { BarredScrollView } from './BarredScrollView';
import { ErrorBox } from './ErrorBox';
import { NominationRow } from './NominationRow';
import { usePicker } from './usePicker';

export interface SelectTherapistsProps<Conditions = unknown> {
  modalIsVisible: boolean;
  setModalIsVisible: (isVisible: boolean) => void;
  /** The rows. Hand the same list in again until there is a new one: each new list selects anew. */
  listTherapist?: readonly NominationChoice[];
  /** The customer's choice so far; the next is taken when there is none. */
  therapistHistory?: readonly NominationChoice[];
  dataTPDefault?: NominationChoice | null;
  /** The shop's id inside the backend. */
  shopId?: ShopId;
  shopDetail?: Shop;
  /** Stands in the home's booking popup, which goes on to the next step. */
  isFromModalBooking?: boolean;
  /** A reservation is being changed: the cards lead to no other booking. */
  isChange?: boolean;
  /** Handed back as they are. */
  searchConditions?: Conditions;
  /** The choice, and the ids of all men and all women in the list. The caller hides the sheet. */
  callBackSelectTherapist: (
    selection: NominationChoice[],
    listMaleTherapistIds: Id[],
    listFemaleTherapistIds: Id[],
    searchConditions: Conditions | undefined,
  ) => void;
}

const nobody: readonly NominationChoice[] = [];

/** Where one customer says by whom they want to be treated. */
export function ModalSelectTherapists<Conditions>({
  modalIsVisible,
  setModalIsVisible,
  listTherapist = nobody,
  therapistHistory = nobody,
  dataTPDefault,
  shopId,
  shopDetail,
  isFromModalBooking = false,
  isChange,
  searchConditions,
  callBackSelectTherapist,
}: SelectTherapistsProps<Conditions>) {
  const styles = useStyles(sheet);
  const { top, bottom } = useSafeAreaInsets();
  const picker = usePicker({ listTherapist, therapistHistory, dataTPDefault }, shopId);
  const [opened, setOpened] = useState<Id | null>();

  const hide = () => setModalIsVisible(false);
  const onPressSearch = () => {
    const { male, female } = therapistIdsBySex(listTherapist);
    callBackSelectTherapist([...picker.selection], male, female, searchConditions);
  };
  const errorBox = !!picker.error && (
    <ErrorBox
      title={t('Therapist.favouriteError')}
      message={picker.error}
      onClose={() => picker.setError('')}
    />
  );

  return (
    <Modal visible={modalIsVisible} animationType="slide" onRequestClose={hide}>
      <View style={[styles.sheet, { paddingTop: top, paddingBottom: bottom }]}>
        <NavBar title={t('ChoosePerson.therapist_nomination')} customBackAction={hide} />
        <BarredScrollView>
          {picker.rows.length === 0 && <EmptyState title={t('GroupNomination.empty')} />}
          {picker.rows
            .filter(({ therapist_name }) => therapist_name)
            .map((entry) => {
              const place = picker.selection.findIndex((choice) => isSameChoice(choice, entry)) + 1;
              return (
                <NominationRow
                  key={`${entry.therapist_type} ${entry.therapist_id ?? ''}`}
                  entry={entry}
                  isSelected={place > 0}
                  place={place}
                  hidesPrices={sameId(Number(shopDetail?.setting_price_display), 1)}
                  onPress={picker.choose}
                  onPressPhoto={({ therapist_id }) => setOpened(therapist_id)}
                  onPressHeart={picker.toggleFavourite}
                />
              );
            })}
        </BarredScrollView>
        <View style={styles.foot}>
          <MainButton
            label={t(isFromModalBooking ? 'Therapist.next' : 'ChoosePerson.search')}
            onPress={onPressSearch}
            eventName={AnalyticsName.qzn3243.r_nomination_search}
          />
        </View>
        {picker.isLoading && <LoadingComponent />}
        {!opened && errorBox}
      </View>
      {!!opened && (
        <ModalInfoTherapist
          therapistId={opened}
          shopNo={shopDetail?.shop_id ?? shopDetail?.shop_no}
          shopId={shopId}
          onClose={() => setOpened(null)}
          // A calendar opens: nothing may cover it.
          onLeave={() => {
            hide();
            if (isFromModalBooking) dismissPopup();
          }}
          onError={picker.setError}
          isChange={isChange}
        >
          {errorBox}
        </ModalInfoTherapist>
      )}
    </Modal>
  );
}

const sheet = createDynamicStyle({
  sheet: { flex: 1, backgroundColor: page },
  foot: { paddingHorizontal: 16, paddingVertical: 12 },
});
