import { RefreshControl as PlatformControl } from 'react-native';

/** Pulling a list down loads it anew. */
export const RefreshControl = PlatformControl;
