import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { dispatch } from '@/data/access';
import { updateInfoUser } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { getUserInfoAction, updateUserInfo } from '@/data/store/actions/auth';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { responseSuccess } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useNewest } from '@/data/util/useNewest';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font, hairline, page, quietText, TARGET } from '@/ui/look';
import { Icon, NavBar, SecondaryButton, SwitchRow, Text, Touchable } from '@/ui/UiKit';

import { addressText, genderText } from './member.rules';
import './routes';

/** The member's details, each with the way to change it. */
export function MemberInfo() {
  const styles = useStyles(sheet);
  const member = useAppSelector(({ auth }) => auth.userInfo) ?? {};
  const { name, gender, birth_date, email, phone_no } = member;

  const visit = useVisit();
  useEffect(() => {
    if (visit > 0) dispatch(getUserInfoAction());
  }, [visit]);

  return (
    <View style={styles.screen}>
      <NavBar title={t('MenuLeft.confirm_information')} />
      <ScrollView contentContainerStyle={styles.content}>
        <Row
          label={`${t('UserInfo.nameUser')}:`}
          value={name}
          onChange={() => NavigationHelper.navigate('ChangeNameUser', { infoDetail: { name } })}
        />
        <Row
          label={`${t('UserInfo.gender')}:`}
          value={genderText(gender)}
          onChange={() =>
            NavigationHelper.navigate('ChangeGenderUserScreen', { infoDetail: { gender } })
          }
        />
        <Row
          label={`${t('UserInfo.birthday')}:`}
          value={birth_date}
          onChange={() =>
            NavigationHelper.navigate('ChangeDOBUserScreen', { infoDetail: { birth_date } })
          }
        />
        <Row label={t('UserInfo.card_no')} value={member.members_card_no} />
        <Row
          label={`${t('UserInfo.mail')}:`}
          value={email}
          onChange={() =>
            NavigationHelper.navigate('ChangeMailUserScreen', { infoDetail: { email } })
          }
        />
        <Row
          label={`${t('UserInfo.password')}:`}
          value="*******"
          onChange={() => NavigationHelper.navigate('ChangePasswordScreen')}
        />
        <Row
          label={`${t('UserInfo.street')}:`}
          value={addressText(member)}
          onChange={() => NavigationHelper.navigate('ChangeAddressScreen')}
        />
        <Row
          label={`${t('UserInfo.phone_no')}:`}
          value={phone_no}
          onChange={() =>
            NavigationHelper.navigate('ChangePhoneNumberScreen', { infoDetail: { phone_no } })
          }
        />
        <Newsletter isWanted={isTrue(member.mailflg)} />
        <SecondaryButton
          label={t('UserInfo.unSubscribe')}
          onPress={() => NavigationHelper.navigate('DeleteAccountUserScreen')}
          style={styles.leave}
        />
      </ScrollView>
    </View>
  );
}

interface RowProps {
  label: string;
  value?: string;
  onChange?: () => void;
}

function Row({ label, value, onChange }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.value}>{value}</Text>
      </View>
      {!!onChange && (
        <Touchable
          accessibilityLabel={`${label}${t('UserInfo.changeInfo')}`}
          onPress={onChange}
          style={styles.change}
        >
          <Text style={styles.changeText}>{t('UserInfo.changeInfo')}</Text>
          <Icon name="angle-right" size={14} color={styles.changeText.color} />
        </Touchable>
      )}
    </View>
  );
}

/** Turns at once, and back when the server doesn't take it. */
function Newsletter({ isWanted }: { isWanted: boolean }) {
  const [wish, setWish] = useState<boolean>();
  const begin = useNewest();
  const change = async (isOn: boolean) => {
    const isNewest = begin();
    const mailflg = Number(isOn);
    setWish(isOn);
    try {
      const answer = await updateInfoUser({ page: CHANGE_USER_INFO_TYPE.CHANGE_MAILFLG, mailflg });
      if (responseSuccess(answer) && isNewest()) dispatch(updateUserInfo({ mailflg }));
    } catch (failure) {
      tellFailure(failure);
    } finally {
      if (isNewest()) setWish(undefined);
    }
  };
  return (
    <SwitchRow
      label={t('UserInfo.email_newsletter')}
      value={wish ?? isWanted}
      onChange={(isOn) => void change(isOn)}
    />
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { padding: 16, paddingBottom: 40, gap: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderStyle: 'dotted',
    borderBottomColor: hairline,
  },
  texts: { flex: 1, gap: 4 },
  label: { fontSize: font.small, color: quietText },
  value: { fontSize: font.body },
  change: { minHeight: TARGET, flexDirection: 'row', alignItems: 'center', gap: 4 },
  changeText: { fontSize: font.small, fontWeight: 'bold', color: accentText },
  leave: { marginTop: 16 },
});
