import type { Page } from '@playwright/test';

/** Draws all text as a phone does whose owner has set it larger. Icons keep their size, as there. */
export async function enlargeText(page: Page, scale: number): Promise<void> {
  await page.addInitScript((factor) => {
    const sized = /(\d+(?:\.\d+)?)px/g;
    const enlarge = (value: string) =>
      value.replace(sized, (length) => `calc(${length} * var(--text-scale, ${factor}))`);

    const { insertRule } = CSSStyleSheet.prototype;
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      const larger = rule
        .replace(/(?:font-size|line-height):[^;}]+/g, enlarge)
        .replace('font-family:MaterialCommunityIcons', '--text-scale:1;$&');
      return insertRule.call(this, larger, index);
    };

    const style = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'style')!;
    Object.defineProperty(HTMLElement.prototype, 'style', {
      ...style,
      get() {
        return new Proxy<CSSStyleDeclaration>(style.get!.call(this), {
          get: (own, name) => {
            const value = Reflect.get(own, name, own);
            return typeof value === 'function' ? value.bind(own) : value;
          },
          set: (own, name, value) => {
            const isText = name === 'fontSize' || name === 'lineHeight';
            return Reflect.set(own, name, isText ? enlarge(String(value)) : value, own);
          },
        });
      },
    });
  }, scale);
}
