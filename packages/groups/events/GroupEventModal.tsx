import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardAwareScrollView } from '~/kit/forms/KeyboardAwareScrollView';
import { KitModalV2, KitText } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface GroupEventModalProps {
  'aria-label': string;
  isVisible: boolean;
  onClose(): void;
  /** What people have entered must not be lost by a press beside the modal, nor by leaving the page. */
  hasInput: boolean;
  children: ReactNode;
}

/** Covers small screens, and is a card in the middle of others. `FormPage` goes inside. */
export function GroupEventModal({ hasInput, onClose, children, ...props }: GroupEventModalProps) {
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const { t } = useTranslation('groups');
  useUnsavedChanges({ hasChanges: hasInput, text: t('unsavedChangesDescription') });
  return (
    <KitModalV2
      {...props}
      coverScreen
      avoidKeyboard
      noScrollView
      anchorBottom={isSmall}
      swipeEnabled={false}
      onClose={hasInput ? undefined : onClose}
      modalStyle={[styles.card, isSmall ? styles.sheet : styles.dialog]}>
      {/* stays at all sizes, or a turn of the phone would remove what was typed */}
      <KitSafeAreaView
        edges={isSmall ? undefined : []}
        style={[styles.page, isSmall && styles.fill]}>
        {children}
      </KitSafeAreaView>
    </KitModalV2>
  );
}

interface FormPageProps {
  title: string;
  /** Of the title. */
  testID?: string;
  /** Stays below the form. */
  footer: ReactNode;
  children: ReactNode;
}

/** A form that scrolls above its buttons. */
export function FormPage({ title, testID, footer, children }: FormPageProps) {
  const { sizeClass, windowHeight } = useSizeClass();
  const { bottom } = useSafeAreaInsets();
  const [footerHeight, setFooterHeight] = useState(0);
  // a card in the middle leaves a tenth of the height free, half of it below
  const belowFooter = sizeClass === SizeClass.Small ? bottom : windowHeight / 20;
  // on a phone that is held sideways, the keyboard leaves no room for a title that stays
  const isLow = windowHeight < 480;
  const heading = (
    <KitText role="heading" bold fontSize={20} color={KitColors.N900} testID={testID}>
      {title}
    </KitText>
  );
  return (
    <>
      {!isLow && <View style={styles.header}>{heading}</View>}
      <KeyboardAwareScrollView
        // from the keyboard to the cursor, and the footer is between them
        bottomOffset={KitSpacing.xl + footerHeight + belowFooter}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.content}>
        {isLow && heading}
        {children}
      </KeyboardAwareScrollView>
      <View
        style={styles.footer}
        onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>
        {footer}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: 'hidden' },
  sheet: {
    height: '100%',
    maxWidth: '100%',
    paddingBottom: 0,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
  },
  dialog: { width: 620, maxHeight: '90%' },
  page: { flexShrink: 1 },
  fill: { flexGrow: 1 },
  header: {
    paddingVertical: KitSpacing.l,
    paddingHorizontal: KitSpacing.xl,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  scroll: { flexShrink: 1, flexGrow: 1 },
  content: { gap: KitSpacing.l, paddingVertical: KitSpacing.l, paddingHorizontal: KitSpacing.xl },
  footer: {
    gap: KitSpacing.m,
    paddingVertical: KitSpacing.m,
    paddingHorizontal: KitSpacing.xl,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
  },
});
