import { Environment } from '@/resources/environment';

import { takeFromAddress } from './address.web';
import type * as Phone from './push';
import { addStandInListener } from './standIn.web';

const nothing = () => undefined;
const done = async () => undefined;

export const getPushToken: typeof Phone.getPushToken = async () =>
  Environment.isOnStandIn ? 'browser' : '';

export const addTokenListener: typeof Phone.addTokenListener = () => nothing;

export const addMessageListener: typeof Phone.addMessageListener = (listener) =>
  addStandInListener((event) => event.type === 'push' && listener(event.message));

export const addOpenedListener: typeof Phone.addOpenedListener = () => nothing;

/** `/?push={"data":{...}}` stands for a message whose tap starts the app. */
export const getLaunchMessage: typeof Phone.getLaunchMessage = async () =>
  JSON.parse(takeFromAddress('push') ?? 'null');

export const subscribeToTopic: typeof Phone.subscribeToTopic = done;

export const unsubscribeFromTopic: typeof Phone.unsubscribeFromTopic = done;

export const ignoreBackgroundMessages: typeof Phone.ignoreBackgroundMessages = nothing;
