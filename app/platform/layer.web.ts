import { holdBackButton } from './backButton.web';

/** A full-window layer above the page, for what a phone's system would show: its camera, cropper, share sheet. */
export interface Layer {
  element: HTMLElement;
  close: () => void;
}

const buttonStyle =
  'min-width:96px;height:44px;padding:0 20px;border:1.5px solid #17bae0;border-radius:22px;' +
  "font:500 16px 'Rubik-Medium',sans-serif;cursor:pointer;";

export function openLayer(label: string, onBack: () => void): Layer {
  const element = document.createElement('div');
  element.setAttribute('role', 'dialog');
  element.setAttribute('aria-modal', 'true');
  element.setAttribute('aria-label', label);
  element.style.cssText =
    'position:fixed;inset:0;z-index:2147483000;display:flex;flex-direction:column;' +
    "background:#1d1d1d;color:#fff;font:16px 'Rubik-Regular',sans-serif;touch-action:none;";
  const release = holdBackButton(onBack);
  document.body.append(element);
  return {
    element,
    close: () => {
      release();
      element.remove();
    },
  };
}

export function layerButton(text: string, isMain: boolean, onPress: () => void): HTMLButtonElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.textContent = text;
  button.style.cssText =
    buttonStyle + (isMain ? 'background:#17bae0;color:#fff' : 'background:#fff;color:#0b334f');
  button.onclick = onPress;
  return button;
}

/** The row of buttons at the bottom of a layer. */
export function layerBar(...buttons: HTMLElement[]): HTMLElement {
  const bar = document.createElement('div');
  bar.style.cssText = 'display:flex;justify-content:space-between;gap:16px;padding:16px 24px 24px';
  bar.append(...buttons);
  return bar;
}
