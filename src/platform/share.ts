import { Platform, Share } from 'react-native';

/**
 * What has become of a text. Android doesn't tell whether its sheet was only closed, and without a sheet
 * the text lies in the clipboard.
 */
export type Shared = 'shared' | 'dismissed' | 'unknown' | 'copied' | 'failed';

export async function shareText(message: string): Promise<Shared> {
  try {
    const { action } = await Share.share({ message });
    if (action !== Share.sharedAction) return 'dismissed';
    return Platform.OS === 'android' ? 'unknown' : 'shared';
  } catch {
    return 'failed';
  }
}
