import { type GestureResponderEvent, StyleSheet } from 'react-native';

import { openAddress } from '../openAddress';
import { KitText, type KitTextProps } from '../text/KitText';
import { withAccess } from '../touch/access';
import { Hoverable } from '../touch/Hoverable';

export interface KitLinkProps extends KitTextProps {
  /** An address to open, when there is no `onPress`. */
  href?: string;
  underline?: 'always' | 'hover' | 'none';
}

/** A text that leads somewhere. */
export function KitLink({ href, onPress, underline = 'always', style, ...props }: KitLinkProps) {
  const target = onPress ? { onPress } : href ? leadTo(href) : undefined;
  return (
    <Hoverable>
      {isHovered => (
        <KitText
          fontSize={16}
          {...(target && withAccess({ role: 'link', ...target }))}
          {...props}
          style={[
            (underline === 'always' || (underline === 'hover' && isHovered)) && styles.underlined,
            style,
          ]}
        />
      )}
    </Hoverable>
  );
}

const leadTo = (href: string) => ({
  href, // lets a browser show and copy the address
  onPress(event: GestureResponderEvent) {
    event.preventDefault();
    const { ctrlKey, metaKey } = event.nativeEvent as Partial<MouseEvent>;
    void openAddress(href, { inNewTab: ctrlKey || metaKey });
  },
});

const styles = StyleSheet.create({ underlined: { textDecorationLine: 'underline' } });
