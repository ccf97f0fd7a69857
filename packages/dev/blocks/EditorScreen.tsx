/*
 * Keeps one parsed page as the shared state of a text panel and a preview. Typed text comes back
 * from `KitEditor` after a pause, is parsed, and replaces the page only if it is valid JSON;
 * otherwise the preview keeps the last good page under a red banner. Two floating buttons show or
 * hide the panels independently.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';

import type { BlockPageFeed } from '~/blocks/BlockData';
import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import type { IconName } from '~/kit/icons/KitIconTable';
import { KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { NativeTopBarStyle } from '~/kit/ShellAction';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { KitEditor } from './KitEditor';
import { editorTemplate } from './pages/showcase';

export interface EditorScreenProps {
  /** "row" shows the text beside the page, "column" above it. */
  panelDirection?: 'row' | 'column';
}

/** An editor for the JSON of a page, with a preview of the page. */
export default function EditorScreen({ panelDirection = 'row' }: EditorScreenProps) {
  const { t } = useTranslation('blocks');
  // Starts from a template, so the text and the preview both have content before anything is
  // typed.
  const [data, setData] = useState<BlockPageFeed>(editorTemplate);
  // Concerns the last text that was read, not `data`, which always comes from a text that could be
  // parsed or from the template.
  const [isValid, setValid] = useState(true);
  // Hiding unmounts the panel. When the text returns, the new field starts from the formatted
  // `data`, with an indent of two spaces.
  const [hasText, setHasText] = useState(true);
  const [hasPage, setHasPage] = useState(true);

  // Called with the whole text, not with a change to it.
  function read(text: string) {
    try {
      // The parser throws before the state is set, so half-typed text such as `{"title":` leaves
      // the page untouched. Only the syntax decides here; the fields of a page aren't checked.
      setData(JSON.parse(text));
      setValid(true);
    } catch {
      setValid(false);
    }
  }

  // The formatted `data` goes back to the field after each valid edit, but the field uses only its
  // first `src`, so the cursor and the user's own spacing stay.
  return (
    <ThemeContextWrapper theme="light">
      <View style={[styles.screen, { flexDirection: panelDirection }]}>
        {hasText && (
          <View style={styles.text}>
            <KitEditor src={JSON.stringify(data, null, 2)} onChange={read} />
          </View>
        )}
        {hasPage && (
          <View style={styles.panel}>
            <BlockPageApp
              appKey="CHURCH"
              data={data}
              topBarStyle={NativeTopBarStyle.Default}
              guestToken=""
            />
            {!isValid && (
              <View role="alert" style={styles.banner}>
                <KitText white>{t('errors.invalidJson')}</KitText>
              </View>
            )}
          </View>
        )}
        <View style={styles.options}>
          <PanelButton name="edit" label="JSON" isOn={hasText} onChange={setHasText} />
          <PanelButton name="bar-menu" label="Page" isOn={hasPage} onChange={setHasPage} />
        </View>
      </View>
    </ThemeContextWrapper>
  );
}

interface PanelButtonProps {
  name: IconName;
  label: string;
  isOn: boolean;
  onChange(isOn: boolean): void;
}

/**
 * Holds no state: it reports the opposite of `isOn`, and the colour changes when the parent passes
 * the new value back.
 */
const PanelButton = ({ name, label, isOn, onChange }: PanelButtonProps) => (
  <KitTouchableIcon
    name={name}
    aria-label={label}
    color={isOn ? KitColors.brand : KitColors.N900}
    onPress={() => onChange(!isOn)}
  />
);

/**
 * The text stops growing at 500, which leaves the rest of a wide row to the page. The buttons lie
 * over the panels and take no room from them; a radius of 30 on a height of 60 gives round ends.
 * Android draws the shadow from `elevation`, the other platforms from `boxShadow`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N200 },
  text: { flex: 1, maxWidth: 500 },
  panel: { flex: 1 },
  banner: { padding: 8, alignItems: 'center', backgroundColor: 'rgba(255, 0, 0, 0.8)' },
  options: {
    position: 'absolute',
    right: KitSpacing.xl,
    bottom: KitSpacing.xl,
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: KitSpacing.l,
    borderRadius: 30,
    backgroundColor: KitColors.N0,
    ...Platform.select({
      android: { elevation: 10 },
      default: { boxShadow: '0px 10px 15px rgb(0 0 0 / 25%)' },
    }),
  },
});
