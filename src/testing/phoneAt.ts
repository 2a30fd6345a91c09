import type { Position } from '@/platform/location';

export const shinjuku: Position = { latitude: 35.6896, longitude: 139.7006 };

/** A phone that lies still, in place of `@/platform/location`: each fix is some metres off. */
export function phoneAt({ latitude, longitude } = shinjuku) {
  let fixes = 0;
  return {
    isLocationAllowed: async () => true,
    askForLocation: async () => true,
    getPosition: async (): Promise<Position> => {
      fixes += 1;
      return { latitude: latitude + (fixes % 5) * 0.00004, longitude };
    },
  };
}
