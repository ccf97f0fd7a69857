/** Labels and checks of the printer must not meet: the printer answers only one of them. */
export const PrintQueue = {
  isPrinting: false,
  isCheckingPrinterStatus: false,
};
