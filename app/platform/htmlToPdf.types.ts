export interface Conversion {
  /** The finished page: its scripts are not run. */
  html: string;
  /** The stem of the file's name. */
  fileName: string;
  /** Of a page, in points: A4 is 595 by 842. */
  width: number;
  height: number;
}

export interface Converter {
  /** One conversion at a time, each into a temporary file of its own. The path has no scheme. */
  convert(conversion: Conversion): Promise<{ filePath: string }>;
}

export interface HtmlToPdf {
  /** Absent on iOS, whose own printing repeats neither header nor footer on the pages. */
  ConvertHtmlToPDFModule: Converter | undefined;
}
