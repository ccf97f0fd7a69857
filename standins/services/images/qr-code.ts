/*
 * Turns a text into a complete SVG document with its QR code.
 */
import { create } from 'qrcode';

/** Free modules around the code, which scanners need. */
const margin = 4;

export function drawQrCode(text: string) {
  const { modules } = create(text, { errorCorrectionLevel: 'M' });
  const { size } = modules;
  // The modules form one flat list, row by row. With size 25, index 30 lands at x 9 and y 5,
  // margin included.
  const squares = Array.from(modules.data, (isDark, index) =>
    isDark ? `M${margin + (index % size)} ${margin + Math.floor(index / size)}h1v1h-1z` : '',
  );
  const side = size + 2 * margin;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 ${side} ${side}" shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${side}v${side}H0z"/><path d="${squares.join('')}"/></svg>`;
}
