import { readUniqueId } from '@/platform/device';

const UNKNOWN_DEVICE = 'XXXXXXXXX';

export async function getUniqueIdDevice(): Promise<string> {
  try {
    return await readUniqueId();
  } catch {
    return UNKNOWN_DEVICE;
  }
}
