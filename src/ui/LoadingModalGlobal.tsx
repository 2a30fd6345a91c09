import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { register } from '@/data/ports';

import { createBoard } from './board';
import { LoadingComponent } from './Loading';
import { TopLayer } from './Modal';
import { shownPopup } from './popup/host';
import { useWindow } from './windows';

const visible = createBoard(false);

function Overlay() {
  const shown = visible.useValue();
  const popup = shownPopup.useValue();
  useWindow(shown);
  useEffect(() => () => visible.write(false), []);
  // An alert shown during a wait has to be answered.
  if (!shown || popup) return null;
  return (
    <TopLayer>
      <LoadingComponent style={styles.window} />
    </TopLayer>
  );
}

/** The app-wide overlay, mounted once at the root. A switch, not a counter. */
export const LoadingModalGlobal = Object.assign(Overlay, {
  show: () => visible.write(true),
  hide: () => visible.write(false),
});

register({ overlay: LoadingModalGlobal });

const styles = StyleSheet.create({ window: { zIndex: 900 } });
