import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withMainActivity,
  withMainApplication,
} from 'expo/config-plugins';

/**
 * When a connection breaks, Android's network client sends the request again by itself, also one that
 * has reached the server: a customer would book or pay twice. What carries a body goes out once here.
 */
const singleRequests = `
    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder(this)
        .addInterceptor(Interceptor { chain ->
          val request = chain.request()
          val body = request.body ?: return@Interceptor chain.proceed(request)
          val once = object : RequestBody() {
            override fun contentType() = body.contentType()
            override fun contentLength() = body.contentLength()
            override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
            override fun isOneShot() = true
          }
          chain.proceed(request.newBuilder().method(request.method, once).build())
        })
        .build()
    }`;

const imports = [
  'com.facebook.react.modules.network.OkHttpClientProvider',
  'okhttp3.Interceptor',
  'okhttp3.RequestBody',
  'okio.BufferedSink',
].map((name) => `import ${name}\n`);

function insertAfter(source: string, place: RegExp, text: string): string {
  const [found] = place.exec(source) ?? [];
  if (!found) throw new Error(`The template has no ${place}`);
  return source.replace(found, () => found + text);
}

const withSingleRequests: ConfigPlugin = (config) =>
  withMainApplication(config, (file) => {
    const withImports = insertAfter(file.modResults.contents, /^package .*\n+/m, imports.join(''));
    file.modResults.contents = insertAfter(withImports, /super\.onCreate\(\)/, singleRequests);
    return file;
  });

/**
 * Android ends apps in the background and later starts them again with the link or message that once
 * opened them. So does its list of recent apps after the back key has left the app. It has been followed
 * already.
 */
const forgetStart = `
    val isFromRecents = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromRecents) intent = android.content.Intent(this, javaClass)`;

/** A new link or message then comes before the app listens, which asks for it once it does. */
const keepNew = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const withOneStart: ConfigPlugin = (config) =>
  withMainActivity(config, (file) => {
    const withNew = insertAfter(file.modResults.contents, /class MainActivity .*\{/, keepNew);
    const place = /fun onCreate\(savedInstanceState: Bundle\?\) \{/;
    file.modResults.contents = insertAfter(withNew, place, forgetStart);
    return file;
  });

const KEEP_ORIENTATION = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';

/** From Android 16 on, tablets turn apps that ask to stay upright, unless this is set. */
const withUprightTablets: ConfigPlugin = (config) =>
  withAndroidManifest(config, (file) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults);
    const property = { $: { 'android:name': KEEP_ORIENTATION, 'android:value': 'true' } };
    Object.assign(application, { property: [property] });
    return file;
  });

const withAndroidChanges: ConfigPlugin = (config) =>
  withUprightTablets(withOneStart(withSingleRequests(config)));

export default withAndroidChanges;
