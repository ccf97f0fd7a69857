import { useTranslation } from 'react-i18next';

import { hostPlatform } from '~/kit/host';
import { ActionSheetItem, KitModal } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import type { AgnosticFile } from './AgnosticFile';
import type { CropFormat } from './CropScreen';
import { type ImageSelectorOptions, useImageSelector } from './useImageSelector';

interface PhotoSheetProps extends ImageSelectorOptions {
  isVisible: boolean;
  /** Called when the user closes it. It also stays open after `onPick` and after a cancelled picker. */
  onClose(): void;
  /** What becomes of a picture from the library. Photos from the camera are always square. */
  format?: CropFormat;
  onPick(file: AgnosticFile): void;
}

/** Lets the user of a phone choose, take and crop a picture. */
export function PhotoSheet({
  isVisible,
  onClose,
  format: { width, height, isRound } = { width: 1080, height: 1080, isRound: true },
  onPick,
  ...options
}: PhotoSheetProps) {
  const { t } = useTranslation('common');
  const selector = useImageSelector(options);

  async function take(selected: Promise<AgnosticFile | undefined>) {
    const file = await selected;
    if (file) onPick(file);
  }

  return (
    <KitModal visible={isVisible} setVisible={onClose}>
      <ActionSheetItem
        icon="image-library"
        iconColor={KitColors.N900}
        label={t('photoLibrary')}
        onPress={() => void take(selector._onChangePhotoPressMobile(isRound, width, height))}
      />
      <ActionSheetItem
        icon="camera"
        iconColor={KitColors.N900}
        label={t('takeAPhoto')}
        onPress={() => void take(selector._onCameraPress(isRound))}
      />
      {hostPlatform === 'ios' && (
        <ActionSheetItem
          icon="action-h"
          iconColor={KitColors.N900}
          label={t('browse')}
          onPress={() => void take(selector._onFilePress())}
        />
      )}
      {selector.cropPage}
    </KitModal>
  );
}
