/*
 * Gives the steps of the chooser sheet a common shape, with the list between a heading and a
 * button. It holds no state: the step keeps the choice, says through isReady whether the button
 * can be pressed, and saves in onSave.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { KitButton, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface ChooserFrameProps {
  title: string;
  /**
   * Without it there is no back button, as in the event step, which comes first.
   */
  onBack?(): void;
  buttonTitle: string;
  isReady: boolean;
  onSave(): void;
  children: ReactNode;
}

/** A step of the pre-check: a title, a list that scrolls, and a button that goes on. */
export function ChooserFrame({ title, onBack, children, ...button }: ChooserFrameProps) {
  const { t } = useTranslation('check-in');
  // The frame ends 150 short of the window, so a window of 800 leaves it 650. In a long list only
  // the scroll view gives way, and the heading and the button stay in view.
  const { windowHeight } = useSizeClass();
  return (
    <View style={{ maxHeight: windowHeight - 150 }}>
      {onBack && (
        <KitTouchableIcon
          name="back-ios"
          size={20}
          buttonSize={44}
          aria-label={t('buttonTitleGoBack')}
          onPress={onBack}
          style={styles.back}
        />
      )}
      <KitText role="heading" bold black fontSize={20} marginBottom={KitSpacing.l}>
        {title}
      </KitText>
      <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
        {children}
      </ScrollView>
      <KitButton
        title={button.buttonTitle}
        color={KitColors.N900}
        disabled={!button.isReady}
        onPress={button.onSave}
        marginTop={KitSpacing.l}
      />
    </View>
  );
}

/**
 * The list doesn't grow, so a short one leaves no gap above the button, but it shrinks and scrolls
 * once the frame has reached its maximum height.
 */
const styles = StyleSheet.create({
  back: { marginLeft: -KitSpacing.m },
  list: { flexGrow: 0, flexShrink: 1 },
});
