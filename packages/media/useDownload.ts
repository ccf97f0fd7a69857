import { useEffect, useState } from 'react';

import { addNativeListener } from '~/kit/nativeEvents';
import { getMediaDownloadState } from '~/kit/NativeHelpers';
import type { DownloadState } from '~/kit/PlatformBridge';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

/** The state of a download in the shell. */
export function useDownload(key: string): DownloadState {
  const [download, setDownload] = useState<{ key: string; status: DownloadState }>();
  const isVisible = useScreenVisibility();

  useEffect(() => {
    if (!isVisible) return;
    // the user may have deleted it on another screen
    getMediaDownloadState(key).then(
      status => setDownload({ key, status }),
      () => {}, // there is no shell
    );
    return addNativeListener('DownloadStatusChanged', changed => {
      if (changed.key === key) setDownload(changed);
    });
  }, [key, isVisible]);

  return download?.key === key ? download.status : 'none';
}
