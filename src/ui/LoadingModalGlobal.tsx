import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { register } from '@/data/ports';

import { createBoard } from './board';
import { ignorePresses } from './focus';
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
  useEffect(() => (isOpen ? ignorePresses() : undefined), [isOpen]);

  return (
    <>
      <View
        importantForAccessibility={isOpen ? 'no-hide-descendants' : 'auto'}
        style={styles.below}
      >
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
