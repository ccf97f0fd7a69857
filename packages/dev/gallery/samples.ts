import settings from '#settings';

import { createImageUrl } from '~/kit/utilities/images';

/** What the previews show. The services of a developer's machine have these files. */
export const samples = {
  name: 'Hannah Okafor',
  photo: createImageUrl('hannah-okafor'),
  logo: createImageUrl('logo-white'),
  landscape: createImageUrl('still-waters'),
  video: `${settings.hosts.dev.coreApi}/cdn/sample/sunrise/index.m3u8`,
};

/** How the tables write that a property has no default. */
export const unset = 'unset';
export const unsetNumber = 'unset (number)';
