import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { Colors } from '@/resources/colors';
import { heightPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { accentText, font, hairline, page, quietText, radius, sheetBar } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { MainButton, LoadingComponent, LoadState, Retry, Text, Touchable } from '@/ui/UiKit';

import { CustomListComponent } from './CustomListComponent';
import { bodyCourse, getItemStatus, rowsOf } from './minutes.rules';
import { ModalShowMessageError } from './ModalShowMessageError';
import { useChangePackage, type ChangePackageProps } from './useChangePackage';

/** Distributes one person's minutes over parts of the body. */
export function ModalChangePackage(props: ChangePackageProps) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { distribution, choose, firstBody, price, notice, ...change } = useChangePackage(props);
  const rows = rowsOf(distribution);
  const body = bodyCourse(distribution);
  const { isReadingMenus, menus, readMenus } = props.loaded;
  // The courses are read with the first person's menus.
  const unread = menus[0] ? 'empty' : 'error';
  const status = isReadingMenus ? 'loading' : unread;
  const isHidden = isTrue(props.reservation.shop.setting_price_display);
  const amount = price.data === undefined ? '-' : formatNumberToMoney(price.data, ',', '0');

  return (
    <Modal animationType="slide" onRequestClose={() => undefined}>
      <View style={styles.window}>
        <View style={styles.sheet}>
          <View style={styles.bar}>
            <Text accessibilityRole="header" style={styles.title}>
              {t('completeBooking.individualMenuSettings')}
            </Text>
            <Touchable onPress={props.onClose} style={styles.close}>
              <Text style={styles.closeLabel}>{t('completeBooking.close')}</Text>
            </Touchable>
          </View>
          <ScrollView contentContainerStyle={styles.content}>
            <Text style={styles.minutes}>
              {`${t('ChoosePerson.treatment_time')}     ${distribution.total}${t('ChoosePerson.minutes')}`}
            </Text>
            <LoadState
              status={rows.length > 0 ? 'ready' : status}
              onRetry={() => readMenus(props.reservation)}
            >
              {rows.map((row) => {
                const isBody = sameId(row.category.category_id, firstBody);
                return (
                  <CustomListComponent
                    key={String(row.category.category_id)}
                    row={row}
                    isBody={isBody}
                    shown={row.items.findIndex(
                      (item) => Number(item.treatment_minutes) === Number(body?.treatment_minutes),
                    )}
                    getItemStatus={(item) => getItemStatus(distribution, row.category, item)}
                    onPress={({ next }) => next && choose(next)}
                  />
                );
              })}
            </LoadState>
          </ScrollView>
          <View style={[styles.foot, { paddingBottom: 12 + bottom }]}>
            {price.status === 'error' && !isHidden ? (
              <Retry onPress={price.reload} />
            ) : (
              <Text style={styles.price}>
                {t('completeBooking.amount_yen', { value: isHidden ? t('txtHidePrice') : amount })}
              </Text>
            )}
            {!!change.priceNote && <Text style={styles.note}>{change.priceNote}</Text>}
            <FieldMessage>
              {rows.length > 0 && !change.canSave ? t('MenuChoice.splitMissing') : undefined}
            </FieldMessage>
            <MainButton
              label={t('ChoosePerson.select')}
              disable={!change.canSave}
              onPress={change.savePackage}
            />
          </View>
          {change.isBusy && <LoadingComponent />}
        </View>
      </View>
      {!!notice && <ModalShowMessageError {...notice} onClose={change.closeNotice} />}
    </Modal>
  );
}

const sheet = createDynamicStyle({
  window: { flex: 1, justifyContent: 'flex-end', backgroundColor: Colors.lightFade },
  sheet: {
    height: heightPercentageToDP(80),
    overflow: 'hidden',
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: page,
  },
  bar: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    backgroundColor: sheetBar,
  },
  title: { flex: 1, fontSize: font.heading, fontWeight: 'bold' },
  close: { minWidth: 60, minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  closeLabel: { fontSize: font.body, color: accentText },
  content: { padding: 16 },
  minutes: { fontSize: font.body },
  foot: {
    gap: 10,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
  },
  price: { textAlign: 'right', fontSize: font.heading, fontWeight: 'bold' },
  note: { textAlign: 'right', fontSize: font.note, color: quietText },
});
