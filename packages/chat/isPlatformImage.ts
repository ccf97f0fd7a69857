import settings from '#settings';

import { isUrlAuthorizedForContentDomain } from '~/service/tokenHosts';

/** Pictures of all environments are shown in each of them. */
const imageDomains = Object.values(settings.hosts).map(({ images }) => new URL(images).host);

/** Whether an address or its template is one of the platform's pictures. */
export const isPlatformImage = (address?: string | null) =>
  isUrlAuthorizedForContentDomain(address ?? '', imageDomains);
