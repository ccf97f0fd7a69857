/*
 * Shows the same logo in circles of 40, 50 and 60 points, on different background colours.
 */
import { KitBrandIcon } from '~/kit/KitComponents';

import { Examples, Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples } from '../samples';

/**
 * Both props marked as required appear in each example below; the others may be left out.
 */
const propList: PropsList = [
  { name: 'size', default: '(required)', description: 'Diameter in points.' },
  { name: 'imageUrl', default: '(required)', description: 'URL template of the logo.' },
  { name: 'backgroundColor', default: '#C8CACF', description: 'Colour behind the logo.' },
  { name: 'style', default: 'none', description: 'Added to the circle.' },
  { name: 'testID', default: '""', description: 'Identifier for tests.' },
];

/**
 * The last icon passes no backgroundColor, so it shows the default that the table names, next to
 * two that replace it.
 */
export const KitBrandIconPreview = () => (
  <Preview propList={propList}>
    <Examples>
      <KitBrandIcon size={40} imageUrl={samples.logo} backgroundColor="#ff8e1c" />
      <KitBrandIcon size={50} imageUrl={samples.logo} backgroundColor="#1c86ff" />
      <KitBrandIcon size={60} imageUrl={samples.logo} />
    </Examples>
  </Preview>
);
