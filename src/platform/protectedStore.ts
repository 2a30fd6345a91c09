import * as SecureStore from 'expo-secure-store';

// A push message can start the app while the phone is locked.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/** Texts that must not lie about in clear. Keys are letters, digits, ".", "-" and "_". */
export const protectedStore = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options),
  set: (key: string, text: string): Promise<void> => SecureStore.setItemAsync(key, text, options),
};
