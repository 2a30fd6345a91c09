import { Opener } from '@/ui/gallery/Sample';

import { samples } from './samples';

/** Each opens in the app itself, over the home. */
export const ScreenSamples = () =>
  Object.keys(samples).map((name) => (
    <Opener key={name} label={name} onPress={() => document.location.assign(`/?open=${name}`)} />
  ));
