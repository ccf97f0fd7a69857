import type { LabelSizeId } from '../kioskSettings';
import type { LabelPrintJob } from '../PrintQueue';

/** In points: 100 by 62 mm, or 90 by 28.9 mm. */
const large = { width: 283.5, height: 175.77 };
const small = { width: 255.15, height: 81.9315 };

const pages = { 'DK-2205': large, 'DK-1201': small, 'DK-1202': large };

/** What a label needs besides the address of the printer. */
export const getLabelPrintOptions = (
  labelId: LabelSizeId,
  html: string,
): Omit<LabelPrintJob, 'printerURL'> => ({
  html,
  labelId,
  isLandscape: true,
  pdfOptions: pages[labelId],
});
