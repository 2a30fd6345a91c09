import { CameraView, useCameraPermissions, type BarcodeType } from 'expo-camera';
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { addForegroundListener } from './appState';
import { prepareDecoder } from './codeDecoder';

export interface CodeScannerProps {
  /** Gets the text of each code that is seen, again and again while it is in the picture. */
  onCode: (text: string) => void;
  /** The camera rests while another screen is in front. */
  isActive?: boolean;
  /** In place of the picture when the camera may not be used or there is none. */
  fallback?: (reason: 'forbidden' | 'missing') => ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Over the picture. */
  children?: ReactNode;
}

const settings: { barcodeTypes: BarcodeType[] } = {
  barcodeTypes: ['qr', 'code128', 'code39', 'ean13'],
};

/** Asks once when the scanner opens, and again only after a permission was taken back. */
function useCameraAllowed(): boolean | undefined {
  const [permission, ask, read] = useCameraPermissions();
  const isAllowed = permission?.granted;

  const latest = useRef({ ask, read });
  useEffect(() => {
    latest.current = { ask, read };
  });
  const [hasAsked, setAsked] = useState(false);
  useEffect(() => {
    if (isAllowed !== false) return;
    const done = () => setAsked(true);
    latest.current.ask().then(done, done);
  }, [isAllowed]);
  // The permission may have been given in the system settings.
  useEffect(
    () => addForegroundListener(() => void latest.current.read().catch(() => undefined)),
    [],
  );

  return isAllowed || (hasAsked ? false : undefined);
}

/** The back camera's picture, in which codes are read. */
export function CodeScanner({
  onCode,
  isActive = true,
  fallback,
  style,
  children,
}: CodeScannerProps) {
  const isAllowed = useCameraAllowed();
  const [isPrepared, setPrepared] = useState(false);
  const [hasNoCamera, setNoCamera] = useState(false);
  useEffect(() => {
    prepareDecoder().then(
      () => setPrepared(true),
      () => setNoCamera(true),
    );
  }, []);

  // In browsers the camera goes on calling the function that it was started with.
  const latest = useRef(onCode);
  useEffect(() => {
    latest.current = onCode;
  });
  const [read] = useState(
    () =>
      ({ data }: { data: string }) =>
        latest.current(data),
  );

  if (hasNoCamera) return fallback?.('missing');
  if (isAllowed === false) return fallback?.('forbidden');
  return (
    <View style={[styles.scanner, style]}>
      {isAllowed && isPrepared && isActive && (
        <CameraView
          facing="back"
          barcodeScannerSettings={settings}
          onBarcodeScanned={read}
          onMountError={() => setNoCamera(true)}
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  scanner: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
});
