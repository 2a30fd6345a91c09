import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

const isConnected = (state: NetInfoState) => state.isConnected === true;

/** False also while the system does not know. */
export async function isOnline(): Promise<boolean> {
  return isConnected(await NetInfo.fetch());
}

/** Calls back with the present state and each change. Gives a function that ends it. */
export function addNetworkListener(listener: (online: boolean) => void): () => void {
  return NetInfo.addEventListener((state) => listener(isConnected(state)));
}
