import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import '@/data/util/runtimeFlags';
import { ignoreBackgroundMessages } from '@/platform/push';
import { HeadlessCheck } from '@/shell/App';
import { reportUnhandledFailures } from '@/shell/unhandledFailures';

reportUnhandledFailures();
ignoreBackgroundMessages();
AppRegistry.registerComponent('VelmoraApp', () => HeadlessCheck);
registerRootComponent(HeadlessCheck);
