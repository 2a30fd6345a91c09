import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { register } from '@/data/ports';

import { createBoard } from './board';
import { LoadingComponent } from './Loading';

const visible = createBoard(false);

function Overlay() {
  const shown = visible.useValue();
  useEffect(() => () => visible.write(false), []);
  return shown ? <LoadingComponent style={styles.window} /> : null;
}

/** The app-wide overlay, mounted once at the root. A switch, not a counter. */
export const LoadingModalGlobal = Object.assign(Overlay, {
  show: () => visible.write(true),
  hide: () => visible.write(false),
});

register({ overlay: LoadingModalGlobal });

// Below the popup host: an alert shown during a wait has to be answered.
const styles = StyleSheet.create({ window: { zIndex: 900 } });
