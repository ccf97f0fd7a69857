/*
 * Shows a picture slot in one of three states: a loader during an upload, the picture with its
 * menu, or a prompt to upload one. A chosen file goes from `choose` to `upload`, directly on the
 * web and through `PhotoSheet` elsewhere. `upload` sends the file once as the source, then has the
 * service derive a picture for each type in turn. The component keeps no picture of its own: the
 * owner gets the result through `onPhotoChange` and passes it back as `imageUrl`. Pictures that
 * the owner never got are deleted again.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useUserToken } from '~/auth/useUserToken';
import { logError } from '~/kit/crashReporter';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { hostPlatform } from '~/kit/host';
import { Picture } from '~/kit/images/Picture';
import {
  KitBadge,
  KitIcon,
  KitLoader,
  KitMoreMenu,
  KitSnack,
  KitText,
  KitTouchable,
} from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';
import { createdImage, ImageService } from '~/service/ImageService';

import type { AgnosticFile } from './AgnosticFile';
import { PhotoSheet } from './PhotoSheet';
import { pickImage } from './pickImage';
import { useImageUpload } from './useImageUpload';

/** An uploaded picture in all its sizes. */
export interface UploadedPicture {
  /** The id of the uploaded file. */
  id: string;
  /** The URL, or a URL template. */
  url: string;
  /** One for each of the types. */
  images: { id: string; type: string }[];
}

/**
 * With both fields typed as undefined, `{}` fits this type, and a check of `photo.id` tells it
 * apart from an `UploadedPicture`.
 */
interface NoPicture {
  id?: undefined;
  url?: undefined;
}

interface KitEditableImageProps {
  label: string;
  /** The picture, as a URL or a URL template. */
  imageUrl?: string;
  /** What the picture is needed for, such as "group events wide". Each gets a size of its own. */
  customImageTypes?: readonly string[];
  /** Called after an upload, and without an id after "Remove". */
  onPhotoChange(photo: UploadedPicture | NoPicture): void;
  /**
   * Gets true before an upload and false after it, also when it failed. The second call is left
   * out if `isOpen()` is false by then.
   */
  onUploadingChange(isUploading: boolean): void;
  /** On phones, the photo library and the camera cover the app. */
  onImagePickerOpen?(): void;
  onImagePickerClose?(): void;
}

/**
 * Each type costs one more request after the upload of the source. With an empty list, only the
 * source is uploaded.
 */
const defaultTypes = ['wide', 'banner', 'square'];
/**
 * The crop size for pictures from the library of a phone. On the web, `choose` bypasses
 * `PhotoSheet`, so the picture is uploaded uncropped.
 */
const format = { width: 1920, height: 1080 };

