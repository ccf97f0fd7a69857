import settings from '#settings';

import { ENV } from '~/kit/environment';

interface ShortLink {
  /** Short code of a media item or series. */
  shortCode?: string;
  /** The app's custom path. */
  customPath?: string;
}

/** The short address that people share. Empty without a short code. */
export function buildShortLink({ shortCode, customPath }: ShortLink) {
  if (!shortCode) return '';
  const environment = { prod: '', stage: 'stage.' }[ENV as string] ?? 'dev.';
  const app = customPath ? `${customPath}.` : '';
  return `https://${app}${environment}${settings.shortLinkHost}/${shortCode}`;
}
