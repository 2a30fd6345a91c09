import type * as Phone from './systemAlert';

const styles = {
  dialog: 'width:270px;padding:20px;border:0;border-radius:14px;font:15px/1.5 sans-serif',
  title: 'font-weight:bold;text-align:center',
  message: 'margin:8px 0 16px;white-space:pre-line',
  button: 'width:100%;min-height:44px;border:0;border-radius:8px;font:inherit;font-weight:bold',
};

function part(tag: string, text: string, style: string): HTMLElement {
  const element = document.createElement(tag);
  element.textContent = text;
  element.style.cssText = style;
  return element;
}

/** Not `window.alert`: that stops the page, and an alert that comes back at once stops it for good. */
export const showSystemAlert: typeof Phone.showSystemAlert = (
  title,
  message,
  label = 'OK',
  onPress,
) => {
  const dialog = document.createElement('dialog');
  const button = part('button', label, styles.button);
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title || message);
  dialog.style.cssText = styles.dialog;
  dialog.append(part('div', title, styles.title), part('div', message, styles.message), button);
  dialog.onkeydown = (event) => {
    if (event.key === 'Escape') event.preventDefault();
  };
  button.onclick = () => {
    dialog.remove();
    onPress?.();
  };
  document.body.append(dialog);
  dialog.showModal();
};
