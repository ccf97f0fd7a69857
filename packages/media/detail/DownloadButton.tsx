/*
 * Offers the audio of a media item for download, with one component per platform, chosen once when
 * the module loads. In the shell, the button follows the state of the download and sends actions
 * through dispatch. In a browser, a press clicks a temporary link, and no state is tracked.
 */
import debug from 'debug';
import { useTranslation } from 'react-i18next';

import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { IconTextButton } from '~/player/share/IconTextButton';

import { audioOutputsOf, type MediaItem } from '../mediaRecords';
import { getPlaylistUrl } from '../playlistUrl';
import { useDownload } from '../useDownload';

const log = debug('keld:mediaItemDetail:components:MetadataSection');

interface DownloadButtonProps {
  mediaItem: MediaItem;
}

/** Downloads the audio: into the shell's list of downloads, or as a file of the browser. */
export const DownloadButton = hostPlatform === 'web' ? BrowserDownloadButton : ShellDownloadButton;

const looks = {
  none: { icon: 'download', text: 'download' },
  in_progress: { icon: 'download', text: 'downloading' },
  completed: { icon: 'check', text: 'downloaded' },
} as const;

/**
 * Must stay a function declaration, like the browser's button: DownloadButton above already reads
 * it while the module loads, which a const down here would not allow.
 */
function ShellDownloadButton({ mediaItem }: DownloadButtonProps) {
  const { t } = useTranslation('mediaDetail');
  // the shell stores the download under the address of the audio
  const state = useDownload(audioOutputsOf(mediaItem)[0]?._links?.related?.href ?? '');
  // A state that has no entry in looks is shown as a download that has not begun.
  const { icon, text } = looks[state] ?? looks.none;
  // Once a download is running or complete, a press sends the mediaDownloads action instead of
  // requesting it again.
  const isNew = text === 'download';
  const url = getPlaylistUrl(mediaItem.id);
  return (
    <IconTextButton
      icon={icon}
      text={t(text)}
      isLoading={state === 'in_progress'}
      onPress={() =>
        void dispatch(
          isNew ? { handler: 'playlist', command: 'download', url } : { handler: 'mediaDownloads' },
        )
      }
    />
  );
}

function BrowserDownloadButton({ mediaItem }: DownloadButtonProps) {
  const { t } = useTranslation('mediaDetail');
  return (
    <IconTextButton
      icon="download"
      text={t('download')}
      onPress={() => downloadInBrowser(mediaItem)}
    />
  );
}

function downloadInBrowser(mediaItem: MediaItem) {
  const { title = '' } = mediaItem;
  const template = audioOutputsOf(mediaItem)[0]?._links?.download?.href;
  if (!template) return;
  try {
    const link = document.createElement('a');
    // Encoding keeps a title from changing the address: "Q&A" becomes "Q%26A". It throws on
    // malformed Unicode, which the catch below logs.
    link.href = template.replace('{filename}', () => encodeURIComponent(title));
    link.download = `${title}.mp3`;
    document.body.append(link);
    link.click();
    link.remove();
  } catch (error) {
    log('Download failed:', error);
  }
}
