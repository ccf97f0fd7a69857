/** A picked file, described in the same way on every platform. */
export interface AgnosticFile {
  /** The MIME type. */
  contentType: string;
  fileName: string;
  /** A path on the device, or in browsers a "blob:" address. */
  uri: string;
  /** In bytes. */
  size: number;
  /** In browsers: the file itself. */
  _original?: File;
}

/** Whether an address belongs to a picked file, and not to one on a server. */
export const isLocalFileUrl = (address: string) => /^(\/|file:\/\/|blob:)/.test(address);
