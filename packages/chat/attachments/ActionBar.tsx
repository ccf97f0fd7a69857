/*
 * Shows a row of buttons for the kinds of attachments, and one for planning an event if the caller
 * passes `onPlanEvent`. A press on an attachment goes through `choose`, which either sends files
 * straight away or opens the picker of that kind, both by way of `useAttach`. The row scrolls
 * sideways when it is wider than the page.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';
import { Hoverable } from '~/kit/touch/Hoverable';

import { type AttachmentName, attachmentList } from './attachmentTypes';
import { isFileType, useAttach } from './useAttach';

interface ActionBarProps {
  isVisible: boolean;
  /** Plans an event. Only for the managers of a group. */
  onPlanEvent?(): void;
}

/** What people can send besides texts, on narrow web pages. */
export function ActionBar({ isVisible, onPlanEvent }: ActionBarProps) {
  const { t } = useTranslation(['common', 'messaging']);
  const attach = useAttach();

  // `isFileType` also narrows the name for the compiler: file types go to `send`, and what is left
  // is accepted by `open`. The promise of `send` isn't awaited, so the press returns at once.
  function choose(name: AttachmentName) {
    if (isFileType(name)) void attach.send(name);
    else attach.open(name);
  }

  // Stands below the hooks, because React needs the same hooks in each render, whether the bar is
  // visible or not.
  if (!isVisible) return null;
  // An attachment without a `webLabel` of its own falls back to its `label` among the common
  // texts, so a label `gif` is looked up as `common:gif`.
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar}>
      <ArrowKeyGroup style={styles.row}>
        {attachmentList.map(({ name, icon, label, webLabel = `common:${label}` as const }) => (
          <Pill key={name} icon={icon} label={t(webLabel)} onPress={() => choose(name)} />
        ))}
        {onPlanEvent && (
          <Pill icon="event" label={t('messaging:groupEventTitle')} onPress={onPlanEvent} />
        )}
      </ArrowKeyGroup>
    </ScrollView>
  );
}

interface PillProps {
  icon: IconName;
  label: string;
  onPress(): void;
}

const Pill = ({ icon, label, onPress }: PillProps) => (
  <KitTouchable role="button" aria-label={label} borderRadius={KitRadius.xl} onPress={onPress}>
    <Hoverable>
      {isHovered => (
        <View style={[styles.pill, isHovered && styles.hovered]}>
          <KitIcon name={icon} size={22} color={KitColors.N900} />
          <KitText fontSize={14} color={KitColors.N900}>
            {label}
          </KitText>
        </View>
      )}
    </Hoverable>
  </KitTouchable>
);

/**
 * A scroll view grows to fill its parent by default; `flexGrow: 0` keeps the bar as high as its
 * buttons.
 */
const styles = StyleSheet.create({
  bar: { flexGrow: 0, marginTop: KitSpacing.s },
  row: { flexDirection: 'row', gap: KitSpacing.s, paddingRight: 50 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    height: 40,
    paddingHorizontal: KitSpacing.m,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N100,
  },
  hovered: { backgroundColor: KitColors.N200 },
});
