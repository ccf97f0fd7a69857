import { type ComponentRef, type Ref, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, type TextProps, View } from 'react-native';

import { useThemeContext } from '../ThemeContext';
import { getTextStyle, type TextLook, withoutLook } from './textStyle';
import { TruncateButton } from './TruncateButton';
import { useIsCutOff } from './useIsCutOff';
import { withoutOverrides } from './withoutOverrides';

export interface KitTextProps extends TextLook, Omit<TextProps, 'allowFontScaling' | 'style'> {
  ref?: Ref<ComponentRef<typeof Text>>;
  style?: Animated.WithAnimatedValue<TextProps['style']>;
  /** With `numberOfLines`: adds a "More" button to a text that is cut off. */
  expandable?: boolean;
  /** Background colour behind the text, as six hexadecimal digits. */
  fadeColor?: string;
}

/** The component for all texts of the app. It ignores the system's font size. */
export function KitText({ expandable, fadeColor, ...props }: KitTextProps) {
  const theme = useThemeContext();
  const text = {
    ...withoutLook(props),
    children: withoutOverrides(props.children),
    allowFontScaling: false,
    style: [
      getTextStyle(props, theme),
      props.ellipsizeMode === 'clip' && withoutEllipsis,
      props.style,
    ],
  };
  if (!expandable) return <TextView {...text} />;
  const fontFamily = props.fontFamily || theme.fontFamily;
  return <ExpandableText text={text} fontFamily={fontFamily} fadeColor={fadeColor} />;
}

const isAnimated = (style: unknown): boolean =>
  style instanceof Animated.Node ||
  (style instanceof Object && Object.values(style).some(isAnimated));

/** Uses `Animated.Text` only for animated styles, because it is slower. */
const TextView = ({ style, ...text }: Omit<TextProps, 'style'> & Pick<KitTextProps, 'style'>) =>
  isAnimated(style) ? (
    <Animated.Text {...text} style={style} />
  ) : (
    <Text {...text} style={style as TextProps['style']} />
  );

function ExpandableText(props: {
  text: Omit<KitTextProps, keyof TextLook | 'expandable' | 'fadeColor'>;
  fontFamily?: string;
  fadeColor?: string;
}) {
  const { text, ...toggle } = props;
  const [isExpanded, setExpanded] = useState(false);
  const { isCutOff, measuredFrame, measuredText } = useIsCutOff(text, isExpanded);
  return (
    <View {...measuredFrame} style={styles.frame}>
      <TextView
        {...text}
        {...measuredText}
        numberOfLines={isExpanded ? undefined : text.numberOfLines}
      />
      <TruncateButton
        {...toggle}
        show={isCutOff}
        isExpanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
      />
    </View>
  );
}

/** In browsers `ellipsizeMode` has no effect. */
const withoutEllipsis = Platform.OS === 'web' && ({ textOverflow: 'clip' } as object);

const styles = StyleSheet.create({ frame: { position: 'relative' } });
