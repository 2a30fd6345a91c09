import { Share } from 'react-native';

/** Opens the share sheet. True when the text was shared; Android also says so when it was closed. */
export async function shareText(message: string): Promise<boolean> {
  try {
    const { action } = await Share.share({ message });
    return action === Share.sharedAction;
  } catch {
    return false;
  }
}
