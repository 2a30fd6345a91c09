import type { ReactNode } from 'react';
import { Image, View } from 'react-native';

import { isWithoutPosition } from '@/data/shops/position';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { openLocationSettings } from '@/features/search/position/openLocationSettings';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, card, radius } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

interface Props {
  /** Tells also of a missing position. */
  needsPosition?: boolean;
  button?: string;
}

/** Why there may be no shops: no connection, or no position. */
export function CheckPermissionComponent({
  needsPosition = false,
  button = t('TopScreen.refresh'),
}: Props) {
  const styles = useStyles(sheet);
  const isLoading = useAppSelector(
    ({ stack }) => stack.dataHome.loading === Constant.LoadingType.Loading,
  );
  const isOffline = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect === false);
  const isPositionMissing = useAppSelector(isWithoutPosition) && needsPosition;
  if (isLoading || (!isOffline && !isPositionMissing)) return null;

  return (
    <Notice
      text={isOffline ? t('TopScreen.errorInternetOff') : t('TopScreen.errorLocationOff')}
      button={button}
      onPress={() => openLocationSettings(!isOffline)}
    >
      {isOffline ? (
        // Drawn, as a browser can't fetch a picture any more.
        <Icon name="offline" size={32} color={Colors.persimmon} />
      ) : (
        <Image source={Images.ICON_USER_LOCATION} resizeMode="contain" style={styles.icon} />
      )}
    </Notice>
  );
}

/** For a failed load of the home. Without a connection the notice above says it all. */
export function FailureNotice({ onRetry }: { onRetry: () => unknown }) {
  const isOffline = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect === false);
  if (isOffline) return null;
  return (
    <Notice text={t('Kit.loadFailed')} button={t('Kit.retry')} onPress={onRetry}>
      <Icon name="reload" size={28} color={Colors.persimmon} />
    </Notice>
  );
}

interface NoticeProps {
  text: string;
  button: string;
  onPress: () => unknown;
  /** The sign before the text. */
  children: ReactNode;
}

function Notice({ text, button, onPress, children }: NoticeProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.notice}>
      {children}
      <Text style={styles.text}>{text}</Text>
      <Touchable onPress={onPress} style={styles.button}>
        <Text style={styles.buttonText}>{button}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  notice: {
    ...card,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
  },
  icon: { width: 32, height: 32 },
  text: { flex: 1, fontSize: textSize(13), lineHeight: textSize(19) },
  button: {
    minWidth: 64,
    minHeight: 44,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
  },
  buttonText: { fontSize: textSize(13), fontWeight: 'bold', color: accentText },
});
