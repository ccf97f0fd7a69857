/*
 * Lets one window scan the QR code shown in another. The reader broadcasts "show", a window with a
 * code replies with its SVG, and the reader draws and decodes that picture.
 */
import jsqr from 'jsqr';

/** Connects the phones of all windows. */
const windows = new BroadcastChannel('phones');

// A channel doesn't deliver a message to its own sender, so a window never reads its own code.
// Windows without a code stay silent.
windows.addEventListener('message', ({ data }) => {
  const code = data === 'show' && document.querySelector('[aria-label="Check-in QR code"] svg');
  if (code) windows.postMessage({ svg: new XMLSerializer().serializeToString(code) });
});

const timeoutMs = 2000;

/** Reads the pass on the phone of another window, as a camera would: from its picture. */
export async function readOtherPhone() {
  // The first picture wins, as a promise settles once. The timer still removes the listener
  // afterwards.
  const answer = new Promise<string | undefined>(resolve => {
    const listen = ({ data }: MessageEvent) => data.svg && resolve(data.svg);
    windows.addEventListener('message', listen);
    setTimeout(() => {
      windows.removeEventListener('message', listen);
      resolve(undefined);
    }, timeoutMs);
  });
  // Sent only once the listener is in place.
  windows.postMessage('show');
  const svg = await answer;
  return svg && findCode(svg);
}

/**
 * Leaves 800 - 2 × 40 = 720 pixels for the code, with a white border around it.
 */
const side = 800;
const margin = 40;

async function findCode(svg: string) {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width: side, height: side });
  const context = canvas.getContext('2d')!;
  // A canvas starts transparent, so it needs a light background for the dark modules to stand out.
  context.fillStyle = 'white';
  context.fillRect(0, 0, side, side);
  context.drawImage(image, margin, margin, side - 2 * margin, side - 2 * margin);
  return jsqr(context.getImageData(0, 0, side, side).data, side, side)?.data;
}
