import { KitAvatar } from '~/kit/KitComponents';

import { Examples, Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

const propList: PropsList = [
  { name: 'size', default: '(required)', description: 'Diameter in points.' },
  { name: 'imageUrl', default: unset, description: 'Template of the photo’s address.' },
  { name: 'initials', default: unset, description: 'Letters that stand in for a missing photo.' },
  {
    name: 'nickname',
    default: unset,
    description: 'Name whose first and last word give the initials when there are none.',
  },
  {
    name: 'IconComponent',
    default: 'a person',
    description: 'Element that stands in when there is neither a photo nor a name.',
  },
  { name: 'border', default: 'false', description: 'Draws a ring, for avatars that overlap.' },
  { name: 'borderWidth', default: '2', description: 'Width of the ring.' },
  { name: 'borderColor', default: '#FFFFFF', description: 'Colour of the ring.' },
  { name: 'color', default: '#FFFFFF', description: 'Colour of the initials.' },
  { name: 'style', default: unset, description: 'Added to the ring.' },
  { name: 'iconStyle', default: unset, description: 'Added to the circle behind the icon.' },
  { name: 'imageStyle', default: unset, description: 'Added to the photo.' },
  { name: 'testID', default: unset, description: 'Identifier for tests.' },
];

export const KitAvatarPreview = () => (
  <Preview propList={propList}>
    {[48, 62, 100].map(size => (
      <Examples key={size}>
        <KitAvatar size={size} imageUrl={samples.photo} nickname="" />
        <KitAvatar size={size} imageUrl="" nickname={samples.name} />
      </Examples>
    ))}
  </Preview>
);
