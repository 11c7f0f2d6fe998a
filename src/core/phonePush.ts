import { listen, type Unsubscribe } from '#core/phone.ts';

const pushPlugin = async () => {
  const { PushNotifications } = await import('@capacitor/push-notifications');
  return { PushNotifications };
};

/** Whether this build of the phone app can receive push messages at all. */
export async function isPushReady(): Promise<boolean> {
  try {
    const { registerPlugin } = await import('@capacitor/core');
    const appEnv = registerPlugin<{ isPushReady: () => Promise<{ ready: boolean }> }>('AppEnv');
    return (await appEnv.isPushReady()).ready === true;
  } catch {
    return false;
  }
}

/** Asks the user only when there is no answer yet. */
export async function isPushAllowed(): Promise<boolean> {
  const { PushNotifications } = await pushPlugin();
  let { receive } = await PushNotifications.checkPermissions();
  if (receive.startsWith('prompt')) ({ receive } = await PushNotifications.requestPermissions());
  return receive === 'granted';
}

interface PushEvents {
  /** The address of this device for the backend. */
  onToken: (token: string, platform: string) => void;
  onFailure: (failure: unknown) => void;
  /** The user pressed a notification; `link` is what it came with. */
  onTap: (link: unknown) => void;
}

let pushListeners: { remove: () => Promise<void> }[] = [];

export async function registerForPush({ onToken, onFailure, onTap }: PushEvents): Promise<void> {
  const { PushNotifications } = await pushPlugin();
  const { Capacitor } = await import('@capacitor/core');
  const earlier = pushListeners;
  pushListeners = [];
  await Promise.all(earlier.map((listener) => listener.remove()));
  pushListeners.push(
    ...(await Promise.all([
      PushNotifications.addListener('registration', ({ value }) => onToken(value, Capacitor.getPlatform())),
      PushNotifications.addListener('registrationError', onFailure),
      PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        onTap(notification.data?.link),
      ),
    ])),
  );
  await PushNotifications.register();
}

/** Ends the device's address for push messages. */
export async function unregisterFromPush(): Promise<void> {
  await (await pushPlugin()).PushNotifications.unregister();
}

/** A push message came while the app is in front: the phone itself shows nothing then. */
export function onPushMessage(react: (message: { title?: string; body?: string }) => void): Unsubscribe {
  return listen(async () =>
    (await pushPlugin()).PushNotifications.addListener('pushNotificationReceived', react),
  );
}
