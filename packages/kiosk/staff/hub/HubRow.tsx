/*
 * Gives the rows, notices and headings of the staff hub one look. HubRow is a list item with
 * preset sizes and colours, and HubNotice imitates its height and icon size for something that
 * can't be pressed.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface HubRowProps {
  icon: IconName;
  /** Replaces the icon. */
  image?: ReactNode;
  title: string;
  subtitle?: string;
  /** More than a text below the title. */
  details?: ReactNode;
  /** What a press does. An empty text shows no icon. */
  action?: IconName | '';
  rightElement?: ReactElement;
  bottomBorder?: boolean;
  onPress?(): void;
}

/**
 * The props named here are translated for the list item, and the others, such as title, subtitle
 * and onPress, pass through unchanged. An image wins over the icon, which has to be given in
 * either case.
 */
export const HubRow = ({ icon, image, details, action, ...props }: HubRowProps) => (
  <KitListItem
    ImageComponent={image ?? <KitIcon name={icon} size={24} color={KitColors.N900} />}
    titleFontSize={20}
    titleColor={KitColors.N900}
    capitalizeTitles={false}
    subtitleFontSize={18}
    sectionUnderTitle={details}
    rightIcon={action}
    showRightIconOnAndroid
    iconColor={KitColors.N500}
    minHeight={84}
    {...props}
  />
);

/** A grey row that only says something. */
export const HubNotice = ({ icon, children }: { icon: IconName; children: string }) => (
  <View style={styles.notice}>
    <KitIcon name={icon} size={24} color={KitColors.N300} />
    <KitText color={KitColors.N500} fontSize={18} lineHeight={24} style={styles.text}>
      {children}
    </KitText>
  </View>
);

export const HubHeading = ({ children }: { children: string }) => (
  <KitText
    role="heading"
    extraBold
    black
    fontSize={24}
    marginTop={KitSpacing.xl}
    marginBottom={KitSpacing.s}>
    {children}
  </KitText>
);

/**
 * The minimum height of 84 equals that of HubRow, so a notice can take the place of a row without
 * a jump. With flex, long text wraps beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m, minHeight: 84 },
  text: { flex: 1 },
});
