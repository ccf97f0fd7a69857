/**
 * Sets the size limit in decimal megabytes; exactly 5,000,000 bytes still pass.
 */
export const bytesPerMb = 1_000_000;
export const maxFileSizeInMb = 5;

export const fileTooLargeMessage = `This file exceeds the maximum file size (${maxFileSizeInMb}MB) and could not be sent`;

export const isFileTooLarge = (bytes: number) => bytes / bytesPerMb > maxFileSizeInMb;
