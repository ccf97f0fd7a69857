/*
 * Draws a round icon button with a title below it. An ordinary item brings its own icon, title and
 * action, while a download item derives all three from the current state of its download. Both end
 * in the same `Circle`, which dispatches through the page's context.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitLoader, KitText, KitTouchable } from '~/kit/KitComponents';
import type { ShellAction } from '~/kit/ShellAction';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { useDownload } from '~/media/useDownload';

import { useBlockPageContext } from '../../page/BlockPageContext';

export interface CircleButtonData {
  /** "mediaDownload" downloads a media item. Any other button has an icon, a title and an action. */
  type?: string;
  icon?: IconName;
  title?: string;
  action?: ShellAction;
  /** The shell's key of the download. */
  downloadKey?: string;
  /** The playlist that the shell downloads. */
  playlistUrl?: string;
}

export const CircleButton = ({ item }: { item: CircleButtonData }) =>
  item.type === 'mediaDownload' ? <DownloadButton {...item} /> : <Circle {...item} />;

/**
 * The titles are translation keys, not texts. A look without an icon means busy: `DownloadButton`
 * then asks for a loader in its place.
 */
const looks = {
  none: { icon: 'download', title: 'download' },
  in_progress: { icon: undefined, title: 'downloading' },
  completed: { icon: 'check', title: 'downloaded' },
} as const;

function DownloadButton({ downloadKey = '', playlistUrl }: CircleButtonData) {
  const { t } = useTranslation('mediaDetail');
  const state = useDownload(downloadKey);
  // A download without a known state looks like one that hasn't started.
  const { icon, title } = looks[state] ?? looks.none;
  // Only the "none" look has the download icon, so the icon tells whether a press starts the
  // download. For `in_progress` and `completed` a press sends `mediaDownloads` instead, so it
  // can't start the same download twice.
  const action =
    icon === 'download'
      ? { handler: 'playlist', command: 'download', url: playlistUrl }
      : { handler: 'mediaDownloads' };
  return <Circle icon={icon} isBusy={!icon} title={t(title)} action={action} />;
}

interface CircleProps extends Pick<CircleButtonData, 'icon' | 'title' | 'action'> {
  isBusy?: boolean;
}

function Circle({ icon, isBusy = false, title, action }: CircleProps) {
  const colors = useSchemeColors();
  const { dispatchAction } = useBlockPageContext();
  // Shared by the circle and the title. The title is hidden from screen readers because the circle
  // already carries it as its label.
  const press = () => void dispatchAction(action);
  return (
    <View style={styles.button}>
      <KitTouchable
        role="button"
        aria-label={title}
        aria-busy={isBusy}
        onPress={press}
        underlayColor={colors.fillPressed}
        borderRadius={KitRadius.full}
        style={[styles.circle, { backgroundColor: colors.fill }]}>
        <View>
          {isBusy && <KitLoader small color={colors.text} />}
          {icon && <KitIcon name={icon} size={20} color={colors.text} />}
        </View>
      </KitTouchable>
      <View aria-hidden>
        <KitText center fontSize={14} lineHeight={18} color={colors.text} onPress={press}>
          {title}
        </KitText>
      </View>
    </View>
  );
}

/**
 * In a wide slot the button stops growing at 120 and stays centred; in a narrower one it fills the
 * width.
 */
const styles = StyleSheet.create({
  button: {
    width: '100%',
    maxWidth: 120,
    alignSelf: 'center',
    alignItems: 'center',
    gap: KitSpacing.s,
  },
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.full,
  },
});
