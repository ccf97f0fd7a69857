import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { hostPlatform } from '~/kit/host';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { postContentHeight } from '~/kit/utilities/frame';

/** The frame of a search: on phones as high as the screen, in browsers a page that scrolls. */
export const SearchPageWrapper = (props: { children: ReactNode }) =>
  hostPlatform === 'web' ? <WebPage {...props} /> : <PhonePage {...props} />;

function PhonePage({ children }: { children: ReactNode }) {
  const { background } = useSchemeColors();
  return (
    <View style={[styles.phone, { backgroundColor: background }]}>
      {children}
      <PlatformKeyboardSpacer />
    </View>
  );
}

/** What scrolls below the field of a search on phones. In browsers the whole page does. */
export const ScrollingRows = ({ children }: { children: ReactNode }) =>
  hostPlatform === 'web' ? (
    children
  ) : (
    <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
  );

/** Tells the page around it how high its content is, if it stands in a frame. */
function WebPage({ children }: { children: ReactNode }) {
  const { background } = useSchemeColors();
  const height = useRef(0);
  useFocusEffect(useCallback(() => postContentHeight(height.current), []));
  return (
    <ScrollView
      style={{ backgroundColor: background }}
      contentContainerStyle={styles.web}
      keyboardShouldPersistTaps="handled"
      onContentSizeChange={(_, newHeight) => {
        height.current = newHeight;
        postContentHeight(newHeight);
      }}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  phone: { flex: 1, paddingTop: KitSpacing.m },
  web: {
    width: '100%',
    maxWidth: 936,
    minHeight: 600,
    alignSelf: 'center',
    paddingTop: KitSpacing.xl,
  },
});
