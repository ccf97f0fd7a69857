import settings from '#settings';

function originOf(url?: string | null) {
  try {
    return new URL(url ?? '').origin;
  } catch {
    return undefined;
  }
}

const imageHosts = Object.values(settings.hosts).map(({ images }) => originOf(images));

/** Whether a picture is on the platform's own image host. The first letters of a URL don't prove it. */
export function isPlatformImage(url?: string | null) {
  const origin = originOf(url);
  return origin !== undefined && imageHosts.includes(origin);
}