/** The picture of something, which people can upload, replace and remove. */
export function KitEditableImage({
  label,
  imageUrl,
  customImageTypes = defaultTypes,
  onPhotoChange,
  onUploadingChange,
  onImagePickerOpen,
  onImagePickerClose,
}: KitEditableImageProps) {
  const { t } = useTranslation(['common', 'groups']);
  const { app, user } = useShellContext();
  const getToken = useUserToken();
  // Without a user, `uploadImage` rejects before it sends the picture, and `upload` shows its
  // error message.
  const { uploadImage } = useImageUpload(app.appKey, user?.id);
  const isOpen = useIsOpen();
  const [isChoosing, setChoosing] = useState(false);
  const [isUploading, setUploading] = useState(false);
  // A ref besides the state, because `upload` must see the current value at once, while
  // `isUploading` only changes with the next render.
  const isBusy = useRef(false);

  function setBusy(isBusyNow: boolean) {
    isBusy.current = isBusyNow;
    setUploading(isBusyNow);
    onUploadingChange(isBusyNow);
  }

  /** Derives a picture of another size from an uploaded one. The service knows the size by the type. */
  async function createImage(sourceId: string, file: AgnosticFile, type: string) {
    const { appKey } = app;
    // The body names the uploaded picture as the source, so the file itself isn't sent again for
    // each size.
    const body = {
      app_key: appKey,
      content_type: file.contentType,
      title: file.fileName,
      type,
      _embedded: { source: { id: sourceId, type: 'source' } },
    };
    const token = await getToken();
    const { id } = createdImage(
      await ImageService.post(appKey, 'image', '', body, '', token, true),
    );
    return { id, type };
  }

  // Uploads one file at a time: a file that comes while another is running is dropped, though the
  // sheet still closes.
  async function upload(file: AgnosticFile) {
    setChoosing(false);
    if (isBusy.current) return;
    setBusy(true);
    /** What exists at the service, until the form has taken the picture. */
    let unused: string[] = [];
    try {
      const { id, url } = await uploadImage(file, 'source');
      unused.push(id);
      const images: UploadedPicture['images'] = [];
      for (const type of customImageTypes) {
        images.push(await createImage(id, file, type));
        // Each id is noted as soon as it exists. If "banner" fails among the default types, the
        // source and "wide" are already listed here and get removed.
        unused.push(images.at(-1)!.id);
      }
      // The list is emptied before the owner is called, so that an error thrown in `onPhotoChange`
      // can't lead to the removal of pictures that the owner may already use.
      if (isOpen()) {
        unused = [];
        onPhotoChange({ id, url, images });
      }
    } catch {
      KitSnack.show(t('common:photoUploadError'));
    }
    if (isOpen()) setBusy(false);
    // Not awaited, so people can choose again while the leftovers are being deleted. A failure
    // here is only logged.
    if (unused.length) void removeImages(unused).catch(logError);
  }

  async function removeImages(ids: readonly string[]) {
    const token = await getToken();
    for (const id of ids) await ImageService.delete(app.appKey, 'image', id, token);
  }

  async function choose() {
    if (hostPlatform !== 'web') return setChoosing(true);
    // A picker that fails counts as cancelled: nothing is uploaded and no message appears.
    const file = await pickImage().catch(() => undefined);
    if (file) await upload(file);
  }

  // The loader comes first, so neither "Replace" nor "Remove" can be pressed during an upload.
  // "Remove" only tells the owner and deletes nothing at the service.
  const content = isUploading ? (
    <KitLoader />
  ) : imageUrl ? (
    <>
      <Picture
        accessibilityLabel=""
        source={parseImageUrl(imageUrl, width, height)}
        contentFit="cover"
        style={styles.picture}
      />
      <KitText style={styles.label}>{label}</KitText>
      <KitMoreMenu
        aria-label={`${label}: ${t('common:more')}`}
        items={[
          { icon: 'image-library', label: t('common:replace'), onPress: () => void choose() },
          { icon: 'minus-circle', label: t('common:remove'), onPress: () => onPhotoChange({}) },
        ]}
      />
    </>
  ) : (
    <KitTouchable
      role="button"
      aria-label={t('common:uploadArtwork')}
      onPress={() => void choose()}
      borderRadius={KitRadius.m}
      style={styles.prompt}>
      <View style={styles.promptContent}>
        <KitIcon name="upload" size={36} color={KitColors.N500} />
        <View style={styles.label}>
          <KitText semiBold color={KitColors.N900}>
            {t('common:uploadArtwork')}
          </KitText>
          <KitText fontSize={14}>{t('common:maxSizePhoto')}</KitText>
        </View>
        {['PNG', 'JPG'].map(type => (
          <KitBadge key={type} text={type} textStyle={{ textTransform: 'uppercase' }} />
        ))}
      </View>
    </KitTouchable>
  );

  return (
    <View style={[styles.box, !imageUrl && styles.empty]}>
      {content}
      <PhotoSheet
        onImagePickerOpen={onImagePickerOpen}
        onImagePickerClose={onImagePickerClose}
        format={format}
        isVisible={isChoosing}
        onClose={() => setChoosing(false)}
        onPick={file => void upload(file)}
      />
    </View>
  );
}

const [width, height] = [147, 84];

/**
 * Heights include the border. The empty box has no padding and a border of 2, which leaves 108 - 2
 * * 2 = 104, the height of `promptContent`.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
    height: 108,
    padding: KitSpacing.m,
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
  },
  empty: { padding: 0, borderWidth: 2, borderStyle: 'dashed', borderColor: KitColors.N200 },
  picture: { width, height, borderRadius: KitRadius.s },
  label: { flex: 1 },
  prompt: { flex: 1 },
  promptContent: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    height: 104,
    paddingHorizontal: KitSpacing.l,
  },
});
