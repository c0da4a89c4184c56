import type { Conversion, Converter } from './htmlToPdf.types';

/** A converter over what makes one file; `name` is new for each of them. */
export function converter(print: (page: Conversion, name: string) => Promise<string>): Converter {
  let last: Promise<unknown> = Promise.resolve();
  let count = 0;
  return {
    convert(conversion) {
      count += 1;
      const name = `${conversion.fileName}-${Date.now()}-${count}.pdf`;
      const file = last.then(() => print(conversion, name));
      last = file.catch(() => {});
      return file.then((filePath) => ({ filePath }));
    },
  };
}
