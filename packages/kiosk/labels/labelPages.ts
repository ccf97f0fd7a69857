import type { LabelSizeId } from '../device/kioskSettings';
import type { LabelPrintJob } from '../printing/PrintQueue';

/** The size of the paper in millimetres, and of its page in the PDF in points. */
const large = {
  isSmall: false,
  paper: { width: 100, height: 62 },
  page: { width: 283.5, height: 175.77 },
};
const small = {
  isSmall: true,
  paper: { width: 90, height: 28.9 },
  page: { width: 255.15, height: 81.9315 },
};

export const labelPages = { 'DK-2205': large, 'DK-1201': small, 'DK-1202': large };

/** For the converter that makes the PDF. */
const pdfOptions = {
  fileName: 'label_pdf',
  directory: 'Documents',
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
};

/** What a label needs besides the address of the printer. */
export const getLabelPrintOptions = (
  labelId: LabelSizeId,
  html: string,
): Omit<LabelPrintJob, 'printerURL'> => ({
  html,
  labelId,
  isLandscape: true,
  pdfOptions: {
    ...pdfOptions,
    ...labelPages[labelId].page,
    // this paper is a tape, the others are separate labels
    singleCut: labelId !== 'DK-2205',
  },
});
