import type * as Phone from './systemAlert';

export const showSystemAlert: typeof Phone.showSystemAlert = (title, message, _button, onPress) => {
  window.alert([title, message].filter(Boolean).join('\n\n'));
  onPress?.();
};
