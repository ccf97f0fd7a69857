/*
 * Shows a person's photo as a button that stays usable during an upload, so a new choice can
 * replace a running one. `choose` gets a file from the picker on the web and opens `PhotoSheet`
 * elsewhere, and both ways lead to `upload`. Uploads may overlap, and the `latest` ref decides
 * which of them may still report a result, show an error or end the loader.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitAvatar, KitIconCircle, KitLoader, KitSnack, KitTouchable } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitRadius } from '~/kit/tokens';

import type { AgnosticFile } from './AgnosticFile';
import { PhotoSheet } from './PhotoSheet';
import { pickImage } from './pickImage';
import { useImageUpload } from './useImageUpload';

const size = 104;

interface PhotoUploadProps {
  /** The user whom the photo shows, and to whom it will belong. */
  endUserId?: string;
  nickname?: string;
  /** URL template of the photo. */
  imageUrl?: string;
  /** Called after an upload. The new photo appears once it comes back as `imageUrl`. */
  onPhotoChange?(photo: { id: string; url: string }): void;
  /** Called when an upload begins, and when it has ended. */
  onUploading?(isUploading: boolean): void;
}

/** A person's photo, which they can replace. */
export function PhotoUpload({
  endUserId,
  nickname = '',
  imageUrl,
  onPhotoChange,
  onUploading,
}: PhotoUploadProps) {
  const { t } = useTranslation('common');
  const { app } = useShellContext();
  // Without an `endUserId` each upload rejects, and the user sees the error message.
  const { uploadImage } = useImageUpload(app.appKey, endUserId);
  const [isChoosing, setIsChoosing] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  // A ref, so that uploads already running read the newest file and not the one from their own
  // render.
  const latest = useRef<AgnosticFile>(undefined);

  function showUploading(isRunning: boolean) {
    setIsUploading(isRunning);
    onUploading?.(isRunning);
  }

  // Files are compared by identity. If A is chosen and then B, A finds B in `latest` when it ends:
  // its photo or error is dropped, and the loader stays until B ends. `onUploading` thus gets true
  // twice, then false once.
  async function upload(file: AgnosticFile) {
    setIsChoosing(false);
    showUploading(true);
    latest.current = file;
    // a photo that was chosen earlier can arrive later
    const isLatest = () => latest.current === file;
    try {
      const photo = await uploadImage(file, 'profile');
      if (isLatest()) onPhotoChange?.(photo);
    } catch {
      if (isLatest()) KitSnack.show(t('photoUploadError'));
    }
    if (isLatest()) showUploading(false);
  }

  // A picker that fails counts as cancelled, so the current photo and any running upload stay as
  // they are.
  async function choose() {
    if (hostPlatform !== 'web') return setIsChoosing(true);
    const file = await pickImage().catch(() => undefined);
    if (file) await upload(file);
  }

  // `PhotoSheet` gets no `format`, so its default applies: pictures from the library are cropped
  // to 1080 by 1080 with a round overlay.
  return (
    <View style={styles.frame}>
      <KitTouchable
        role="button"
        aria-label={t('photo')}
        aria-busy={isUploading}
        onPress={() => void choose()}
        style={styles.circle}>
        <View>
          {isUploading ? (
            <View style={[styles.circle, styles.busy]}>
              <KitLoader white />
            </View>
          ) : (
            <KitAvatar size={size} imageUrl={imageUrl} nickname={nickname} />
          )}
          <View style={styles.badge}>
            <KitIconCircle
              name="camera"
              size={16}
              circleSize={32}
              color={KitColors.N900}
              backgroundColor={KitColors.N0}
            />
          </View>
        </View>
      </KitTouchable>
      <PhotoSheet
        isVisible={isChoosing}
        onClose={() => setIsChoosing(false)}
        onPick={file => void upload(file)}
      />
    </View>
  );
}

/**
 * Frame, circle and avatar share `size`, so nothing moves when the loader takes the avatar's
 * place.
 */
const styles = StyleSheet.create({
  frame: { width: size, height: size },
  circle: { width: size, height: size, borderRadius: KitRadius.full },
  busy: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N200,
  },
  badge: { position: 'absolute', right: 0, bottom: 0 },
});
