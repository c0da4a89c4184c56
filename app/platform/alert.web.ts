import type { SystemAlert } from './alert.types';
import { holdBackButton } from './backButton.web';

/** The browser's own `confirm` can't name its buttons, and stops the page. Drawn by `browser.css`. */
export const showAlert: SystemAlert['showAlert'] = (title, message, buttons, options) => {
  if (typeof document === 'undefined') return;
  const dialog = element('dialog');
  dialog.className = 'system-alert';
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title);
  if (message) dialog.setAttribute('aria-description', message);

  const release = holdBackButton(cancel);
  function close(): void {
    release();
    dialog.close();
    dialog.remove();
  }
  function cancel(): void {
    if (options?.cancelable) close();
  }
  // A tap outside reaches the dialog itself; one inside, its content.
  dialog.onclick = ({ target }) => target === dialog && cancel();
  // A phone's browser sends its back gesture this way.
  dialog.oncancel = (event) => {
    event.preventDefault();
    cancel();
  };

  const row = element('footer');
  for (const { text, style, onPress } of buttons?.length ? buttons : [{ text: 'OK' }]) {
    const button = element('button', text);
    button.className = style ?? 'default';
    button.onclick = () => {
      close();
      onPress?.();
    };
    row.append(button);
  }
  const content = element('div');
  content.append(element('h2', title), ...(message ? [element('p', message)] : []), row);
  dialog.append(content);
  document.body.append(dialog);
  dialog.showModal();
};

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = '') {
  return Object.assign(document.createElement(tag), { textContent: text });
}
