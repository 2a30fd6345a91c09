import type { ExpoConfig } from 'expo/config';

import { inquiriUrl, webContactUs, webViewTessaro } from '@/data/util/webPages';
import { UNIVERSAL_LINKS } from '@/resources/constants/links';
import { Environment } from '@/resources/environment';

afterEach(() => {
  delete process.env.EXPO_PUBLIC_WEB_HOST;
  delete process.env.GOOGLE_SERVICES_FILE;
});

/** The configuration of a build with these settings. */
function configOf(settings: Record<string, string>): ExpoConfig {
  Object.assign(process.env, settings);
  let config!: ExpoConfig;
  jest.isolateModules(() => (config = jest.requireActual('../../app.config').default));
  return config;
}

test('links to a place in the app open it; pages that the app opens outside stay there', () => {
  const { android, ios } = configOf({ EXPO_PUBLIC_WEB_HOST: 'https://www.velmora.example' });
  const data = [android?.intentFilters?.[0].data ?? []].flat();
  const opensApp = (address: string) => {
    const { protocol, hostname, pathname } = new URL(address);
    return data.some(
      ({ scheme, host, path, pathPrefix }) =>
        `${scheme}:` === protocol &&
        host === hostname &&
        (path === pathname || (!!pathPrefix && pathname.startsWith(pathPrefix))),
    );
  };
  const { COMPLETE_BOOKING, ...links } = UNIVERSAL_LINKS;
  const web = Environment.WEB_HOST;
  const places = [...Object.values(links), '/launch_app?state=voucher'].map((path) => web + path);
  expect([...places, webViewTessaro('12' as never)].filter((url) => !opensApp(url))).toEqual([]);
  expect([web, webContactUs(), inquiriUrl(), web + COMPLETE_BOOKING].filter(opensApp)).toEqual([]);
  expect(ios?.associatedDomains).toEqual(['applinks:www.velmora.example']);
});

test.each([
  ['no settings', {}, false],
  ['a services file', { GOOGLE_SERVICES_FILE: 'google-services.json' }, true],
])('with %s', (_, settings, push) => {
  const { android, ios, plugins } = configOf(settings);
  // The plugin ends a build that has no services file.
  expect(plugins?.includes('@react-native-firebase/app')).toBe(push);
  expect(android?.intentFilters).toEqual([]);
  expect(ios?.associatedDomains).toBeUndefined();
  expect(android?.versionCode).toBe(1);
});
