import { type ExpoConfig } from 'expo/config';

const services = process.env.GOOGLE_SERVICES_FILE;
// Without any key Android ends the app when a map opens; with a wrong one the map stays empty.
const mapKey = process.env.GOOGLE_MAPS_ANDROID_KEY || 'missing';

const config: ExpoConfig = {
  name: 'VelmoraApp',
  slug: 'velmora-app',
  version: '3.12.1',
  orientation: 'portrait',
  icon: './src/assets/icon.png',
  scheme: 'tovaku',
  userInterfaceStyle: 'automatic',
  android: {
    package: 'jp.velmora.app',
    adaptiveIcon: {
      foregroundImage: './src/assets/adaptive-icon.png',
      backgroundColor: '#ffffff',
    },
    googleServicesFile: services,
    config: { googleMaps: { apiKey: mapKey } },
    permissions: [
      'ACCESS_FINE_LOCATION',
      'ACCESS_COARSE_LOCATION',
      'CAMERA',
      'POST_NOTIFICATIONS',
      'READ_CALENDAR',
      'WRITE_CALENDAR',
    ],
  },
  ios: { bundleIdentifier: 'jp.velmora.app', supportsTablet: true },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/favicon.png' },
  plugins: [
    [
      'expo-splash-screen',
      {
        image: './src/assets/splash.png',
        backgroundColor: '#ffffff',
        dark: { backgroundColor: '#141A25' },
      },
    ],
    [
      'expo-location',
      { locationWhenInUsePermission: '近くの店舗を探すために、現在地を使用します。' },
    ],
    [
      'expo-camera',
      {
        cameraPermission: '店舗やクーポンのQRコードを読み取るために、カメラを使用します。',
        recordAudioAndroid: false,
      },
    ],
    ['expo-calendar', { calendarPermission: 'ご予約をカレンダーに追加するために使用します。' }],
    // Its colour and channel come with the push service; set here too, they break the build.
    ['expo-notifications', { icon: './src/assets/notification-icon.png' }],
    'expo-secure-store',
    'expo-sqlite',
    'expo-font',
    ...(services ? ['@react-native-firebase/app'] : []),
  ],
  extra: {},
};

export default config;
