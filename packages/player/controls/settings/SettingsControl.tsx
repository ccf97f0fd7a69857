/*
 * Builds the settings menu from the state of the player and shows it as a sheet or as a popup next
 * to the button. The parent owns isOpen; this component keeps only the quality levels and a count
 * of openings. The items are made anew on each render, so badges and check marks follow the props,
 * but the qualities are read from the video only when the menu opens. Each choice calls the
 * player, the controls or the subtitles, and SettingsMenu then closes the menu.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { useClock } from '~/kit/hooks/useClock';
import { hostPlatform } from '~/kit/host';
import { KitModalV2 } from '~/kit/KitComponents';
import { PopupMenu } from '~/kit/overlays/PopupMenu';
import { KitSpacing } from '~/kit/tokens';

import { PlayerButton } from '../PlayerButton';
import type { PlayerControlsProps } from '../PlayerControlsProps';
import type { PlayerControlsState } from '../usePlayerControls';
import { getQualityBadge } from './getQualityBadge';
import { SettingsMenu, type SettingsMenuItem } from './SettingsMenu';
import { useCloseOutside } from './useCloseOutside';
import type { Subtitles } from './useSubtitles';

/**
 * The check mark needs an exact match with the current rate. A rate outside this list still
 * appears in the badge, but no row is selected.
 */
const speeds = [0.25, 0.5, 0.75, 1, 1.25, 1.5, 1.75, 2] as const;

interface SettingsControlProps {
  player: PlayerControlsProps;
  controls: PlayerControlsState;
  subtitles: Subtitles;
  isOpen: boolean;
  onOpen(isOpen: boolean): void;
  /** In a small player the menu is a sheet at the bottom of the screen. */
  isCompact: boolean;
}

/** A button with a menu: sound alone, subtitles, speed and quality. */
export function SettingsControl({
  player,
  controls,
  subtitles,
  isOpen,
  onOpen,
  isCompact,
}: SettingsControlProps) {
  const { t } = useTranslation(['settings', 'common']);
  const { mediaType, playbackRate: speed, playerVideoRef: video } = player;
  const [openings, setOpenings] = useState(0);
  const [qualities, setQualities] = useState<SettingsMenuItem[]>([]);
  const playingQuality = useClock(() => video.current?.getCurrentQualityLabel() ?? '');
  const area = useRef<ComponentRef<typeof View>>(null);
  const close = () => onOpen(false);
  // Only for the popup, since the sheet reports its own closing through onClose.
  useCloseOutside(area, isOpen && !isCompact, close);

  // Takes a snapshot of the levels before it shows the menu. Without a video the list is empty,
  // and the quality item is left out.
  function open() {
    const chosen = video.current?.getCurrentQualityLevel();
    const levels = (video.current?.getQualityLevels() ?? []).map(({ level, label }) => ({
      text: level === -1 ? t('auto') : label,
      badge: getQualityBadge(label),
      selected: level === chosen,
      // Hands over the label as the video gave it, also for level -1, whose row shows a translated
      // text instead.
      onSelect: () => controls.handleSelectQualityLevel(level, label),
    }));
    setQualities(levels);
    setOpenings(openings + 1);
    onOpen(true);
  }

  const nameOf = (rate: number) => (rate === 1 ? t('normal') : t(`${rate}x` as '2x'));
  // The switch offers the other kind of media, and only if the item has it: while a video plays,
  // hasAudio decides.
  const other = mediaType === 'video' ? 'audio' : 'video';
  const canSwitch = other === 'audio' ? player.hasAudio : player.hasVideo;

  const items: SettingsMenuItem[] = [];
  if (canSwitch)
    items.push({
      text: t('switchTo', { mediaType: other }),
      icon: other === 'audio' ? 'listen' : 'play-circle',
      onSelect: () => player.onChangeMediaType(other),
    });
  // With subtitles off, chosen is -1, no track is found and the badge falls back to the word for
  // off.
  if (mediaType === 'video' && subtitles.tracks.length)
    items.push({
      text: t('subtitles'),
      icon: 'subtitles',
      badge: subtitles.tracks[subtitles.chosen]?.name ?? t('off'),
      submenu: [{ name: t('off') }, ...subtitles.tracks].map(({ name }, index) => ({
        text: name,
        selected: subtitles.chosen === index - 1,
        // The row for off comes first, so rows are one ahead of tracks: row 0 selects -1, which
        // means off, and row 1 selects track 0.
        onSelect: () => subtitles.select(index - 1),
      })),
    });
  // Added without a condition, so the menu has at least this item.
  items.push({
    text: t('playbackSpeed'),
    icon: 'playback-speed',
    badge: `${speed}x`,
    submenu: speeds.map(rate => ({
      text: nameOf(rate),
      selected: rate === speed,
      onSelect: () => controls.handlePlaybackSpeedChange(rate),
    })),
  });
  // The badge shows the quality that is playing, while the check mark in the submenu shows the
  // level that was chosen. With automatic choice these differ.
  if (mediaType === 'video' && qualities.length)
    items.push({
      text: t('quality'),
      icon: 'settings-filter',
      badge: playingQuality || t('auto'),
      submenu: qualities,
    });

  // the key remounts the menu each time it opens, so that it starts with the whole list
  const menu = <SettingsMenu key={openings} items={items} onClose={close} />;
  // The area covers the button as well as the popup. A press on the button therefore doesn't count
  // as outside, and its own handler closes the menu.
  return (
    <View ref={area}>
      <PlayerButton
        icon="settings"
        label={t('common:settings')}
        size={hostPlatform === 'web' ? 'small' : 'medium'}
        frameless
        badge={mediaType === 'video' ? getQualityBadge(playingQuality) : undefined}
        hidesTooltip={isOpen}
        aria-expanded={isOpen}
        onPress={isOpen ? close : open}
      />
      {isCompact ? (
        <KitModalV2 anchorBottom isVisible={isOpen} onClose={close}>
          {menu}
        </KitModalV2>
      ) : (
        <PopupMenu
          show={isOpen}
          menuContainerStyle={{ right: 0, bottom: KitSpacing.xxl + KitSpacing.s }}
          menuItemsContainerStyle={{
            width: 240,
            padding: KitSpacing.s,
            maxHeight: menuHeight(player.playerContainerDimensions.height),
          }}>
          {menu}
        </PopupMenu>
      )}
    </View>
  );
}

/** The space above the button, up to a maximum. */
const menuHeight = (playerHeight: number) => Math.min(342, playerHeight - 2 * KitSpacing.xl - 40);
