/*
 * Copies one page of each file into a new PDF, in the order of the paths, and saves it. The
 * returned size is that of the last page, so it fits the whole document only if all labels have
 * the same size.
 */
import { loadScripts } from '~/kit/loadScripts';

import { deletePdf, readPdf, savePdf } from './pdfFiles';

export interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Joins the first pages of the files, and deletes them: they say a lot about children. */
export async function combinePdfs(paths: string[]) {
  const { PDFDocument } = await loadScripts(() => import('@cantoo/pdf-lib'));
  const combined = await PDFDocument.create();
  // Stays all zero if there are no paths.
  let paperRect: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  for (const path of paths) {
    const pdf = await PDFDocument.load(await readPdf(path));
    // A page belongs to its document, so it has to be copied before it can be added to another.
    const [page] = await combined.copyPages(pdf, [0]);
    combined.addPage(page);
    paperRect = { x: 0, y: 0, ...page.getSize() };
    // Comes after the copy, as the file is not needed from then on.
    deletePdf(path);
  }
  const combinedPath = await savePdf('combined.pdf', await combined.save());
  return { combinedPath, pageCount: paths.length, paperRect, printableRect: paperRect };
}
