import { type ExpoConfig } from 'expo/config';

const androidServices = process.env.GOOGLE_SERVICES_FILE;
const iosServices = process.env.GOOGLE_SERVICES_FILE_IOS;
const build = process.env.BUILD_NUMBER || '1';
// Without any key Android ends the app when a map opens; with a wrong one the map stays empty.
const mapKey = process.env.GOOGLE_MAPS_ANDROID_KEY || 'missing';
const webSite = process.env.EXPO_PUBLIC_WEB_HOST;
const webHost = webSite && new URL(webSite).hostname;

// The pages of our web site that have a place in the app. All others stay with the browser: from
// there the app would only come back to itself.
const linkPaths = [
  '/launch_app',
  '/usr/shop/search',
  '/usr/customers/mypage',
  '/usr/customers/points',
  '/usr/customers/order',
  '/usr/customers/info',
  '/usr/couponqr',
  '/shopadd',
];
const shopPages = '/usr/shop/detail/';

// The App Store takes no build without a text for each thing that a library could ask for.
const unused = 'このアプリでは使用しません。';

const config: ExpoConfig = {
  name: 'べるもら',
  slug: 'velmora-app',
  version: '3.12.1',
  orientation: 'portrait',
  icon: './src/assets/icon.png',
  scheme: 'tovaku',
  userInterfaceStyle: 'automatic',
  android: {
    package: 'jp.velmora.app',
    versionCode: Number(build),
    adaptiveIcon: {
      foregroundImage: './src/assets/adaptive-icon.png',
      monochromeImage: './src/assets/monochrome-icon.png',
      backgroundColor: '#ffffff',
    },
    googleServicesFile: androidServices,
    config: { googleMaps: { apiKey: mapKey } },
    intentFilters: webHost
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: [
              ...linkPaths.map((path) => ({ scheme: 'https', host: webHost, path })),
              { scheme: 'https', host: webHost, pathPrefix: shopPages },
            ],
          },
        ]
      : [],
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'CAMERA', 'POST_NOTIFICATIONS'],
    // Libraries ask for them, for what we don't use them for.
    blockedPermissions: [
      'READ_CALENDAR',
      'WRITE_CALENDAR',
      'READ_EXTERNAL_STORAGE',
      'WRITE_EXTERNAL_STORAGE',
      'SYSTEM_ALERT_WINDOW',
      'WRITE_SETTINGS',
      'com.google.android.gms.permission.AD_ID',
    ],
  },
  ios: {
    bundleIdentifier: 'jp.velmora.app',
    buildNumber: build,
    supportsTablet: true,
    // Otherwise a tablet could turn the app.
    requireFullScreen: true,
    config: { usesNonExemptEncryption: false },
    googleServicesFile: iosServices,
    associatedDomains: webHost ? [`applinks:${webHost}`] : undefined,
    // The system's own forms and menus take their language from here.
    infoPlist: {
      CFBundleDevelopmentRegion: 'ja',
      CFBundleLocalizations: ['ja'],
      LSApplicationQueriesSchemes: ['paypay'],
      NSPhotoLibraryUsageDescription: unused,
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/favicon.png' },
  plugins: [
    [
      'expo-build-properties',
      {
        // Without it Android doesn't tell whether the app is there that customers pay with.
        android: { manifestQueries: { package: ['jp.ne.paypay.android.app'] } },
        ios: {
          // The push service's iOS part can't be linked in any other way.
          useFrameworks: 'dynamic',
          // Built with Xcode 27, the app ends at its start on iOS 27 without it.
          enableSceneSupport: true,
        },
      },
    ],
    [
      'expo-splash-screen',
      {
        image: './src/assets/splash.png',
        imageWidth: 220,
        backgroundColor: '#ffffff',
        dark: { backgroundColor: '#141A25' },
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: '近くの店舗を探すために、現在地を使用します。',
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: unused,
      },
    ],
    [
      'expo-camera',
      {
        cameraPermission: '店舗やクーポンのQRコードを読み取るために、カメラを使用します。',
        microphonePermission: unused,
        recordAudioAndroid: false,
      },
    ],
    [
      'expo-calendar',
      {
        calendarPermission: 'ご予約をカレンダーに追加するために使用します。',
        remindersPermission: unused,
      },
    ],
    ['expo-notifications', { icon: './src/assets/notification-icon.png', color: '#FBC422' }],
    // Puts that colour in place of its own; it has to stand below.
    '@react-native-firebase/messaging',
    ['@react-native-firebase/analytics', { ios: { withoutAdIdSupport: true } }],
    ['expo-secure-store', { faceIDPermission: unused }],
    // What receipts are.
    ['react-native-file-viewer-turbo', { mimeTypes: ['application/pdf'] }],
    'expo-sqlite',
    './plugins/withAndroidChanges.ts',
    ...(androidServices || iosServices ? ['@react-native-firebase/app'] : []),
  ],
  extra: {},
};

export default config;
