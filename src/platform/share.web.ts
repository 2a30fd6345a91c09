import type * as Phone from './share';

/** Browsers without a share sheet get the text into the clipboard. */
export const shareText: typeof Phone.shareText = async (message) => {
  try {
    if (navigator.share) await navigator.share({ text: message });
    else await navigator.clipboard.writeText(message);
    return true;
  } catch {
    return false;
  }
};
