/** Downloads a picture in a browser that plays a phone. */
export async function downloadImage(fromUrl: string) {
  const response = await fetch(fromUrl);
  if (!response.ok) throw new Error(`Status ${response.status}`);
  const href = URL.createObjectURL(await response.blob());
  Object.assign(document.createElement('a'), { href, download: 'image' }).click();
  URL.revokeObjectURL(href);
}
