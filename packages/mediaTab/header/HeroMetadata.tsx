/*
 * Draws the text part of the media header: badges, title, subtitle and a play button that asks the
 * shell to open the video. The stream state decides both the badge and whether there is a button,
 * while the orientation decides between a column with a wide button and a row with a round one.
 * Touches outside the button fall through to whatever lies behind.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { KitBadge, KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { joinParts, type ListItem } from '~/kit/rows/ListItem';
import { EActionHandlers } from '~/kit/ShellAction';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { formatDuration } from '~/kit/utilities/formatDuration';
import { noteStart } from '~/media/playbackStart';
import { getPlaylistUrl } from '~/media/playlistUrl';

interface HeroMetadataProps {
  item: ListItem;
  /**
   * Undefined for an item that isn't a stream. Either value removes the play button.
   */
  streamState?: 'scheduled' | 'live';
  isHorizontal: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The badge, the texts and the play button of the header. */
export function HeroMetadata({ item, streamState, isHorizontal, style }: HeroMetadataProps) {
  const subtitle = joinParts([item.subtitle, item.scriptures]);
  // In a row the texts take the remaining width and the title is cut to one line, so a long title
  // can't push the button out. In a column, title and subtitle may use two lines each.
  return (
    <View style={[styles.metadata, isHorizontal ? styles.column : styles.row, style]}>
      <View style={[styles.texts, !isHorizontal && styles.shrink]}>
        {item.title ? <Badges duration={item.duration} streamState={streamState} /> : null}
        <KitText white bold fontSize={20} lineHeight={26} numberOfLines={isHorizontal ? 2 : 1}>
          {item.title}
        </KitText>
        {subtitle ? (
          <KitText white fontSize={14} lineHeight={20} numberOfLines={isHorizontal ? 2 : 1}>
            {subtitle}
          </KitText>
        ) : null}
      </View>
      {item.id && !streamState && <PlayButton item={item} isHorizontal={isHorizontal} />}
    </View>
  );
}

/**
 * Tests for live first, so the second branch covers the other stream state. Without a state the
 * item is marked as new, whatever its age.
 */
function Badges({ duration, streamState }: Pick<ListItem, 'duration'> & { streamState?: string }) {
  const { t } = useTranslation('badge');
  if (streamState === 'live') {
    return <KitBadge size="m" color="live" text={t('live')} style={styles.badge} />;
  }
  // Overrides the badge's text transform, so the translation keeps its own capitals.
  if (streamState) {
    const asWritten = { textTransform: 'none' } as const;
    return (
      <KitBadge
        size="m"
        color="white"
        text={t('scheduled')}
        textStyle={asWritten}
        style={styles.badge}
      />
    );
  }
  // The duration is in milliseconds and is rounded down to whole seconds: 125900 becomes 125. A
  // missing or zero duration gets no badge.
  return (
    <View style={styles.badges}>
      <KitBadge size="m" color="white" text={t('new')} style={styles.badge} />
      {duration ? (
        <KitBadge
          size="m"
          color="dark"
          text={formatDuration(Math.floor(duration / 1000))}
          style={styles.badge}
        />
      ) : null}
    </View>
  );
}

/**
 * Needs an item with an id. HeroMetadata checks this before rendering it, which is what the
 * non-null assertions below rely on.
 */
function PlayButton({ item, isHorizontal }: Pick<HeroMetadataProps, 'item' | 'isHorizontal'>) {
  const { t } = useTranslation('common');
  // Notes the start before handing over to the shell, and requests position 0, the beginning of
  // the video.
  function play() {
    noteStart(item.id!);
    void dispatch({
      handler: EActionHandlers.Video,
      url: getPlaylistUrl(item.id!),
      positionMsec: 0,
      authProviderId: item.action?.authProviderId,
    });
  }
  // The label includes the title because the round button shows only an icon, and "play" alone
  // wouldn't say what starts.
  return (
    <KitTouchable
      role="button"
      aria-label={`${t('play')}: ${item.title}`}
      onPress={play}
      underlayColor={KitColors.N600}
      style={[styles.play, isHorizontal ? styles.wide : styles.round]}>
      <View style={styles.playContent}>
        <KitIcon name="play" size={20} color={KitColors.N0} />
        {isHorizontal && (
          <KitText white bold fontSize={16}>
            {t('play')}
          </KitText>
        )}
      </View>
    </KitTouchable>
  );
}

/**
 * The radius of 27 is half of 54, which makes the round button a circle. It exceeds half of the
 * wide button's height of 44, so that one gets fully rounded ends. The hidden overflow clips the
 * pressed colour to these shapes.
 */
const styles = StyleSheet.create({
  // a press on the texts opens the item, like a press on its picture
  metadata: { pointerEvents: 'box-none' },
  column: { justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: KitSpacing.m },
  texts: { pointerEvents: 'none' },
  shrink: { flex: 1 },
  badges: { flexDirection: 'row', gap: KitSpacing.xs },
  badge: { alignSelf: 'flex-start', marginBottom: KitSpacing.s },
  play: { borderRadius: 27, overflow: 'hidden' },
  playContent: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.s,
  },
  wide: { width: 105, height: 44, marginTop: KitSpacing.xxl, backgroundColor: '#00000080' },
  round: { width: 54, height: 54, backgroundColor: '#ffffff33' },
});
