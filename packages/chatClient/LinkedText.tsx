import { KitLink, KitText } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';
import type { KitTextProps } from '~/kit/text/KitText';

import { splitLinks } from './messageLinks';

/** The text of a message. Its web addresses are links, which open in a new window. */
export const LinkedText = ({ children, ...look }: KitTextProps & { children: string }) => (
  <KitText {...look}>
    {splitLinks(children).map(({ text, address }, index) =>
      address ? (
        <KitLink
          {...look}
          key={index}
          onPress={() => void openAddress(address, { inNewTab: true })}>
          {text}
        </KitLink>
      ) : (
        text
      ),
    )}
  </KitText>
);
