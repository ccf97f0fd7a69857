import { printToFileAsync } from 'expo-print';

export interface PageSize {
  /** In points: 72 are an inch. */
  width: number;
  height: number;
}

/** Makes a PDF of one page, and resolves with the path of its file. */
export async function createPdf(html: string, size: PageSize) {
  const margins = { top: 0, right: 0, bottom: 0, left: 0 };
  const { uri } = await printToFileAsync({ ...size, html, margins });
  if (!uri) throw new Error('Error creating PDF');
  return uri;
}
