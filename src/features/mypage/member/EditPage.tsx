import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { FormPage } from '@/features/auth/shared/FormPage';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, radius } from '@/ui/look';
import { Icon, IconButton, MainButton, SecondaryButton, Text } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

import type { useMemberEdit } from './useMemberEdit';

interface Props {
  title: string;
  edit: Pick<ReturnType<typeof useMemberEdit<never>>, 'banner' | 'closeBanner'> & {
    form: Pick<ReturnType<typeof useMemberEdit<never>>['form'], 'page' | 'isSending' | 'submit'>;
  };
  /** There is nothing to save. */
  isUnchanged?: boolean;
  children: ReactNode;
}

/** The frame of the screens that change one detail of the member. */
export function EditPage({
  title,
  edit: { form, banner, closeBanner },
  isUnchanged = false,
  children,
}: Props) {
  const styles = useStyles(sheet);
  useAnnounced(banner);
  return (
    <FormPage form={form} title={title}>
      {!!banner && (
        <View accessibilityRole="alert" style={styles.banner}>
          <Text style={styles.bannerText}>{banner}</Text>
          <IconButton accessibilityLabel={t('Kit.close')} onPress={closeBanner}>
            <Icon name="close" size={16} color={styles.bannerText.color} />
          </IconButton>
        </View>
      )}
      {children}
      <View style={styles.buttons}>
        <MainButton label={t('UserInfo.changeInfo')} disable={isUnchanged} onPress={form.submit} />
        <SecondaryButton label={t('UserInfo.cancel')} onPress={() => NavigationHelper.goBack()} />
      </View>
    </FormPage>
  );
}

const sheet = createDynamicStyle({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 20,
    paddingLeft: 16,
    borderRadius: radius.field,
    backgroundColor: '#DDF3E1',
  },
  bannerText: { flex: 1, fontSize: font.body, fontWeight: 'bold', color: '#1E6B33' },
  buttons: { marginTop: 24, gap: 12 },
});
