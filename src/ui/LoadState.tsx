import type { ReactNode } from 'react';
import {
  Image,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';

import { MainButton } from './Button';
import { font, accentText, quietText, TARGET } from './look';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { Touchable } from './Touchable';

interface EmptyStateProps {
  title: string;
  description?: string;
  image?: ImageSourcePropType;
  /** Label and press of the way on. */
  button?: string;
  onPress?: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** Says that there is nothing here, and what to do about it. */
export function EmptyState({ title, description, image, button, onPress, style }: EmptyStateProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.box, style]}>
      {!!image && <Image source={image} resizeMode="contain" style={styles.image} />}
      <Text style={styles.title}>{title}</Text>
      {!!description && <Text style={styles.description}>{description}</Text>}
      {!!button && onPress && <MainButton label={button} onPress={onPress} style={styles.button} />}
    </View>
  );
}

interface RetryProps {
  text?: string;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** For a part of a screen that could not be read, where the rest is there. */
export function Retry({ text = t('Kit.loadFailed'), onPress, style }: RetryProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.retry, style]}>
      <Text style={styles.failed}>{text}</Text>
      <Touchable accessibilityRole="button" onPress={onPress} style={styles.again}>
        <Text style={styles.againText}>{t('Kit.retry')}</Text>
      </Touchable>
    </View>
  );
}

interface LoadStateProps {
  status: 'idle' | 'loading' | 'error' | 'empty' | 'ready';
  onRetry: () => unknown;
  /** Shown when the answer holds nothing. */
  empty?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** What was loaded. */
  children?: ReactNode;
}

/** One place for what a screen shows before, instead of and after its load. */
export function LoadState({ status, onRetry, empty, style, children }: LoadStateProps) {
  const styles = useStyles(sheet);
  if (status === 'ready') return children;
  if (status === 'empty') return empty ?? <EmptyState title={t('Kit.empty')} style={style} />;
  if (status === 'error') {
    return (
      <EmptyState
        title={t('Kit.loadFailed')}
        description={t('Kit.checkConnection')}
        button={t('Kit.retry')}
        onPress={onRetry}
        style={style}
      />
    );
  }
  return (
    <View style={[styles.box, style]}>
      <Spinner size="large" color={Colors.persimmon} />
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
    paddingVertical: scale(40),
  },
  image: { width: scale(120), height: scale(120), marginBottom: scale(16) },
  title: {
    textAlign: 'center',
    fontSize: textSize(17),
    lineHeight: textSize(24),
    fontWeight: 'bold',
  },
  description: {
    marginTop: scale(8),
    textAlign: 'center',
    fontSize: textSize(13),
    lineHeight: textSize(22),
    color: createDynamicValue(Colors.gray44, Colors.whiteSmoke),
  },
  retry: { alignItems: 'flex-start' },
  failed: { fontSize: font.small, color: quietText },
  again: { minHeight: TARGET, justifyContent: 'center' },
  againText: { fontSize: font.small, color: accentText, textDecorationLine: 'underline' },
  button: { width: 'auto', minWidth: 200, marginTop: scale(24) },
});
