/*
 * Shows a card that asks for a gift and opens the giving page in answer to a press. `usePrompt`
 * decides from the playback state when there is a prompt to show; until then the component renders
 * nothing. Showing, pressing and dismissing each send an event with the play id and position of
 * the current render. The size hook is shared with the layer that places the card over a player.
 */
import { useTranslation } from 'react-i18next';
import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

import { hostPlatform } from '~/kit/host';
import { openLink } from '~/kit/html/links';
import { KitIcon, KitText, KitTouchable, KitTouchableIcon } from '~/kit/KitComponents';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { getGivingPage } from '~/kit/utilities/apps';
import { AnalyticsService } from '~/service/AnalyticsService';

import { usePrompt } from './usePrompt';

/**
 * Dollars. The chip shows `$50`, while the link gets the bare number.
 */
const amounts = [50, 100, 200];

type PromptEvent = 'prompt-click' | 'prompt-dismissed' | 'prompt-show';

/** The margin and the largest width of the card. */
export function usePlayerPromptSize() {
  const { width, height } = useWindowDimensions();
  // Seven percent of the shorter side, so turning the device keeps the margin. A window of 390 by
  // 844 gives 27.3, and the card may then be 335.4 wide; from a wide window it gets the full 360.
  const contentMargin = 0.07 * Math.min(width, height);
  return { contentMargin, maxWidth: Math.min(360, width - 2 * contentMargin) };
}

interface PlayerPromptProps {
  appKey?: string;
  playback: MediaPlaybackState;
  style?: StyleProp<ViewStyle>;
}

/** Asks for a gift during a live stream, at the time that the church has set. */
export function PlayerPrompt({ appKey = '', playback, style }: PlayerPromptProps) {
  const { t } = useTranslation(['media', 'common']);
  const { contentMargin, maxWidth } = usePlayerPromptSize();
  const { mediaItemShortCode, playId = '', positionMsec = 0 } = playback;

  const send = (event: PromptEvent) => {
    const data = { event, playId, position: positionMsec, format: 'live_video' };
    // Without an app key nothing is sent. The call is not awaited, so a press opens the page
    // without waiting for the event.
    if (appKey) void AnalyticsService.sendEvent({ type: 'play-events', appKey, data });
  };
  // This must stay above the early return, because React needs the same hooks in each render. The
  // callback runs when the prompt becomes visible, not on each render.
  const { prompt, dismiss } = usePrompt(appKey, playback, () => send('prompt-show'));
  if (!prompt) return null;

  // Spreading an undefined or empty short code adds no key, so `utm_content` is left out then.
  const query = {
    utm_campaign: 'media_giving',
    utm_source: hostPlatform,
    utm_medium: 'prompt',
    ...(mediaItemShortCode && { utm_content: `${appKey}_${mediaItemShortCode}` }),
  };
  // Returns a handler, so that `give(50)` in the markup opens nothing until the press. It adds
  // `amount=50` to the address; `give()` leaves the amount out.
  const give = (amount?: number) => () => {
    send('prompt-click');
    const search = new URLSearchParams({ ...query, ...(amount && { amount: String(amount) }) });
    void openLink(`${getGivingPage(appKey)}?${search}`);
  };
  // Decides what takes the press: with amounts only the chips open the page, without them the
  // whole card does.
  const hasAmounts = prompt.giving?.default_amounts;
  return (
    <KitTouchable
      onPress={hasAmounts ? undefined : give()}
      holdsControls
      ripple={false}
      underlayColor={KitColors.N50}
      style={[styles.card, KitShadow.l, { maxWidth, marginHorizontal: contentMargin }, style]}>
      <View style={styles.row}>
        <KitIcon name="give" size={20} color={KitColors.N900} />
        <View style={styles.column}>
          <View style={styles.row}>
            <KitText extraBold black style={styles.title}>
              {prompt.title || t('promptTitle')}
            </KitText>
            <KitTouchableIcon
              name="remove"
              size={18}
              buttonSize={24}
              color={KitColors.N900}
              aria-label={t('common:buttonTitleClose')}
              onPress={() => {
                dismiss();
                send('prompt-dismissed');
              }}
            />
          </View>
          <KitText black fontSize={14}>
            {prompt.body || t('promptBody')}
          </KitText>
          {hasAmounts && (
            <View style={styles.amounts}>
              {amounts.map(amount => (
                <Chip key={amount} text={`$${amount}`} onPress={give(amount)} />
              ))}
              <Chip text={t('promptOther')} onPress={give()} />
            </View>
          )}
        </View>
      </View>
    </KitTouchable>
  );
}

const Chip = ({ text, onPress }: { text: string; onPress(): void }) => (
  <KitTouchable onPress={onPress} ripple={false} underlayColor={KitColors.N200} style={styles.chip}>
    <KitText semiBold black fontSize={14}>
      {text}
    </KitText>
  </KitTouchable>
);

const styles = StyleSheet.create({
  card: { maxHeight: 200, padding: KitSpacing.l, borderRadius: 10, backgroundColor: KitColors.N0 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: KitSpacing.s },
  column: { flex: 1 },
  title: { flex: 1 },
  amounts: { flexDirection: 'row', flexWrap: 'wrap', gap: KitSpacing.s, marginTop: KitSpacing.m },
  chip: {
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.m,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
});
