/*
 * Shows two ways of choosing a picture: a person's photo, and a picture with a fixed wide format.
 * Both live inside the application context, from which the first one reads the user. Each keeps
 * the address of the latest picture in its own state and shows it from there, so the result is
 * visible without loading the user again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import { Picture } from '~/kit/images/Picture';
import { KitButton } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { PhotoSheet } from '~/upload/PhotoSheet';
import { PhotoUpload } from '~/upload/PhotoUpload';

import { launchProps } from '../../shell/native/app';
import { Specimen } from '../Specimen';

/**
 * The preview below is 320 x 180, a sixth of this in both directions, so a picture cropped to this
 * format fills it without distortion.
 */
const wide = { width: 1920, height: 1080 };

/** Pictures that people choose, crop and upload. An upload needs somebody who is signed in. */
export default function PhotoPage() {
  return (
    <ApplicationContextProvider {...launchProps()} appKey="CHURCH">
      <Specimen title="A person's photo">
        <OwnPhoto />
      </Specimen>
      <Specimen title="A wide picture">
        <WidePicture />
      </Specimen>
    </ApplicationContextProvider>
  );
}

/**
 * A newly chosen photo wins over the one in the profile until the page is left. The trailing "??
 * undefined" turns a null from the user into a prop that is left out.
 */
function OwnPhoto() {
  const { user } = useShellContext();
  const [imageUrl, setImageUrl] = useState<string>();
  return (
    <View style={styles.photo}>
      <PhotoUpload
        endUserId={user?.id ?? undefined}
        nickname={user?.profile.fullName ?? 'Nobody'}
        imageUrl={imageUrl ?? user?.profile.photoUrl ?? undefined}
        onPhotoChange={({ url }) => setImageUrl(url)}
      />
    </View>
  );
}

function WidePicture() {
  const [isVisible, setIsVisible] = useState(false);
  const [uri, setUri] = useState<string>();
  const close = () => setIsVisible(false);
  return (
    <>
      <KitButton small title="Choose a picture" onPress={() => setIsVisible(true)} />
      {uri && <Picture accessibilityLabel="Cropped" source={{ uri }} style={styles.wide} />}
      <PhotoSheet
        isVisible={isVisible}
        onClose={close}
        format={wide}
        onPick={file => {
          // The address is stored before the sheet closes, and the preview appears only once there
          // is one.
          setUri(file.uri);
          close();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  photo: { padding: KitSpacing.l },
  wide: { width: 320, height: 180 },
});
