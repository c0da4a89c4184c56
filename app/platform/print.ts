import { printAsync } from 'expo-print';
import type { Print } from './print.types';

export const printFile: Print['printFile'] = (path) =>
  printAsync({ uri: path.startsWith('/') ? `file://${encodeURI(path)}` : path });

export const printHtml: Print['printHtml'] = (html) => printAsync({ html });
