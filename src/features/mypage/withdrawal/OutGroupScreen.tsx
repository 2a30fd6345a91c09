import { useState } from 'react';
import { View } from 'react-native';

import { updateHearingReasonsUser } from '@/data/api/account';
import { useStyles } from '@/data/store/hooks';
import { FormPage } from '@/features/auth/shared/FormPage';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { disabled, field, font } from '@/ui/look';
import { InputText, MainButton, SecondaryButton, Text } from '@/ui/UiKit';

import { CheckBoxVer2 } from './CheckBoxVer2';
import { hearingOf, reasons, type Reason } from './reasons';
import { useLeaving } from './useLeaving';
import { Warning } from './Warning';

const LONGEST = 999;

/** Ends the membership; the chain asks why. */
export function OutGroupScreen() {
  const styles = useStyles(sheet);
  const [ticked, setTicked] = useState<Reason[]>([]);
  const [text, setText] = useState('');
  const isOther = ticked.includes('others');
  const { isSending, askToLeave } = useLeaving(() =>
    updateHearingReasonsUser(hearingOf(ticked, text)),
  );

  const tick = (reason: Reason, isOn: boolean) => {
    setTicked((before) =>
      isOn ? [...before, reason] : before.filter((other) => other !== reason),
    );
    if (reason === 'others') setText('');
  };

  return (
    <FormPage title={t('UserInfo.titlePageDelAcc')} isBusy={isSending}>
      <Warning />
      <Text accessibilityRole="header" style={styles.heading}>
        {t('Withdrawal.question')}
      </Text>
      {reasons.map(([reason, title]) => (
        <CheckBoxVer2
          key={reason}
          title={title}
          isSelected={ticked.includes(reason)}
          setIsSelected={(isOn) => tick(reason, isOn)}
        />
      ))}
      <InputText
        accessibilityLabel={t('Withdrawal.otherReason')}
        placeholder={t('Withdrawal.otherReasonHint')}
        multiline
        maxLength={LONGEST}
        editable={isOther}
        value={text}
        onChangeText={setText}
        containerStyle={[styles.box, !isOther && styles.off]}
        style={styles.input}
      />
      <View style={styles.buttons}>
        <SecondaryButton label={t('UserInfo.cancel')} onPress={() => NavigationHelper.goBack()} />
        <MainButton
          label={t('UserInfo.confirmDel')}
          disable={ticked.length === 0}
          onPress={askToLeave}
        />
      </View>
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  heading: { marginTop: 28, marginBottom: 8, fontSize: font.heading, fontWeight: 'bold' },
  box: { ...field, flexGrow: 0, flexShrink: 0, flexBasis: 'auto', marginTop: 8, padding: 12 },
  off: { backgroundColor: disabled.ground },
  input: { minHeight: 96, textAlignVertical: 'top' },
  buttons: { marginTop: 28, gap: 12 },
});
