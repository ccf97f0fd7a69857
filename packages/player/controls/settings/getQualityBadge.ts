/** "8K", "4K" or "HD" for the label of a quality level, such as "1080p". */
export function getQualityBadge(label = '') {
  const lines = Number(/(\d+)p/.exec(label)?.[1] ?? 0);
  if (lines >= 4320 || /8K|4320/.test(label)) return '8K';
  if (lines >= 2160 || /4K|UHD|2160/.test(label)) return '4K';
  return lines >= 1080 ? 'HD' : undefined;
}
