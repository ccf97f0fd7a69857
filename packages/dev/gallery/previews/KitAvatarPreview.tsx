/*
 * Shows the avatar at three sizes, each once with the sample photo and once with the sample name,
 * and hands Preview the list of its props.
 */
import { KitAvatar } from '~/kit/KitComponents';

import { Examples, Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

/**
 * These rows are written by hand. The type asks for three strings and nothing more, so the
 * compiler does not notice when a prop of KitAvatar is renamed or gets another default: change the
 * row along with it.
 */
const propList: PropsList = [
  { name: 'size', default: '(required)', description: 'Diameter in points.' },
  { name: 'imageUrl', default: unset, description: 'URL template of the photo.' },
  { name: 'initials', default: unset, description: 'Shown when there is no photo.' },
  {
    name: 'nickname',
    default: unset,
    description: 'Name of the person, which gives the default initials.',
  },
  {
    name: 'IconComponent',
    default: 'a person',
    description: 'Element to show when there are no photo and no initials.',
  },
  { name: 'border', default: 'false', description: 'Draws a ring around avatars that overlap.' },
  { name: 'borderWidth', default: '2', description: 'Width of the ring.' },
  { name: 'borderColor', default: '#FFFFFF', description: 'Colour of the ring.' },
  { name: 'color', default: '#FFFFFF', description: 'Colour of the initials.' },
  { name: 'style', default: unset, description: 'Added to the ring.' },
  { name: 'iconStyle', default: unset, description: 'Added to the circle behind the icon.' },
  { name: 'imageStyle', default: unset, description: 'Added to the photo.' },
  { name: 'testID', default: unset, description: 'Identifier for tests.' },
];

/**
 * Three sizes with two avatars each make six. The second of a pair relies on the nickname for its
 * initials, since it passes no `initials` itself. The size is also the key of its group, so a size
 * may appear just once in the array.
 */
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
