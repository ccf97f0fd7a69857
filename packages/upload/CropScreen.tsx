/*
 * Shows a picked picture behind a frame, and saves the part inside the frame as a new file of a
 * given size. The picture is decoded first, and its pixel size is what the zoom component uses to
 * translate the user's gestures into a rectangle. Saving asks that component for the rectangle
 * through a ref, then crops, scales and stores the decoded picture. If decoding or saving fails,
 * the user sees a message and the screen ends as if cancelled.
 */
import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CropZoom, type CropZoomRefType } from 'react-native-zoom-toolkit';

import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { Picture } from '~/kit/images/Picture';
import { KitButton, KitLoader, KitSnack } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { AgnosticFile } from './AgnosticFile';
import { readSavedFile } from './readSavedFile';

/** The size of the new picture in pixels. */
export interface CropFormat {
  /**
   * Width and height also fix the proportions of the frame on the screen.
   */
  width: number;
  height: number;
  /** The picture will be shown in a circle. */
  isRound?: boolean;
}

interface CropScreenProps {
  file: AgnosticFile;
  format: CropFormat;
  /**
   * Called after a failure too, not only when the user presses the button.
   */
  onCancel(): void;
  onDone(file: AgnosticFile): void;
}

/** Lets the user choose the part of a picture that is kept, by moving and zooming it. */
export default function CropScreen({ file, format, onCancel, onDone }: CropScreenProps) {
  const { t } = useTranslation('common');
  const { running, run } = useOneAtATime();
  const [picture, setPicture] = useState<ImageRef>();
  const zoom = useRef<CropZoomRefType>(null);

  function fail() {
    KitSnack.show(t('photoUploadError'));
    onCancel();
  }
  // Lets the effect call the current `fail` without depending on it. `fail` is new in every
  // render, and as a dependency it would start the decoding again.
  const failToRead = useEffectEvent(fail);

  // a decoded picture is upright, while its file may only say how to turn it
  useEffect(() => {
    ImageManipulator.manipulate(file.uri)
      .renderAsync()
      .then(setPicture, () => failToRead());
  }, [file.uri]);

  // The button is disabled until there is a picture. `CropArea` is then rendered too, so both `!`
  // hold.
  const save = () =>
    run('saving', async () => {
      try {
        const cropped = await cropPicture(picture!, zoom.current!.crop().crop, format, file);
        onDone(cropped);
      } catch {
        fail();
      }
    });

  return (
    <KitSafeAreaView style={styles.screen}>
      <View style={styles.area}>
        {picture ? (
          <CropArea ref={zoom} uri={file.uri} picture={picture} format={format} />
        ) : (
          <KitLoader white />
        )}
      </View>
      <View style={styles.buttons}>
        <KitButton small secondary title={t('buttonTitleCancel')} onPress={onCancel} />
        <KitButton
          small
          title={t('save')}
          disabled={!picture || Boolean(running)}
          isLoading={Boolean(running)}
          onPress={() => void save()}
        />
      </View>
    </KitSafeAreaView>
  );
}

/**
 * The shade is one view whose border darkens everything around the frame, so the border must reach
 * beyond the screen. Borders count as part of a view's width: a frame of 300 needs 300 + 2 × 2000
 * = 4300. For a circle the outer radius is 2000 + 150, which leaves a hole with the radius 150.
 */
const shadeWidth = 2000;
/** The space for the buttons and the bars of the phone. */
const reservedHeight = 220;

interface CropAreaProps {
  ref: React.Ref<CropZoomRefType>;
  uri: string;
  picture: ImageRef;
  format: CropFormat;
}

function CropArea({ ref, uri, picture, format }: CropAreaProps) {
  const window = useWindowDimensions();
  // The smaller ratio wins, so that the frame fits in both directions. In a window 820 high, a
  // format of 1200 × 1200 gets at most (820 − 220) / 1200 = 0.5, a frame of 600 × 600. A small
  // format is enlarged.
  const scale = Math.min(
    (window.width - 2 * KitSpacing.l) / format.width,
    (window.height - reservedHeight) / format.height,
  );
  const size = { width: format.width * scale, height: format.height * scale };
  return (
    <CropZoom
      key={`${size.width} ${size.height}`} // starts over when the phone is turned
      ref={ref}
      cropSize={size}
      resolution={picture}
      OverlayComponent={() => (
        <View
          style={[
            styles.shade,
            {
              width: size.width + 2 * shadeWidth,
              height: size.height + 2 * shadeWidth,
              borderRadius: format.isRound ? shadeWidth + size.width / 2 : 0,
            },
          ]}
        />
      )}>
      <Picture accessibilityLabel="" source={{ uri }} style={styles.picture} />
    </CropZoom>
  );
}

type Part = ReturnType<CropZoomRefType['crop']>['crop'];

/**
 * Keeps PNG and turns every other type into JPEG, so name and type must change with it:
 * "photo.heic" becomes "photo.jpg" with the type "image/jpeg". The result is a rectangle even for
 * a round format, because only the shade is round.
 */
async function cropPicture(
  picture: ImageRef,
  part: Part,
  { width, height }: CropFormat,
  { fileName, contentType }: AgnosticFile,
) {
  // The part is measured in pixels of the decoded picture, so cropping must come before scaling.
  // The frame has the proportions of the format, so scaling doesn't distort the picture.
  const cropped = await ImageManipulator.manipulate(picture)
    .crop(part)
    .resize({ width, height })
    .renderAsync();
  // only PNG can be transparent
  const [format, ending] =
    contentType === 'image/png' ? [SaveFormat.PNG, 'png'] : [SaveFormat.JPEG, 'jpg'];
  const { uri } = await cropped.saveAsync({ format, compress: 0.99 });
  return readSavedFile({
    uri,
    fileName: `${fileName.replace(/\.\w+$/, '')}.${ending}`,
    contentType: `image/${format}`,
  });
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  area: { flex: 1, overflow: 'hidden', justifyContent: 'center' },
  picture: { width: '100%', height: '100%' },
  shade: { borderWidth: shadeWidth, borderColor: KitColors.N10006 },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: KitSpacing.l,
  },
});
