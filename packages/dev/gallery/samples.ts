import settings from '#settings';

import { createImageUrl } from '~/kit/utilities/images';

/** Sample content for the previews. The stand-in services have these files. */
export const samples = {
  name: 'Hannah Okafor',
  photo: createImageUrl('hannah-okafor'),
  logo: createImageUrl('logo-white'),
  landscape: createImageUrl('still-waters'),
  video: `${settings.hosts.dev.coreApi}/cdn/sample/sunrise/index.m3u8`,
};

/** Shown in the tables for props without a default. */
export const unset = 'unset';
export const unsetNumber = 'unset (number)';
