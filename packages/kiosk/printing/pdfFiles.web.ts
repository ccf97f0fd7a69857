/**
 * Keeps PDFs as object URLs: saving makes one, reading fetches its bytes, and deleting revokes it.
 */
export const readPdf = async (path: string) =>
  new Uint8Array(await (await fetch(path)).arrayBuffer());

/** Browsers keep the file in memory. */
export const savePdf = async (_name: string, bytes: Uint8Array<ArrayBuffer>) =>
  URL.createObjectURL(new Blob([bytes], { type: 'application/pdf' }));

export const deletePdf = (path: string) => URL.revokeObjectURL(path);
