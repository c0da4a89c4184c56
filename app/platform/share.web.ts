import { copyText } from './clipboard.web';
import { layerBar, layerButton, openLayer } from './layer.web';
import type { Share } from './share.types';
import { device } from './testDevice.web';

/** Stands in for the system's sheet, which most browsers on a computer lack. It offers one way to share. */
function showSheet(
  heading: string,
  message: string,
  [way, share]: [string, () => Promise<void>],
): Promise<boolean> {
  return new Promise((resolve) => {
    const finish = (isShared: boolean) => () => {
      layer.close();
      resolve(isShared);
    };
    const layer = openLayer(heading, finish(false));
    layer.element.style.justifyContent = 'flex-end';
    layer.element.style.background = '#0008';
    const panel = document.createElement('div');
    panel.style.cssText =
      'width:100%;max-width:560px;box-sizing:border-box;margin:0 auto;padding:24px 24px 0;' +
      'background:#fff;color:#1d1d1d;border-radius:20px 20px 0 0';
    const title = document.createElement('div');
    title.textContent = heading;
    title.style.cssText = "font:500 18px 'Rubik-Medium',sans-serif";
    const text = document.createElement('div');
    text.textContent = message;
    text.style.cssText =
      'margin-top:12px;max-height:40vh;overflow:auto;white-space:pre-wrap;overflow-wrap:anywhere;' +
      'line-height:1.4;color:#666;touch-action:auto';
    const bar = layerBar(
      layerButton('Close', false, finish(false)),
      layerButton(way, true, () => share().finally(finish(true))),
    );
    bar.style.padding = '24px 0';
    panel.append(title, text, bar);
    layer.element.append(panel);
  });
}

export const shareText: Share['shareText'] = async (text) => {
  device.record.shared.push(text);
  if (typeof document === 'undefined') return true;
  return showSheet(text.title || 'Share', text.message, ['Copy', () => copyText(text.message)]);
};
