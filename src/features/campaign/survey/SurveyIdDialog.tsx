import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { toBase64 } from '@/data/util/codecs';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { FieldMessage } from '@/ui/FieldMessage';
import { field, font, TARGET } from '@/ui/look';
import { POPUP_WIDTH } from '@/ui/popup/host';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { MainButton, SecondaryButton, InputText as TextField } from '@/ui/UiKit';

interface Props {
  /** The ID, in Base64. */
  password: string;
  onRight: () => void;
  onClose: () => void;
}

/** Asks for the ID that a shop has given to those who may take the survey. */
export function SurveyIdDialog({ password, onRight, onClose }: Props) {
  const styles = useStyles(sheet);
  const [id, setId] = useState('');
  const [isWrong, setWrong] = useState(false);

  const submit = () => {
    if (toBase64(id.trim()) === password) {
      onClose();
      onRight();
    } else {
      setWrong(true);
      setId('');
    }
  };

  return (
    <ScreenPopup onBack={onClose} onBeside={onClose}>
      <AboveKeyboard>
        <NoticeCard title={t('Survey.nameModalSurveyID')}>
          <View style={styles.form}>
            <TextField
              accessibilityLabel={t('Survey.idCustomer')}
              placeholder={t('Survey.idCustomer')}
              autoCapitalize="none"
              value={id}
              onChangeText={setId}
              onSubmitEditing={submit}
              containerStyle={styles.field}
              style={styles.input}
            />
            <FieldMessage>{isWrong ? t('Survey.wrongId') : undefined}</FieldMessage>
            <MainButton label={t('Survey.submitIdCustomer')} onPress={submit} />
            <SecondaryButton label={t('Survey.backHome')} onPress={onClose} />
          </View>
        </NoticeCard>
      </AboveKeyboard>
    </ScreenPopup>
  );
}

const sheet = createDynamicStyle({
  form: { width: POPUP_WIDTH - 40, gap: 12 },
  field: { ...field, flexGrow: 0, flexBasis: TARGET },
  input: { paddingHorizontal: 12, fontSize: font.body },
});
