import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { openSettings } from '@/platform/links';
import { CodeScanner, type CodeScannerProps } from '@/platform/scanner';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';

import { MainButton } from './Button';
import { Icon } from './Icon';
import { page } from './look';
import { ScanFrame } from './ScanFrame';
import { Text } from './Text';

interface Props extends Pick<CodeScannerProps, 'onCode' | 'isActive'> {
  /** What to hold before the camera. */
  hint: string;
  /** Why the code in the picture is of no use here. */
  notice?: string;
  /** What can be done here without a camera. */
  otherwise?: ReactNode;
  /** Room below the hint, for the phone's own buttons. */
  bottom?: number;
}

/** The camera's picture with the place for a code; without a camera the way on. */
export function ScannerView({ hint, notice, otherwise, bottom = 0, ...camera }: Props) {
  const styles = useStyles(sheet);
  return (
    <CodeScanner
      {...camera}
      fallback={(reason) => <NoCamera reason={reason}>{otherwise}</NoCamera>}
    >
      <ScanFrame />
      <View style={[styles.band, { paddingBottom: bottom + 18 }]}>
        <View accessibilityLiveRegion="polite">
          {!!notice && <Text style={[styles.text, styles.notice]}>{notice}</Text>}
        </View>
        <Text style={styles.text}>{hint}</Text>
      </View>
    </CodeScanner>
  );
}

interface NoCameraProps {
  reason: 'forbidden' | 'missing';
  children: ReactNode;
}

function NoCamera({ reason, children }: NoCameraProps) {
  const styles = useStyles(sheet);
  const isForbidden = reason === 'forbidden';
  return (
    <View style={styles.noCamera}>
      <Icon name="camera" size={52} weight={1.5} color={Colors.persimmon} />
      <Text style={styles.noCameraText}>
        {t(isForbidden ? 'Request.message_camera' : 'ExperienceTab.noCamera')}
      </Text>
      {isForbidden && (
        <MainButton
          label={t('TopScreen.openSetting')}
          onPress={() => openSettings().catch(() => undefined)}
        />
      )}
      {children}
    </View>
  );
}

const sheet = createDynamicStyle({
  band: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    gap: 6,
    paddingTop: 18,
    paddingHorizontal: 16,
    backgroundColor: Colors.bgBlackTransparent,
  },
  text: { textAlign: 'center', fontSize: textSize(15), color: Colors.white },
  notice: { fontWeight: 'bold' },
  noCamera: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    padding: 32,
    backgroundColor: page,
  },
  noCameraText: { textAlign: 'center', fontSize: textSize(15), lineHeight: textSize(25) },
});
