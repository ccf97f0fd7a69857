/*
 * Shows the title block of a media item next to its action buttons, or above them on small
 * screens. The texts are rendered even while the item is loading, but the buttons wait for it,
 * because their links and permissions are derived from its fields. Which buttons appear depends on
 * the platform, the app's features, the permission to give and the state of the broadcast.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitFontSize, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { isPlannedOrLive } from '~/player/KitPlayerProps';
import { buildShortLink } from '~/player/share/buildShortLink';
import { IconTextButton } from '~/player/share/IconTextButton';
import { useGivePermission } from '~/player/useGivePermission';

import { ICON_BUTTON_SIZE } from '../frame/measures';
import { ShareButton } from '../frame/ShareButton';
import { audioOutputsOf, type MediaItem } from '../mediaRecords';
import { DownloadButton } from './DownloadButton';
import { Metadata } from './Metadata';
import { openNotes } from './openNotes';
import { useGiving } from './useGiving';

interface MetadataSectionProps {
  mediaItem?: MediaItem;
  /** Puts the buttons below the texts instead of beside them. */
  isSmall?: boolean;
}

/** The title of a media item, and buttons to share it, take notes, give and download. */
export function MetadataSection({ mediaItem, isSmall = false }: MetadataSectionProps) {
  const colors = useSchemeColors();
  return (
    <View style={[styles.section, !isSmall && styles.row]}>
      <View style={!isSmall && styles.texts}>
        <KitText
          role="heading"
          aria-level={1}
          extraBold
          fontSize={KitFontSize.xxl}
          lineHeight={30}
          color={colors.text}>
          {mediaItem?.title}
        </KitText>
        {mediaItem?.subtitle ? (
          <KitText fontSize={KitFontSize.l} lineHeight={24} color={colors.text}>
            {mediaItem.subtitle}
          </KitText>
        ) : null}
        <Metadata mediaItem={mediaItem} />
      </View>
      {mediaItem && <ActionButtons mediaItem={mediaItem} />}
    </View>
  );
}

/**
 * Mounted only with an item, so the hooks in here can rely on one.
 */
function ActionButtons({ mediaItem }: { mediaItem: MediaItem }) {
  const { t } = useTranslation('mediaDetail');
  const { app, url } = useShellContext();
  const mayGive = useGivePermission(app.appKey);
  const give = useGiving(mediaItem.short_code);

  // If a feature is listed more than once, the last entry counts: `notes` enabled and later
  // disabled gives false. A feature that isn't listed is off.
  const hasFeature = (name: string) =>
    app.features.findLast(feature => feature.name === name)?.enabled ?? false;
  // Notes open in the shell's editor, which browsers don't have.
  const canTakeNotes = hostPlatform !== 'web' && hasFeature('notes');
  // Three conditions must hold: the app has the feature, the first audio output has a download
  // address, and the broadcast is neither planned nor live. Later audio outputs aren't looked at,
  // so an address found only on the second one shows no button.
  const canDownload =
    hasFeature('media-downloads') &&
    Boolean(audioOutputsOf(mediaItem)[0]?._links?.download?.href) &&
    !isPlannedOrLive(mediaItem._embedded?.broadcast?.status);

  const shortLink = buildShortLink({
    shortCode: mediaItem.short_code,
    customPath: url.customPath,
  });
  // Buttons that don't apply stay in the list as false values. This keeps the positions fixed, and
  // they serve as keys below: the download button has key 3 whether or not giving is allowed, so
  // it isn't remounted when that permission arrives.
  const buttons = [
    <ShareButton shortLink={shortLink} text={t('share')} />,
    canTakeNotes && (
      <IconTextButton
        icon="edit"
        text={t('notes')}
        onPress={() => void openNotes(mediaItem, app.appKey)}
      />
    ),
    mayGive && <IconTextButton icon="give" text={t('give')} onPress={give} />,
    canDownload && <DownloadButton mediaItem={mediaItem} />,
  ];
  return (
    <View style={styles.buttons}>
      {buttons.map(
        (button, index) =>
          button && (
            <View key={index} style={styles.button}>
              {button}
            </View>
          ),
      )}
    </View>
  );
}

/**
 * The texts may shrink, so that a long title wraps beside the buttons instead of pushing them out
 * of the row. Buttons are twice as wide as an icon button to leave room for their labels, and may
 * shrink too.
 */
const styles = StyleSheet.create({
  section: { marginTop: KitSpacing.xl, gap: KitSpacing.xl },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  texts: { flexShrink: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 2 * ICON_BUTTON_SIZE, flexShrink: 1, alignItems: 'center' },
});
