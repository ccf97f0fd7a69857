/*
 * Renders the HTML of a Bible passage and makes its verses pressable. `PassageHtml` splits the
 * text and gives each part to the HTML renderer, which draws every link with `Verse`. `Verse` gets
 * selection, styles and the press handler from `useVerses`, so the verses depend on that hook and
 * not on props. Colours inside the text are set earlier, when the visitors change the parsed
 * elements.
 */
import type { CustomMixedRenderer, RenderHTMLProps } from '@native-html/render';
import { Platform, type TextStyle, useWindowDimensions } from 'react-native';

import { RenderHtml } from '~/kit/html/RenderHtml';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { withAccessibility } from '~/kit/touch/access';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { scriptureText } from './scriptureText';
import { splitPassage } from './splitPassage';
import { useVerses } from './verses';

interface PassageHtmlProps {
  html: string | null;
  /** Shows the headings inside the passage. */
  showTitles?: boolean;
  /**
   * Spread last over the base style, so it can replace the colour and the font size too.
   */
  baseFontStyle?: TextStyle;
}

/** The text of a passage. */
export function PassageHtml({ html, showTitles = true, baseFontStyle }: PassageHtmlProps) {
  const { theme } = useThemeContext();
  const { text: color, textMuted } = useSchemeColors();
  const { width } = useWindowDimensions();
  const { fontSize, lineHeight } = scriptureText;
  // A passage without a text is treated as an empty one. The parts have no ids, so their position
  // is the key.
  return splitPassage(html ?? '').map((part, index) => (
    <RenderHtml
      key={index}
      html={part}
      contentWidth={width}
      baseStyle={{ color, fontSize, lineHeight, letterSpacing: 0, ...baseFontStyle } as object}
      tagsStyles={{
        a: { color, textDecorationLine: 'none' },
        h3: showTitles ? styles.heading : { display: 'none' },
        h4: { ...styles.subheading, color: textMuted },
        p: styles.paragraph,
      }}
      classesStyles={classes}
      fallbackFonts={fonts}
      systemFonts={boldFonts}
      domVisitors={theme === 'dark' ? visitors.dark : visitors.light}
      renderers={renderers}
    />
  ));
}

const Verse: CustomMixedRenderer = ({ TDefaultRenderer, ...props }) => {
  const { press, isSelected, styleOf } = useVerses();
  const { attributes, domNode } = props.tnode;

  function onPress() {
    // In `<a><sup>2</sup> He leadeth me. </a>`, child 0 is the number and child 1 the text, which
    // becomes "He leadeth me.". If child 1 is an element instead, the text is empty.
    const textNode = domNode?.children[1]; // after the verse number
    press?.(attributes, textNode && ('data' in textNode ? textNode.data.trim() : ''));
  }

  // only selectable verses are controls: otherwise a screen reader would stop at each verse
  const access = isSelected
    ? withAccessibility({ role: 'checkbox', 'aria-checked': isSelected(attributes), onPress })
    : { onPress: press && onPress, accessibilityRole: undefined };
  // The style from `useVerses` comes last, so it wins over the style from the HTML.
  return (
    <TDefaultRenderer
      {...props}
      style={{ ...props.style, ...styleOf(attributes) }}
      nativeProps={access}
    />
  );
};

/** Styles for parts of a passage: verse numbers are small, and the words of Jesus are red. */
const visitorsFor = (red: string): RenderHTMLProps['domVisitors'] => ({
  onElement({ tagName, attribs }) {
    // Replaces any style that the number had.
    if (tagName === 'sup') attribs.style = `color: ${KitColors.N500};font-size: 10px;`;
    // Appends instead: of two declarations the later one wins, so "color: red" becomes "color:
    // red;color: …" with the shade of the theme, and other declarations stay.
    if (tagName === 'span' && attribs.style?.includes('color: red'))
      attribs.style += `;color: ${red};font-weight:500;`;
  },
});

// constants, because the renderer parses the whole text again when one of these changes
const visitors = { light: visitorsFor('red'), dark: visitorsFor(KitColors.R500) };
/**
 * Only links get their own renderer; other tags keep the default one.
 */
const renderers = { a: Verse };
/**
 * Paragraphs ask for "serif", which this maps to the font of the scripture text.
 */
const fonts = {
  serif: scriptureText.fontFamily,
  'sans-serif': 'sans-serif',
  monospace: 'monospace',
};
/**
 * The renderer uses a named font only if it is listed, and the headings name this one on Android.
 */
const boldFonts = ['Roboto-Bold'];
const classes = { smallcaps: { fontVariant: ['small-caps' as const] } };

const styles = {
  heading: {
    marginTop: KitSpacing.m,
    marginBottom: KitSpacing.xl,
    fontWeight: '700',
    ...(Platform.OS === 'android' && { fontFamily: 'Roboto-Bold' }),
  },
  subheading: {
    marginBottom: KitSpacing.m,
    fontSize: 16,
    fontStyle: 'italic',
    fontWeight: '300',
  },
  paragraph: { marginTop: 0, marginBottom: KitSpacing.m, fontFamily: 'serif' },
} as const;
