/*
 * Decides which face of the pre-check a member sees on a phone. Security codes come first, if
 * people are checked in; otherwise the QR code, if someone is chosen; otherwise a row that invites
 * to choose. The outer component checks the device and the user, the middle one loads the data and
 * holds the open step, and the inner one draws. The sheet with the choosers is mounted beside all
 * three faces, so both the row and the edit button of the pass can open it.
 */
import { type ComponentProps, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useUserId } from '~/auth/useUserId';
import type { BlockFields } from '~/blocks/BlockData';
import { generateTintColor, getBlockMargins } from '~/blocks/blockStyle';
import { hostPlatform } from '~/kit/host';
import { KitIcon, KitListItem, KitSection } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass, WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { CheckOutCodeCards } from './CheckOutCodeCards';
import { Choosers, type OpenChooser } from './Choosers';
import { groupByCode } from './codeGroups';
import { PassCard } from './PassCard';
import { usePreCheck } from './usePreCheck';

/** Lets members prepare their check-in on the phone. Afterwards it shows their security codes. */
export default function PreCheckBlock(props: BlockFields) {
  // Without a user nothing is drawn, as the data belongs to a person.
  const userId = useUserId();
  const { windowWidth, smallestWindowWidth } = useSizeClass();
  // a parent who turns the phone keeps the codes on the screen
  const width = hostPlatform === 'web' ? windowWidth : smallestWindowWidth;
  // On the web the current width counts, so the block can come and go as the window is resized.
  // Elsewhere the shorter side decides. A width of exactly Medium is no longer a phone.
  const isPhone = width < WindowSizeMin.Medium;
  // with another key, nothing of the last person stays
  return isPhone && userId ? <ForMember key={userId} {...props} /> : null;
}

function ForMember(props: BlockFields) {
  const preCheck = usePreCheck();
  // here, so that the sheet comes back when another event has loaded
  const [open, setOpen] = useState<OpenChooser>();
  // Covers both the time without data and a church without events. The hooks stand above it,
  // because they must run in each render.
  if (!preCheck || !preCheck.events.length) return null;
  return (
    <View style={getBlockMargins(props)}>
      <Content preCheck={preCheck} open={open} setOpen={setOpen} />
    </View>
  );
}

/**
 * Takes the same props as Choosers, since it passes them all on.
 */
function Content({ preCheck, open, setOpen }: ComponentProps<typeof Choosers>) {
  const { t } = useTranslation('check-in');
  const { app } = useShellContext();
  const colors = useSchemeColors();
  const { events, event, chosen, active } = preCheck;
  const brandColor = app.branding?.brandColor;
  // One colour for the panel and for what lies on it, derived from the brand if there is one.
  const color = brandColor ? generateTintColor(brandColor) : KitColors.N1000;

  // Starts with the event if there is a choice or none is set yet. With a single event that is
  // set, it goes straight to the people.
  const choose = () =>
    setOpen(events.length > 1 || !event ? { view: 'event' } : { view: 'people' });
  // Empty for two reasons: nobody is checked in, so the pass or the row follows, or the check-ins
  // have no codes, so the block disappears.
  const groups = groupByCode(active);
  const panel = [styles.panel, { backgroundColor: color }];
  // this church has no security codes
  if (active.length && !groups.length) return null;
  return (
    <KitSection title={t('titleCheckIn')}>
      {event && groups.length > 0 ? (
        <View style={panel}>
          <CheckOutCodeCards
            color={color}
            event={event}
            groups={groups}
            household={preCheck.household}
          />
        </View>
      ) : event && chosen.length > 0 ? (
        <View style={panel}>
          <PassCard color={color} event={event} preCheck={preCheck} onEdit={choose} />
        </View>
      ) : (
        <View style={styles.row}>
          <KitListItem
            ImageComponent={<KitIcon name="qr-code" size={20} color={colors.text} />}
            title={t('titleCheckInQrCode')}
            subtitle={t('subTitleCheckInQrCode')}
            subtitleLength={2}
            showRightIconOnAndroid
            minHeight={78}
            onPress={choose}
          />
        </View>
      )}
      <Choosers preCheck={preCheck} open={open} setOpen={setOpen} />
    </KitSection>
  );
}

/**
 * The hidden overflow clips the carousel at the rounded corners of the panel. Its horizontal
 * margin must match the width that CheckOutCodeCards works out for a card.
 */
const styles = StyleSheet.create({
  panel: {
    marginTop: KitSpacing.m,
    marginHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.l,
    borderRadius: KitRadius.xl,
    overflow: 'hidden',
  },
  row: { marginHorizontal: KitSpacing.l },
});
