/*
 * Fills a sheet with one picture, a header about its sender and a snack that tells how saving
 * went. LightboxModal keeps the visibility for the sheet and passes everything else to Lightbox,
 * which holds the snack's state. The dismiss button, a swipe down in the zoom area and the sheet
 * itself share one onClose, so the owner of the visibility decides when it closes.
 */
import debug from 'debug';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { dateFormatter } from '~/kit/dates';
import { Picture } from '~/kit/images/Picture';
import { KitAvatar, KitIconCircle, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { LeftNavButton, LeftNavType } from '~/kit/navigation/LeftNavButton';
import { KitSnackDuration } from '~/kit/overlays/KitSnackDuration';
import { KitSnackRender } from '~/kit/overlays/KitSnackRender';
import { Sheet } from '~/kit/overlays/Sheet';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { downloadImage } from './downloadImage';
import type { PictureViewerProps } from './PictureViewerProps';
import { ZoomArea } from './ZoomArea';

const log = debug('umo:chat:screen:LightboxModal');

/** Shows a picture on the whole screen of a phone, where people can zoom and save it. */
export const LightboxModal = ({ isVisible, onClose, ...picture }: PictureViewerProps) => (
  <Sheet coverScreen isVisible={isVisible} onClose={onClose}>
    <Lightbox onClose={onClose} {...picture} />
  </Sheet>
);

/**
 * Only the proportions of `size` matter here: the picture takes the full window width and a height
 * to match. A list size of 300 by 150 in a window 390 wide gives 390 * 150 / 300 = 195.
 */
function Lightbox({ message, address, size, onClose }: Omit<PictureViewerProps, 'isVisible'>) {
  const { t } = useTranslation(['messaging', 'common']);
  const { width } = useWindowDimensions();
  // Text and visibility share one object. Hiding the snack changes only `visible`, so its text is
  // still there while it goes away.
  const [snack, setSnack] = useState({ visible: false, message: '' });
  // A message can lack a sender. The name is then undefined, and the channel icon takes the place
  // of the avatar.
  const { nickname, profileUrl } = message.sender ?? {};

  // Catches its own failures, which is why the download button can drop the promise.
  async function save() {
    try {
      // Without the await, a rejection would get past the catch, and the success text would show
      // too early.
      await downloadImage(address);
      setSnack({ visible: true, message: t('messaging:imageSaved') });
    } catch (error) {
      log('Could not save image', error);
      // A refused permission ends here as well, since downloadImage throws for it, so people see
      // the same text as for a failed download.
      setSnack({ visible: true, message: t('messaging:imageSaveError') });
    }
  }

  return (
    <KitSafeAreaView style={styles.screen}>
      <View style={styles.header}>
        <LeftNavButton type={LeftNavType.Dismiss} color={KitColors.N0} onPress={onClose} />
        {profileUrl ? (
          <KitAvatar size={40} imageUrl={profileUrl} nickname={nickname} />
        ) : (
          <KitIconCircle
            name="channel"
            circleSize={40}
            color={KitColors.N0}
            backgroundColor={KitColors.N800}
          />
        )}
        <View style={styles.texts}>
          <KitText white semiBold numberOfLines={1}>
            {nickname}
          </KitText>
          <KitText white fontSize={12} lineHeight={16}>
            {dateFormatter(message.createdAt, 'MMMM Do, h:mm a')}
          </KitText>
        </View>
        <KitTouchableIcon
          name="download"
          color={KitColors.N0}
          underlayColor={KitColors.N700}
          aria-label={t('common:save')}
          onPress={() => void save()}
        />
      </View>
      <ZoomArea onSwipeDown={onClose}>
        <Picture
          accessibilityLabel=""
          source={{ uri: address }}
          contentFit="contain"
          style={{ width, height: (width * size.height) / size.width }}
        />
      </ZoomArea>
      <KitSnackRender
        {...snack}
        duration={KitSnackDuration.SHORT}
        setVisible={visible => setSnack({ ...snack, visible })}
      />
    </KitSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: KitColors.N1000 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    paddingLeft: KitSpacing.l,
  },
  texts: { flex: 1 },
});
