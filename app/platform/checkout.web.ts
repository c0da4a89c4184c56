import type { Checkout } from './checkout.types';
import { layerButton, openLayer } from './layer.web';

const medium = "font-family:'Rubik-Medium',sans-serif;";

function block(style: string, ...content: (Node | string)[]): HTMLElement {
  const element = document.createElement('div');
  element.style.cssText = style;
  element.append(...content);
  return element;
}

/** No money moves in a browser: whoever tries the application says how the payment ends. */
export const openCheckout: Checkout['openCheckout'] = (options) =>
  new Promise((resolve, reject) => {
    const end = (failure?: string) => () => {
      clearTimeout(timer);
      layer.close();
      if (failure) reject(new Error(failure));
      else resolve('paid');
    };
    const cancel = end('The payment was cancelled');
    const timer = setTimeout(end('The payment took too long'), options.timeout * 1000);
    const layer = openLayer('Checkout', cancel);
    const amount = new Intl.NumberFormat('en-IN', {
      style: 'currency',
      currency: options.currency,
    }).format(options.amount / 100);
    const succeed = layerButton('Succeed', true, end());

    layer.element.style.cssText +=
      'background:rgba(0,0,0,0.5);justify-content:flex-end;align-items:center';
    layer.element.append(
      block(
        'width:100%;max-width:480px;overflow:hidden;border-radius:20px 20px 0 0;background:#fff',
        block(
          `padding:24px;background:${options.theme.color}`,
          block(`${medium}font-size:17px`, options.name),
          block('margin-top:2px;font-size:14px', options.description),
          block(`${medium}margin-top:16px;font-size:22px`, amount),
        ),
        block(
          'display:grid;gap:8px;padding:20px 24px 24px;color:#666;font-size:14px',
          block('margin-bottom:8px', 'Test checkout: no money moves. How does this payment end?'),
          succeed,
          layerButton('Fail', false, end('The payment failed')),
          layerButton('Cancel', false, cancel),
        ),
      ),
    );
    // The second half of a double click on what opened the sheet is no answer to it.
    layer.element.addEventListener(
      'click',
      (click) => click.detail > 1 && click.stopPropagation(),
      true,
    );
    succeed.focus();
  });
