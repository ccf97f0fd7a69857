/*
 * Renders the description of a media item together with up to three link buttons. The same links
 * element goes above the description in a row, or below it in a column when isSmall is set. A
 * press completes the address if needed, then opens it as a link or hands a PDF to the shell's
 * internal browser.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { KitHtml } from '~/kit/html/KitHtml';
import { openLink } from '~/kit/html/links';
import { KitButton } from '~/kit/KitComponents';
import { EActionHandlers } from '~/kit/ShellAction';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { MediaItem } from '../mediaRecords';

interface SectionProps {
  mediaItem?: MediaItem;
  /** One button below the other, after the description. */
  isSmall?: boolean;
}

/** The description of a media item, and buttons for its notes and websites. */
export function LinksAndDescriptionSection({ mediaItem, isSmall = false }: SectionProps) {
  const { colorForScheme } = useThemeContext();
  const colors = useSchemeColors();
  // Created once and placed in one of two spots below, so both layouts share the same buttons and
  // rules.
  const links = <LinksSection mediaItem={mediaItem} isSmall={isSmall} />;
  return (
    <View style={styles.section}>
      {!isSmall && links}
      {mediaItem?.summary ? (
        <KitHtml
          content={mediaItem.summary}
          expandable
          numberOfLines={3}
          lineHeight={isSmall ? 23 : 22}
          textColor={colorForScheme({ light: KitColors.N600, dark: KitColors.N300 })}
          urlColor={colors.textSoft}
          fadeColor={colors.background}
        />
      ) : null}
      {isSmall && links}
    </View>
  );
}

/** Church offices often enter addresses such as "grace.example/notes". */
const withScheme = (address: string) =>
  /^[a-z][a-z\d+-]*:/i.test(address) ? address : `https://${address}`;

function LinksSection({ mediaItem: item, isSmall }: SectionProps) {
  const { t } = useTranslation('mediaDetail');
  const { theme } = useThemeContext();
  const colors = useSchemeColors();

  function open(address: string) {
    const url = withScheme(address);
    // The ending is tested on the address as entered. Outside the web, "grace.example/notes.pdf"
    // goes to the internal browser, while "grace.example/notes" goes through openLink.
    if (hostPlatform === 'web' || !address.endsWith('.pdf')) return void openLink(url);
    void dispatch({ handler: EActionHandlers.InternalBrowser, url, theme });
  }

  // An attached document takes precedence over the entered address. The title below doesn't depend
  // on which of them is used.
  const notes = item?._embedded?.document?._links?.related?.href || item?.outline_button_url;
  // The default titles mean that each entry has a text, so the address alone decides whether its
  // button appears. After the filter every address is set, which the assertion in onPress relies
  // on.
  const buttons = [
    { address: notes, title: item?.outline_button_title || t('notes') },
    { address: item?.website_button_url, title: item?.website_button_title || t('webLink') },
    { address: item?.web_video_button_url, title: item?.web_video_button_title || t('extraLink') },
  ].filter(({ address }) => address);
  // An empty container would still take up its margin, so nothing is rendered without buttons.
  if (!buttons.length) return null;
  return (
    <View style={isSmall ? styles.column : styles.row}>
      {buttons.map(({ address, title }, index) => (
        <KitButton
          key={index}
          secondary
          title={title}
          color={colors.fill}
          textColor={colors.text}
          onPress={() => open(address!)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: KitSpacing.xl },
  column: { gap: KitSpacing.m, marginTop: KitSpacing.xl },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: KitSpacing.m,
    marginBottom: KitSpacing.xl,
  },
});
