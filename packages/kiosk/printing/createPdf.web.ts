import { loadScripts } from '~/kit/loadScripts';

import type { PdfOptions } from './createPdf';
import { savePdf } from './pdfFiles';

const pixelsPerPoint = 96 / 72;
/** Printers have more dots than a screen. */
const scale = 3;

/** Browsers can't make a PDF, so the page becomes a picture in one. Its text stays as a description. */
export async function createPdf(html: string, { width, height }: PdfOptions) {
  const { PDFDocument, PDFHexString, PDFName } = await loadScripts(() => import('@cantoo/pdf-lib'));
  const page = new DOMParser().parseFromString(html, 'text/html');
  const text = page.body.textContent.replace(/\s+/g, ' ').trim();
  const pdf = await PDFDocument.create();
  const pdfPage = pdf.addPage([width, height]);
  pdfPage.node.set(PDFName.of('Alt'), PDFHexString.fromText(text));
  const picture = await draw(page, width * pixelsPerPoint, height * pixelsPerPoint);
  pdfPage.drawImage(await pdf.embedJpg(picture), { width, height });
  return savePdf('label.pdf', await pdf.save());
}

/** Scripts of the page don't run, and it can't load anything. */
async function draw(page: Document, width: number, height: number) {
  const html = new XMLSerializer().serializeToString(page.documentElement);
  const image = new Image();
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${html}</foreignObject></svg>`,
  )}`;
  await image.decode();

  const canvas = document.createElement('canvas');
  canvas.width = width * scale;
  canvas.height = height * scale;
  const context = canvas.getContext('2d')!;
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', 0.95);
}
