import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitLink } from '../controls/KitLink';
import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';

interface KitInfoBannerProps {
  icon?: IconName;
  iconColor?: string;
  title?: string;
  subtitle?: string;
  textColor?: string;
  /** Called when `linkTitle` is pressed. */
  link?(): void;
  linkTitle?: string;
  style?: StyleProp<ViewStyle>;
}

/** A box with a note: an icon, a title, a text and a link. */
export function KitInfoBanner(props: KitInfoBannerProps) {
  const { icon, iconColor, title, subtitle, textColor, link, linkTitle, style } = props;
  return (
    <View style={[styles.banner, style]}>
      <View style={styles.icon}>
        <KitIcon name={icon} size={20} color={iconColor} />
      </View>
      <View style={styles.texts}>
        {title ? (
          <KitText bold black color={textColor}>
            {title}
          </KitText>
        ) : null}
        {subtitle || linkTitle ? (
          <KitText black color={textColor}>
            {subtitle}
            {linkTitle ? (
              <KitLink color={KitColors.N900} onPress={link}>
                {linkTitle}
              </KitLink>
            ) : null}
          </KitText>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    padding: KitSpacing.l,
    borderRadius: 8,
    backgroundColor: KitColors.N50,
  },
  icon: { alignSelf: 'center', minWidth: 20, marginRight: KitSpacing.l },
  texts: { flex: 1 },
});
