import type { KitLinkProps } from '~/kit/controls/KitLink';
import { KitLink } from '~/kit/KitComponents';

import { scriptureText, useScriptureColor } from './scriptureLook';

/** Leads from a passage to another one. */
export const PassageLink = (props: Pick<KitLinkProps, 'onPress' | 'style' | 'children'>) => (
  <KitLink {...scriptureText} fontWeight="500" color={useScriptureColor()} {...props} />
);
