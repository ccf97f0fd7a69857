import { printToFileAsync } from 'expo-print';

/** What converters may need. Ours use only the size. */
export interface PdfOptions {
  fileName: string;
  directory: string;
  paddingLeft: number;
  paddingRight: number;
  paddingTop: number;
  paddingBottom: number;
  /** In points: 72 are an inch. */
  width: number;
  height: number;
  singleCut?: boolean;
}

/** Makes a PDF of one page, and resolves with the path of its file. */
export async function createPdf(html: string, { width, height }: PdfOptions) {
  const margins = { top: 0, right: 0, bottom: 0, left: 0 };
  // otherwise Android enlarges the texts as much as the system's font, and cuts off the last lines
  const textZoom = 100;
  const { uri } = await printToFileAsync({ width, height, html, margins, textZoom });
  if (!uri) throw new Error('Error creating PDF');
  return uri;
}
