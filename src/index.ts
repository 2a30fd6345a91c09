import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';

import '@/data/util/runtimeFlags';
import { ignoreKnownWarnings } from '@/navigation/knownWarnings';
import { ignoreStrayTaps } from '@/platform/doubleTap';
import { ignoreBackgroundMessages } from '@/platform/push';
import { keepSplash } from '@/platform/splash';
import { followStandIn } from '@/platform/standIn';
import { HeadlessCheck } from '@/shell/App';
import { reportUnhandledFailures } from '@/shell/unhandledFailures';

if (__DEV__) ignoreKnownWarnings();
keepSplash();
followStandIn();
reportUnhandledFailures();
ignoreBackgroundMessages();
ignoreStrayTaps();
AppRegistry.registerComponent('VelmoraApp', () => HeadlessCheck);
registerRootComponent(HeadlessCheck);
// Needed next: it comes while the app asks for the state of the service.
import('@/features/home/TopScreen').catch(() => undefined);
