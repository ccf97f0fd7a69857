/*
 * Shows a text inside two views, the outer one for the block's vertical margins and the inner one
 * for the page's edge. The content goes to `KitHtml` if `html` is set, which then wins over
 * `format`; otherwise it goes to `KitText`, either as it is or through `FormattedText`. Only
 * `KitText` receives the look, the alignment and the number of lines.
 */
import { type TextStyle, View, type ViewStyle } from 'react-native';

import { KitHtml } from '~/kit/html/KitHtml';
import { KitText } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import type { KitTextProps } from '~/kit/text/KitText';

import type { BlockProps } from '../../BlockData';
import { getBlockMargins } from '../../blockStyle';
import { FormattedText } from './FormattedText';

interface TextBlockProps extends BlockProps, Omit<KitTextProps, 'children' | 'style'> {
  content?: string;
  /** The content is HTML. */
  html?: boolean;
  /** The content may contain tags for dates, passages of the Bible and speakers. */
  format?: boolean;
  align?: string;
  containerStyle?: ViewStyle;
  name?: string;
}

/** A text. It passes the other props, such as sizes and colours, to `KitText`. */
export function TextBlock({
  content = '',
  html = false,
  format = false,
  align,
  numberOfLines = 4,
  expandable = true,
  topSpacing,
  bottomSpacing,
  horizontalSpacing,
  insetStyle,
  containerStyle,
  // these are not for `KitText`
  name: _name,
  index: _index,
  action: _action,
  extendTop: _extendTop,
  extendBottom: _extendBottom,
  guestToken: _guestToken,
  ...look
}: TextBlockProps) {
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: horizontalSpacing });
  // These stay in `look` for the outer `KitText` too. `FormattedText` needs its own copy, because
  // it creates texts and links inside that one.
  const { h1, body1, subtitle } = look;
  // An explicit `align` wins over `center`. A value that isn't in the table gives `undefined`,
  // which leaves the alignment to the default.
  const textAlign = textAligns[align ?? (look.center ? 'center' : 'start')];
  return (
    <View style={[getBlockMargins({ topSpacing, bottomSpacing }), insetStyle, containerStyle]}>
      <View style={{ marginHorizontal: edgeSpacing }}>
        {html ? (
          <KitHtml content={content} expandable={expandable} />
        ) : (
          <KitText
            {...look}
            numberOfLines={numberOfLines}
            expandable={expandable}
            ellipsizeMode="clip"
            style={{ textAlign }}>
            {format ? (
              <FormattedText content={content} h1={h1} body1={body1} subtitle={subtitle} />
            ) : (
              content
            )}
          </KitText>
        )}
      </View>
    </View>
  );
}

/**
 * Can stand below the component, because it is read only while rendering, when the module has
 * already run.
 */
const textAligns: { [align in string]?: TextStyle['textAlign'] } = {
  start: 'left',
  left: 'left',
  center: 'center',
  end: 'right',
  right: 'right',
};
