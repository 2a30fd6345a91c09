import AsyncStorage from '@react-native-async-storage/async-storage';

/** Texts that outlive the run; in the browser its own store. */
export const keyValueStore = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text),
};
