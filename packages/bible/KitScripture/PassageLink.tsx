import type { KitLinkProps } from '~/kit/controls/KitLink';
import { KitLink } from '~/kit/KitComponents';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { scriptureText } from './scriptureText';

/** A link from one passage to another. */
export const PassageLink = (props: Pick<KitLinkProps, 'onPress' | 'style' | 'children'>) => (
  <KitLink {...scriptureText} fontWeight="500" color={useSchemeColors().text} {...props} />
);
