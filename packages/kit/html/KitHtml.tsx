/*
 * Turns HTML into native text in two nested views. The inner view reports its full size by
 * `onLayout`; the outer one cuts it off at the line limit while the text is expandable and not yet
 * expanded. The measured height decides whether `TruncateButton` shows, and the button flips the
 * state that lifts the cut. Links go through a renderer of their own, which takes its props from
 * `generateLinkProps`.
 */
import type { CustomMixedRenderer, MixedStyleDeclaration } from '@native-html/render';
import { useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitText } from '../text/KitText';
import { TruncateButton } from '../text/TruncateButton';
import { useThemeContext } from '../ThemeContext';
import { KitColors } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';
import { generateLinkProps } from './links';
import { RenderHtml } from './RenderHtml';

export interface KitHtmlProps {
  content: string;
  /** Shortens a text to `numberOfLines` and adds a "More" button. */
  expandable?: boolean;
  /**
   * Has an effect only together with `expandable`; otherwise the text has its full height.
   */
  numberOfLines?: number;
  fontSize?: number;
  /**
   * 1.5 times the font size when absent, such as 24 for a size of 16.
   */
  lineHeight?: number;
  textColor?: string;
  urlColor?: string;
  /** Background colour behind the text, as six hexadecimal digits. */
  fadeColor?: string;
  textSelectable?: boolean;
}

const { N400, N500, N900 } = KitColors;
const isWeb = Platform.OS === 'web';

/** Renders a formatted text from HTML. */
export function KitHtml({
  content,
  expandable = false,
  numberOfLines = 3,
  fontSize = 16,
  fadeColor,
  textSelectable,
  ...props
}: KitHtmlProps) {
  const lineHeight = props.lineHeight ?? fontSize * 1.5;
  const colors = useSchemeColors();
  const { colorForScheme } = useThemeContext();
  // A colour from the caller wins over the colour scheme; N500 is left for when the scheme gives
  // none.
  const textColor = props.textColor ?? colorForScheme({ light: N900, dark: N400 }) ?? N500;
  const urlColor = props.urlColor ?? colors.textSoft;
  const window = useWindowDimensions();
  // The size of the inner view, so the height is that of the whole text even while the outer view
  // cuts it off. Until the first layout the width is 0, and the renderer gets the window's width
  // instead.
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [isExpanded, setExpanded] = useState(false);

  // the system's font size also scales the line height
  const limit = numberOfLines * lineHeight * window.fontScale;
  // Half a line of tolerance avoids a button that would reveal next to nothing. With 3 lines of 24
  // and a font scale of 1, the limit is 72 and the button appears above 84.
  const isLonger = expandable && size.height > limit + lineHeight / 2;

  const text: MixedStyleDeclaration = {
    color: textColor,
    fontSize,
    lineHeight,
    ...(isWeb && { fontFamily: 'inherit' }),
  };
  // While the renderer loads, its place is held by an invisible text: the content with each tag
  // replaced by a space, so that the page moves less when the real text comes.
  return (
    <View style={[styles.frame, expandable && !isExpanded && { maxHeight: limit }]}>
      <View onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        <RenderHtml
          html={content.replaceAll('<p><br></p>', emptyLine)}
          contentWidth={size.width || window.width}
          baseStyle={text}
          tagsStyles={{
            body: text,
            p: { ...text, margin: 0, padding: 0, minHeight: lineHeight },
            a: { ...text, color: urlColor, textDecorationColor: urlColor },
          }}
          systemFonts={isWeb ? inheritedFont : undefined}
          defaultTextProps={{ selectable: textSelectable }}
          renderers={renderers}
          renderersProps={listProps}
          enableExperimentalBRCollapsing>
          <KitText
            aria-hidden
            fontSize={fontSize}
            lineHeight={lineHeight}
            numberOfLines={expandable ? numberOfLines : undefined}
            style={styles.invisible}>
            {content.replace(/<[^>]*>/g, ' ')}
          </KitText>
        </RenderHtml>
      </View>
      <TruncateButton
        show={isLonger}
        isExpanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        fadeColor={fadeColor}
        fontSize={fontSize}
        lineHeight={lineHeight}
      />
    </View>
  );
}

/** Without the space, an empty paragraph would have no height. */
const emptyLine = '<p>&nbsp;</p>';

const Link: CustomMixedRenderer = ({ TDefaultRenderer, ...props }) => {
  const { href } = props.tnode.attributes;
  const link = href ? generateLinkProps(href) : undefined;
  // Without an `href`, or in browsers with one that would run a script, there are no link props.
  // The text still renders, but with `noLink`.
  return <TDefaultRenderer {...props} nativeProps={link ?? noLink} />;
};

const noLink = { accessibilityRole: undefined };

// constants, because the renderer starts again when it gets new objects
const renderers = { a: Link };
/**
 * The renderer uses only the font families that it is told of, so the `inherit` of the base style
 * has to be listed here.
 */
const inheritedFont = ['inherit'];
const list = { enableDynamicMarkerBoxWidth: true, markerBoxStyle: { paddingRight: 5 } };
const listProps = { ul: list, ol: list };

const styles = StyleSheet.create({
  frame: { position: 'relative', overflow: 'hidden' },
  invisible: { opacity: 0 },
});
