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

/** Describes a file that somebody has chosen in a browser. */
export const webImageToAgnosticFile = (file: File): AgnosticFile => ({
  contentType: file.type,
  fileName: file.name,
  uri: URL.createObjectURL(file),
  size: file.size,
  _original: file,
});

/** Whether an address belongs to a picked file, and not to one on a server. */
export const isLocalFileUrl = (address: string) => /^(\/|file:\/\/|blob:)/.test(address);
