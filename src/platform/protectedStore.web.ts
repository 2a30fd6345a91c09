/** A browser has no better place than its own store. */
export { keyValueStore as protectedStore } from './keyValueStore';
