/*
 * Takes a comma-separated list of addresses, loads the HTML fragment behind each one, wraps it in
 * a page of the paper's size and puts that page into the print queue. The work is strictly one
 * after the other: a label is queued before the next is requested, so a failure leaves the earlier
 * ones in the queue and the later ones unread.
 */
import BaseService from '~/service/BaseService';

import type { KioskPrinter, LabelSizeId } from '../device/kioskSettings';
import { PrintQueue } from '../printing/PrintQueue';
import { getLabelFonts, labelFontFamily } from './labelFonts';
import { getLabelPrintOptions } from './labelPages';

/** In millimetres. */
const large = { width: 99, height: 60 };
const small = { width: 89, height: 27 };
/**
 * Two of the papers share one page size, so `DK-2205` and `DK-1202` both give 99 × 60 mm.
 */
const sizes = { 'DK-2205': large, 'DK-1201': small, 'DK-1202': large };

/** The page for a label of the church-management system, whose HTML relies on these styles. */
function wrapStationLabel(labelSizeId: LabelSizeId, label: string) {
  const { width, height } = sizes[labelSizeId];
  // Goes to the page body and to `.nametag` alike. There the padding of 2 mm counts as part of the
  // size, because of `border-box`.
  const size = `width: ${width}mm; height: ${height}mm`;
  // The label is inserted unescaped, as it is markup itself. The policy in the head keeps scripts
  // in it from running.
  return `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="script-src 'none'">
<meta name="viewport" content="width=device-width, maximum-scale=1.0">
<style>
${getLabelFonts()}
@page { size: ${width}mm ${height}mm; margin: 0 }
html, body {
  margin: 0; overflow: hidden; ${size};
  -webkit-print-color-adjust: exact !important; print-color-adjust: exact !important;
  font-family: ${labelFontFamily};
}
* { white-space: nowrap; overflow: hidden }
.nametag-outer { position: absolute; inset: 0; width: 100%; height: 100%; color: black }
.nametag {
  position: absolute; inset: 0; box-sizing: border-box; ${size}; padding: 2mm;
  letter-spacing: -0.03em; line-height: 1; border-radius: 0 !important;
}
d { display: block }
s { display: inline; text-decoration: none }
</style>
</head>
<body><div class="nametag-outer">${label}</div></body>
</html>`;
}

/** What a label of the station needs besides the address of the printer. */
export function getZedozLabelPrintOptions(labelSizeId: LabelSizeId, label: string) {
  const html = wrapStationLabel(labelSizeId, label);
  const { pdfOptions, ...options } = getLabelPrintOptions(labelSizeId, html);
  // `singleCut` has to come after the spread, as the later key wins over the value from
  // `getLabelPrintOptions`.
  return { ...options, pdfOptions: { ...pdfOptions, singleCut: undefined } };
}

interface StationLabels {
  /** Addresses, separated by commas. */
  urls: string;
  labelSizeId: LabelSizeId;
  printer: KioskPrinter;
  token: string;
}

/** Prints labels of the church-management system. Rejects at the first one that can't be read. */
export async function printZedozLabel({ urls, labelSizeId, printer, token }: StationLabels) {
  for (const url of urls.split(',')) {
    const { body } = await BaseService.Get<string>({
      url,
      token,
      headers: { Accept: 'text/html' },
      skipTimestamp: true,
      skipCaching: true,
    });
    // An empty answer counts as a failure, so that no blank label is printed.
    if (!body) throw new Error('Failed to get html for label');
    const options = getZedozLabelPrintOptions(labelSizeId, String(body));
    PrintQueue.addJob({ printerURL: printer.url, ...options });
  }
}
