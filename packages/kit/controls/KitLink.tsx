import { type GestureResponderEvent, StyleSheet } from 'react-native';

import { openAddress } from '../openAddress';
import { KitText, type KitTextProps } from '../text/KitText';
import { withAccessibility } from '../touch/access';
import { Hoverable } from '../touch/Hoverable';

export interface KitLinkProps extends KitTextProps {
  /** The URL to open. An `onPress` replaces that. */
  href?: string;
  underline?: 'always' | 'hover' | 'none';
}

/** A text that can be pressed. It opens `href` or calls `onPress`. */
export function KitLink({ href, onPress, underline = 'always', style, ...props }: KitLinkProps) {
  const target = onPress ? { onPress } : href ? linkTo(href) : undefined;
  return (
    <Hoverable>
      {isHovered => (
        <KitText
          fontSize={16}
          {...(target && withAccessibility({ role: 'link', ...target }))}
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

const linkTo = (href: string) => ({
  href, // lets people see and copy the URL in a browser
  onPress(event: GestureResponderEvent) {
    event.preventDefault();
    const { ctrlKey, metaKey } = event.nativeEvent as Partial<MouseEvent>;
    void openAddress(href, { inNewTab: ctrlKey || metaKey });
  },
});

const styles = StyleSheet.create({ underlined: { textDecorationLine: 'underline' } });
