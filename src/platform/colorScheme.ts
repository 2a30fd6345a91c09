import { Appearance } from 'react-native';

/** The system's setting at this moment; nothing when it states none. */
export function getColorScheme(): 'light' | 'dark' | undefined {
  const scheme = Appearance.getColorScheme();
  return scheme === 'light' || scheme === 'dark' ? scheme : undefined;
}
