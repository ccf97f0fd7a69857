import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitShadow, KitSpacing } from '~/kit/tokens';

import { KitQR } from './KitQR';

interface MediaErrorLayoutProps {
  icon?: IconName;
  heading?: string;
  subheading?: string;
  /** Paragraphs below the headings. */
  lines?: string[];
  /** Shows a code that leads to the status page, for people in front of a large screen. */
  showStatusQR?: boolean;
}

const defaultLines = ['We are working on fixing the problem.', 'Check our status page for updates'];

/** For web pages that play media: a message on a dark background, instead of the player. */
export const MediaErrorLayout = ({
  icon,
  heading = 'Something went wrong...',
  subheading,
  lines = defaultLines,
  showStatusQR = true,
}: MediaErrorLayoutProps) => (
  <View style={styles.layout}>
    {icon && <KitIcon name={icon} size={64} color={KitColors.N500} />}
    {heading ? (
      <KitText white extraBold center fontSize={24} lineHeight={30}>
        {heading}
      </KitText>
    ) : null}
    {subheading ? (
      <KitText white center fontSize={20} lineHeight={26}>
        {subheading}
      </KitText>
    ) : null}
    {lines.map((line, index) => (
      <KitText key={line} body1 white center marginTop={index === 0 ? KitSpacing.l : undefined}>
        {line}
      </KitText>
    ))}
    {showStatusQR && <KitQR url={settings.statusPage} style={[styles.code, KitShadow.m]} />}
  </View>
);

const styles = StyleSheet.create({
  layout: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  code: { marginTop: KitSpacing.xl },
});
