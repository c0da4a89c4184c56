import { Platform } from 'react-native';
import { ConvertHtmlToPDFModule } from '@/platform/htmlToPdf';
import { disk } from './disk';

it('converts on Android alone: in turn, past a failure, each page into a file of its own', async () => {
  expect(Boolean(ConvertHtmlToPDFModule)).toBe(Platform.OS === 'android');
  const converter = ConvertHtmlToPDFModule;
  if (!converter) return;

  const toFile: jest.Mock = globalThis.expo.modules.ExpoPrint.printToFileAsync;
  toFile.mockRejectedValueOnce(new Error('No room'));
  const convert = (html: string) =>
    converter.convert({ html, fileName: 'erx', width: 595, height: 842 });
  const [failed, ...made] = ['a', 'b', 'c'].map(convert);
  await expect(failed).rejects.toThrow('No room');
  const paths = (await Promise.all(made)).map(({ filePath }) => filePath);
  expect(new Set(paths).size).toBe(2);
  expect([...disk.keys()]).toEqual(paths);
});
