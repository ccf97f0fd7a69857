import { KitLink, KitText } from '~/kit/KitComponents';
import { openAddress } from '~/kit/openAddress';
import type { KitTextProps } from '~/kit/text/KitText';
import { withoutOverrides } from '~/kit/text/withoutOverrides';

import { splitText, type TextRule, webAddresses } from './messageLinks';

interface LinkedTextProps extends KitTextProps {
  children: string;
  /** What is found in the text. By default only web addresses. */
  rules?: readonly TextRule[];
}

const emphases = {
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  mention: { fontWeight: '700' },
} as const;

/** An email address opens the mail app, and everything else a new window. */
const open = (address: string) =>
  void openAddress(address, { inNewTab: !/^(?:mailto|tel):/.test(address) });

/** The text of a message, with links and emphasis. */
export const LinkedText = ({ children, rules = [webAddresses], ...look }: LinkedTextProps) => (
  <KitText {...look}>
    {splitText(withoutOverrides(children), rules).map(
      ({ text, shownText = text, address, emphasis }, index) => {
        if (address) {
          return (
            <KitLink {...propsOfPart(look)} key={index} onPress={() => open(address)}>
              {shownText}
            </KitLink>
          );
        }
        if (!emphasis) return shownText;
        return (
          <KitText {...propsOfPart(look)} key={index} style={emphases[emphasis]}>
            {shownText}
          </KitText>
        );
      },
    )}
  </KitText>
);

/** The props for a part of the text. Truncation and `style` apply to the whole text only. */
const propsOfPart = ({
  numberOfLines: _,
  expandable: __,
  style: ___,
  ...look
}: KitTextProps): KitTextProps => look;
