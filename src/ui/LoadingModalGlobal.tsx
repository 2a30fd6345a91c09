import { useEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { register } from '@/data/ports';

import { createBoard } from './board';
import { passBy, takeFocus } from './focus';
import { LoadingComponent } from './Loading';
import { TopLayer } from './Modal';
import { shownPopup } from './popup/host';
import { useWindow } from './windows';

const visible = createBoard(false);

function Overlay({ children }: { children: ReactNode }) {
  const shown = visible.useValue();
  const popup = shownPopup.useValue();
  useWindow(shown);
  useEffect(() => () => visible.write(false), []);
  // An alert shown during a wait has to be answered.
  const isOpen = shown && !popup;

  const below = useRef<View>(null);
  useEffect(() => {
    if (!isOpen) return undefined;
    const giveBack = takeFocus(null);
    const covered = below.current;
    passBy(covered, true);
    return () => {
      passBy(covered, false);
      giveBack();
    };
  }, [isOpen]);

  return (
    <>
      <View ref={below} aria-hidden={isOpen} style={styles.below}>
        {children}
      </View>
      {isOpen && (
        <TopLayer>
          <LoadingComponent style={styles.window} />
        </TopLayer>
      )}
    </>
  );
}

/**
 * The app-wide overlay, around all that it covers: no finger, key or screen reader presses anything there.
 * A switch, not a counter.
 */
export const LoadingModalGlobal = Object.assign(Overlay, {
  show: () => visible.write(true),
  hide: () => visible.write(false),
});

register({ overlay: LoadingModalGlobal });

const styles = StyleSheet.create({ below: { flex: 1 }, window: { zIndex: 900 } });
