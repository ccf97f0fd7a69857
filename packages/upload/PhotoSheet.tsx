import { Suspense, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { hostPlatform } from '~/kit/host';
import { ActionSheetItem, KitModal } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { Sheet } from '~/kit/overlays/Sheet';
import { KitColors } from '~/kit/tokens';

import type { AgnosticFile } from './AgnosticFile';
import { browseImages } from './browseImages';
import type { CropFormat } from './CropScreen';
import { pickImage, takePhoto } from './pickImage';

const CropScreen = loadOnUse(() => import('./CropScreen'));

const cameraSize = { width: 1080, height: 1080 };

interface PhotoSheetProps {
  isVisible: boolean;
  /** Called when the user closes it. It also stays open after `onPick` and after a cancelled picker. */
  onClose(): void;
  /** What becomes of a picture from the library. Photos from the camera are always square. */
  format?: CropFormat;
  onPick(file: AgnosticFile): void;
  /** On phones, the photo library and the camera cover the app. */
  onPickerOpen?(): void;
  onPickerClose?(): void;
}

/** Lets the user of a phone choose, take and crop a picture. */
export function PhotoSheet({
  isVisible,
  onClose,
  format = { ...cameraSize, isRound: true },
  onPick,
  onPickerOpen,
  onPickerClose,
}: PhotoSheetProps) {
  const { t } = useTranslation('common');
  const { run } = useOneAtATime();
  const [picked, setPicked] = useState<{ file: AgnosticFile; format: CropFormat }>();
  const [isCropping, setIsCropping] = useState(false);

  const open = (picker: typeof pickImage, cropFormat: CropFormat) =>
    run('picking', async () => {
      onPickerOpen?.();
      const file = await picker().catch(() => undefined);
      onPickerClose?.();
      if (!file) return;
      setPicked({ file, format: cropFormat });
      setIsCropping(true);
    });

  const browse = () =>
    run('picking', async () => {
      const file = await browseImages().catch(() => undefined);
      if (file) onPick(file);
    });

  return (
    <KitModal visible={isVisible} setVisible={onClose}>
      <ActionSheetItem
        icon="image-library"
        iconColor={KitColors.N900}
        label={t('photoLibrary')}
        onPress={() => void open(pickImage, format)}
      />
      <ActionSheetItem
        icon="camera"
        iconColor={KitColors.N900}
        label={t('takeAPhoto')}
        onPress={() => void open(takePhoto, { ...cameraSize, isRound: format.isRound })}
      />
      {hostPlatform === 'ios' && (
        <ActionSheetItem
          icon="action-h"
          iconColor={KitColors.N900}
          label={t('browse')}
          onPress={() => void browse()}
        />
      )}
      <Sheet
        coverScreen
        isVisible={isCropping}
        onClose={() => setIsCropping(false)}
        onModalHide={() => setPicked(undefined)}>
        {picked && (
          <Suspense>
            <CropScreen
              {...picked}
              onCancel={() => setIsCropping(false)}
              onDone={file => {
                setIsCropping(false);
                onPick(file);
              }}
            />
          </Suspense>
        )}
      </Sheet>
    </KitModal>
  );
}
