import { apiFetch, apiSend } from '#core/api.ts';
import { buildSettings } from '#core/buildSettings.ts';
import { getClientId } from '#core/clientId.ts';
import { openLink } from '#core/openLink.ts';
import { isNativeApp } from '#core/phone.ts';
import { isPushAllowed, isPushReady, registerForPush, unregisterFromPush } from '#core/phonePush.ts';

export type PushResult = 'granted' | 'denied' | 'unsupported' | 'error';

/** "native" in the phone app, where the system asks by itself. */
export function webPermission(): NotificationPermission | 'native' | 'unsupported' {
  if (isNativeApp()) return 'native';
  return 'Notification' in window ? Notification.permission : 'unsupported';
}

/** Asks the user when needed, and tells the backend how to reach this device. Never fails. */
export async function enablePush(): Promise<PushResult> {
  try {
    return await (isNativeApp() ? enableOnPhone() : enableInBrowser());
  } catch (failure) {
    console.error('enablePush gagal:', failure);
    return 'error';
  }
}

/** Renews what the user has allowed already; a browser's question never comes from here. */
export async function syncPushSilently(): Promise<void> {
  if (isNativeApp()) await enablePush();
  else if (webPermission() === 'granted') await enableInBrowser();
}

async function enableOnPhone(): Promise<PushResult> {
  // The partners' apps have no push service of their own.
  if (getClientId() !== 'official' || !(await isPushReady())) return 'unsupported';
  if (!(await isPushAllowed())) return 'denied';
  await registerForPush({
    // A device that could not be reported is so at its next start.
    onToken: (token, platform) => void apiSend('POST', '/push/device', { token, platform }).catch(() => {}),
    onFailure: (failure) => console.error('FCM registrationError:', failure),
    onTap: (link) => openLink(typeof link === 'string' ? link : null, (path) => location.assign(path)),
  });
  return 'granted';
}

async function publicKey(): Promise<string | undefined> {
  if (buildSettings.vapidPublicKey) return buildSettings.vapidPublicKey;
  const answer = await apiFetch<{ key?: string }>('/push/vapid-public-key').catch(() => undefined);
  return answer?.key;
}

function decodeBase64Url(text: string): Uint8Array<ArrayBuffer> {
  const padded = text.padEnd(Math.ceil(text.length / 4) * 4, '=');
  const binary = atob(padded.replaceAll('-', '+').replaceAll('_', '/'));
  return Uint8Array.from(binary, (char) => char.charCodeAt(0));
}

async function enableInBrowser(): Promise<PushResult> {
  const supported = 'serviceWorker' in navigator && 'PushManager' in window && 'Notification' in window;
  const key = supported && (await publicKey());
  if (!key) return 'unsupported';
  if (Notification.permission !== 'granted' && (await Notification.requestPermission()) !== 'granted')
    return 'denied';
  const { pushManager } = await navigator.serviceWorker.ready;
  const subscription =
    (await pushManager.getSubscription()) ??
    (await pushManager.subscribe({ userVisibleOnly: true, applicationServerKey: decodeBase64Url(key) }));
  const { endpoint, keys } = subscription.toJSON();
  if (!endpoint || !keys) return 'error';
  await apiSend('POST', '/push/web/subscribe', { endpoint, keys });
  return 'granted';
}

/** Nobody is signed in any more: this device gets no further messages of the store. */
export async function endPush(): Promise<void> {
  await (isNativeApp() ? unregisterFromPush() : unsubscribeBrowser());
}

async function unsubscribeBrowser(): Promise<void> {
  const registration = await navigator.serviceWorker?.getRegistration();
  await (await registration?.pushManager?.getSubscription())?.unsubscribe();
}
