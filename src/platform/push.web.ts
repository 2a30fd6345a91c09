import type * as Phone from './push';
import { addStandInPushListener, isOnStandIn } from './standIn.web';

const nothing = () => undefined;
const done = async () => undefined;

export const getPushToken: typeof Phone.getPushToken = async () => (isOnStandIn ? 'browser' : '');

export const addTokenListener: typeof Phone.addTokenListener = () => nothing;

export const addMessageListener: typeof Phone.addMessageListener = addStandInPushListener;

export const addOpenedListener: typeof Phone.addOpenedListener = () => nothing;

export const getLaunchMessage: typeof Phone.getLaunchMessage = async () => null;

export const subscribeToTopic: typeof Phone.subscribeToTopic = done;

export const unsubscribeFromTopic: typeof Phone.unsubscribeFromTopic = done;

export const ignoreBackgroundMessages: typeof Phone.ignoreBackgroundMessages = nothing;
