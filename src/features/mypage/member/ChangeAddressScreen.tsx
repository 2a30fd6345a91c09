import { useRef } from 'react';
import { Keyboard, View } from 'react-native';

import { updateAddressUser } from '@/data/api/account';
import { getStreetsList } from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isEmpty, sameId } from '@/data/util/compare';
import { listOf } from '@/data/util/response';
import { FormField } from '@/features/auth/shared/fields';
import { Colors } from '@/resources/colors';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { field, font, TARGET } from '@/ui/look';
import { Spinner } from '@/ui/Spinner';
import { FieldLabel, Icon, Retry, type SheetHandle, Text, Touchable } from '@/ui/UiKit';
import { ModalPickerComponent } from '@/ui/wheel/ModalPickerComponent';

import { EditPage } from './EditPage';
import { useMemberEdit } from './useMemberEdit';

/** Without a chosen prefecture nothing can be saved: the old one would be lost. */
export function ChangeAddressScreen() {
  const styles = useStyles(sheet);
  const picker = useRef<SheetHandle>(null);
  const { pref_id, city, street } = useAppSelector(({ auth }) => auth.userInfo) ?? {};
  const known = { pref: pref_id ?? '', city: city ?? '', street: street ?? '' };
  const edit = useMemberEdit({
    initialValues: known,
    judged: ['city', 'street'],
    save: ({ pref, ...rest }) =>
      updateAddressUser({ page: CHANGE_USER_INFO_TYPE.CHANGE_ADDRESS, pref_id: pref, ...rest }),
    taken: ({ pref, ...rest }) => ({ pref_id: pref, ...rest }),
    success: t('UserInfo.changeAddressSuccess'),
  });
  const { form } = edit;
  const { values } = form;

  const { data, status, reload } = useRead('prefectures', () => listOf(getStreetsList()));
  const options = (data ?? []).map(({ Pref: { api_pref_id = '', name } }) => ({
    value: api_pref_id,
    label: name,
  }));
  const chosen = options.findIndex(({ value }) => sameId(value, values.pref));

  return (
    <EditPage
      title={t('UserInfo.streetPage')}
      edit={edit}
      isUnchanged={
        chosen < 0 ||
        (sameId(values.pref, known.pref) &&
          values.city === known.city &&
          values.street === known.street)
      }
    >
      <FieldLabel>{t('UserInfo.titleAddress')}</FieldLabel>
      <View style={styles.part}>
        {status === 'error' ? (
          <Retry onPress={reload} />
        ) : (
          <Touchable
            accessibilityLabel={`${t('UserInfo.titleAddress')} ${options[chosen]?.label ?? ''}`}
            disable={isEmpty(options)}
            onPress={() => {
              Keyboard.dismiss();
              picker.current?.open();
            }}
            style={styles.box}
          >
            <Text style={styles.name}>{options[chosen]?.label}</Text>
            {status === 'loading' ? (
              <Spinner color={Colors.grey} />
            ) : (
              <Icon name="angle-down" size={16} color={Colors.grey} />
            )}
          </Touchable>
        )}
      </View>
      <FormField
        form={form}
        name="city"
        label={t('UserInfo.titleCity')}
        hint={t('UserInfo.titldeCityDetail')}
        placeholder={t('UserInfo.titleCity')}
      />
      <FormField
        form={form}
        name="street"
        label={t('UserInfo.titleBuilding')}
        hint={t('UserInfo.titleBuildingDetail')}
        placeholder={t('UserInfo.titleBuilding')}
      />
      <ModalPickerComponent
        modalPickerRef={picker}
        label={t('UserInfo.titleAddress')}
        data={options}
        activeItem={({ item }) => form.set('pref', item.value)}
        onPress={() => picker.current?.close()}
      />
    </EditPage>
  );
}

const sheet = createDynamicStyle({
  part: { marginBottom: 20 },
  box: {
    ...field,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
  },
  name: { flex: 1, fontSize: font.body },
});
