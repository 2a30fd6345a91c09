import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { openTab } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { realPhone } from '@/data/util/customer';
import { FormPage } from '@/features/auth/shared/FormPage';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { disabled, font, TARGET } from '@/ui/look';
import { NavBar, SecondaryButton, Text } from '@/ui/UiKit';

import { genderText } from '../member/member.rules';
import { CompactInputForm } from './CompactInputForm';
import { DetailRow, DetailWay } from './DetailRow';
import { birthMonthText, shapePostalCode } from './details.rules';
import { useDetails } from './useDetails';

/** The account's details, changed and saved together. */
export function DetailProfileScreen() {
  const styles = useStyles(sheet);
  const { member, form, isChanged } = useDetails();
  const { formProps, errors, set, place } = form;
  const save = {
    key: 'save',
    title: t('AccountDetails.titleRightSave'),
    enableTouch: isChanged,
    titleStyle: !isChanged && styles.off,
    onPress: form.submit,
  };

  return (
    <FormPage
      form={form}
      bar={
        <NavBar
          title={t('AccountDetails.titleScreen')}
          leftItems={t('AccountDetails.titleLeftBack')}
          rightItems={[save]}
        />
      }
    >
      <Text accessibilityRole="header" style={styles.title}>
        {t('AccountDetails.titleInfoDetails')}
      </Text>
      <View ref={place('email')}>
        <DetailRow label={t('AccountDetails.titleEmail')}>
          <CompactInputForm
            formProps={formProps}
            formKey="email"
            accessibilityLabel={t('AccountDetails.titleEmail')}
            placeholder={t('AccountDetails.titleEmail')}
            keyboardType="email-address"
            autoComplete="email"
            textContentType="emailAddress"
          />
        </DetailRow>
      </View>
      <Password form={form} name="newPassword" label={t('AccountDetails.titlePassword')} />
      <Password
        form={form}
        name="confirmPassword"
        label={t('AccountDetails.titleReInputPassword')}
      />
      <DetailRow label={t('AccountDetails.titleDob')} hint={t('AccountDetails.noteDoB')}>
        <Text style={styles.fixed}>{birthMonthText(member.birth_date)}</Text>
        <FieldMessage>{errors.birth_date}</FieldMessage>
      </DetailRow>
      <View ref={place('postalCode')}>
        <DetailRow label={t('AccountDetails.titlePostalCode')}>
          <CompactInputForm
            formProps={formProps}
            formKey="postalCode"
            accessibilityLabel={t('AccountDetails.titlePostalCode')}
            placeholder={t('AccountDetails.titlePostalCode')}
            keyboardType="number-pad"
            autoComplete="postal-code"
            onChangeText={(text) => set('postalCode', shapePostalCode(text))}
          />
        </DetailRow>
      </View>
      <DetailWay
        label={t('AccountDetails.titleGender')}
        value={genderText(member.gender)}
        onPress={() => openTab('TopScreen', ['ChangeGenderMypageScreen'])}
      />
      <DetailWay
        label={t('AccountDetails.titlePhone')}
        value={realPhone(member.phone_no) || t('AccountDetails.enterPhone')}
        onPress={() => openTab('TopScreen', ['VerifyCodePhoneScreen'])}
      />
      <SecondaryButton
        label={t('UserInfo.unSubscribe')}
        onPress={() => openTab('TopScreen', ['OutGroupScreen'])}
        style={spacing.leave}
      />
    </FormPage>
  );
}

interface PasswordProps {
  form: ReturnType<typeof useDetails>['form'];
  name: 'newPassword' | 'confirmPassword';
  label: string;
}

function Password({ form: { formProps, place }, name, label }: PasswordProps) {
  const [isHidden, setHidden] = useState(true);
  return (
    <View ref={place(name)}>
      <DetailRow label={label}>
        <CompactInputForm
          formProps={formProps}
          formKey={name}
          accessibilityLabel={label}
          placeholder={label}
          secureTextEntry={isHidden}
          autoComplete="new-password"
          textContentType="newPassword"
          rightButtonIcon={isHidden ? Images.ICON_EYE_OFF : Images.ICON_EYE}
          rightButtonLabel={t(isHidden ? 'Kit.showPassword' : 'Kit.hidePassword')}
          onRightButton={() => setHidden(!isHidden)}
        />
      </DetailRow>
    </View>
  );
}

const spacing = StyleSheet.create({ leave: { marginTop: 32 } });

const sheet = createDynamicStyle({
  title: { marginBottom: 12, fontSize: font.heading, fontWeight: 'bold' },
  fixed: { lineHeight: TARGET, fontSize: font.body },
  off: { color: disabled.text },
});
