/** A message as the push service delivers it; every value of `data` is a text. */
export interface PushMessage {
  messageId?: string;
  notification?: { title?: string; body?: string };
  data?: Record<string, string>;
}

type MessageListener = (message: PushMessage) => void;

/** Loaded on first use. Builds without a services file have no push service. */
async function connect() {
  const { getApps } = await import('@react-native-firebase/app');
  if (getApps().length === 0) return undefined;
  const service = await import('@react-native-firebase/messaging');
  return { ...service, messaging: service.getMessaging() };
}

type Service = NonNullable<Awaited<ReturnType<typeof connect>>>;

function listen(add: (service: Service) => () => void): () => void {
  let remove: (() => void) | undefined;
  let ended = false;
  connect()
    .then((service) => {
      if (service && !ended) remove = add(service);
    })
    .catch(() => undefined);
  return () => {
    ended = true;
    remove?.();
  };
}

/** Name of this installation at the push service; empty when there is none. */
export async function getPushToken(): Promise<string> {
  const service = await connect();
  return service ? service.getToken(service.messaging) : '';
}

export function addTokenListener(listener: (token: string) => void): () => void {
  return listen((service) => service.onTokenRefresh(service.messaging, listener));
}

/** Messages that arrive while the app is in front. */
export function addMessageListener(listener: MessageListener): () => void {
  return listen((service) =>
    service.onMessage(service.messaging, (message) => listener(message as PushMessage)),
  );
}

/** Messages tapped in the system tray while the app was in the background. */
export function addOpenedListener(listener: MessageListener): () => void {
  return listen((service) =>
    service.onNotificationOpenedApp(service.messaging, (message) =>
      listener(message as PushMessage),
    ),
  );
}

/** The message whose tap has started the app. */
export async function getLaunchMessage(): Promise<PushMessage | null> {
  const service = await connect();
  return service
    ? ((await service.getInitialNotification(service.messaging)) as PushMessage)
    : null;
}

export async function subscribeToTopic(topic: string): Promise<void> {
  const service = await connect();
  await service?.subscribeToTopic(service.messaging, topic);
}

export async function unsubscribeFromTopic(topic: string): Promise<void> {
  const service = await connect();
  await service?.unsubscribeFromTopic(service.messaging, topic);
}

/** The system shows background messages itself; the service only wants to see a handler. */
export function ignoreBackgroundMessages(): void {
  connect()
    .then((service) =>
      service?.setBackgroundMessageHandler(service.messaging, async () => undefined),
    )
    .catch(() => undefined);
}
