import { type ChangeEvent, Suspense, useState } from 'react';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { loadOnUse } from '~/kit/loadOnUse';
import { Sheet } from '~/kit/overlays/Sheet';

import { type AgnosticFile, webImageToAgnosticFile } from './AgnosticFile';
import { browseImages } from './browseImages';
import type { CropFormat } from './CropScreen';
import { pickImage, takePhoto } from './pickImage';

const CropScreen = loadOnUse(() => import('./CropScreen'));

const cameraSize = 1080;

export interface ImageSelectorOptions {
  /** On phones, the photo library and the camera cover the app. */
  onImagePickerOpen?(): void;
  onImagePickerClose?(): void;
}

/**
 * Lets people choose a picture. Each operation resolves with undefined if they cancel. On phones they
 * also crop it, on a page that the owner of this hook renders: `cropPage`.
 */
export function useImageSelector({
  onImagePickerOpen,
  onImagePickerClose,
}: ImageSelectorOptions = {}) {
  const { run } = useOneAtATime<'picking'>();
  const [picked, setPicked] = useState<{
    file: AgnosticFile;
    format: CropFormat;
    onEnd(cropped?: AgnosticFile): void;
  }>();
  const [isCropping, setIsCropping] = useState(false);

  async function pickAndCrop(picker: typeof pickImage, format: CropFormat) {
    const file = await run('picking', async () => {
      onImagePickerOpen?.();
      const image = await picker().catch(() => undefined);
      onImagePickerClose?.();
      return image;
    });
    if (!file) return undefined;
    return new Promise<AgnosticFile | undefined>(onEnd => {
      setPicked({ file, format, onEnd });
      setIsCropping(true);
    });
  }

  function endCropping(cropped?: AgnosticFile) {
    setIsCropping(false);
    picked?.onEnd(cropped);
  }

  return {
    /** Takes the change of a file input. */
    async _onChangePhotoPressWeb(event?: ChangeEvent<HTMLInputElement>) {
      const file = hostPlatform === 'web' ? event?.target.files?.[0] : undefined;
      return file && webImageToAgnosticFile(file);
    },

    /** Opens the photo library. With `cropperCircleOverlay`, people see the picture in a circle. */
    _onChangePhotoPressMobile: (
      cropperCircleOverlay = false,
      width = cameraSize,
      height = cameraSize,
    ) => pickAndCrop(pickImage, { width, height, isRound: cropperCircleOverlay }),

    /** Opens the camera. Its photos become square. */
    _onCameraPress: (cropperCircleOverlay = false) =>
      pickAndCrop(takePhoto, {
        width: cameraSize,
        height: cameraSize,
        isRound: cropperCircleOverlay,
      }),

    /** Opens the files of the device. */
    _onFilePress: () => run('picking', () => browseImages().catch(() => undefined)),

    cropPage: (
      <Sheet
        coverScreen
        isVisible={isCropping}
        onClose={() => endCropping()}
        onModalHide={() => setPicked(undefined)}>
        {picked && (
          <Suspense>
            <CropScreen
              file={picked.file}
              format={picked.format}
              onCancel={() => endCropping()}
              onDone={endCropping}
            />
          </Suspense>
        )}
      </Sheet>
    ),
  };
}
