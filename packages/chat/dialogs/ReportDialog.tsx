/*
 * Renders a confirmation dialog with the reported subject on top and one radio tile per category
 * below. Pressing a tile stores the reason, which enables the confirm button, and confirming hands
 * that reason to the caller. The dialog doesn't close itself on confirm, so `onReport` has to see
 * to that.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitConfirmation, KitText, KitTouchable } from '~/kit/KitComponents';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

/** The categories of the chat service. */
const categories = ['inappropriate', 'harassing', 'spam', 'suspicious'] as const;

/**
 * Derived from the list, so a new category extends the type and the tiles together. It also needs
 * a text under its own key, as "spam" has `reportReason_spam`.
 */
export type ReportReason = (typeof categories)[number];

export interface ReportDialogProps {
  isVisible: boolean;
  onClose(): void;
  onReport(reason: ReportReason): void;
  /** Called after the closing animation. */
  onHidden?(): void;
}

interface Texts {
  title: string;
  instructions: string;
  /** What is reported. */
  children: ReactNode;
}

/** Asks why a person or a message is reported. */
export function ReportDialog({
  title,
  instructions,
  children,
  onReport,
  onHidden,
  ...props
}: ReportDialogProps & Texts) {
  const { t } = useTranslation(['common', 'messaging']);
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  // Undefined until a tile is pressed; there is no preselected reason, and pressing the chosen
  // tile again doesn't clear it.
  const [reason, setReason] = useState<ReportReason>();
  return (
    <KitConfirmation
      {...props}
      title={title}
      text={instructions}
      cancelTitle={t('common:buttonTitleCancel')}
      confirmTitle={t('messaging:report')}
      confirmColor={KitColors.N900}
      isConfirmDisabled={!reason}
      onConfirm={() => reason && onReport(reason)}
      onHidden={() => {
        // Reset only after the animation, so the chosen tile stays marked while the dialog closes
        // and the next report starts without a choice.
        setReason(undefined);
        onHidden?.();
      }}>
      <View style={styles.subject}>{children}</View>
      <ArrowKeyGroup role="radiogroup" aria-label={title} style={styles.tiles}>
        {categories.map(category => {
          const isChosen = category === reason;
          return (
            <View key={category} style={isSmall ? styles.wideTile : styles.tile}>
              <KitTouchable
                role="radio"
                aria-checked={isChosen}
                onPress={() => setReason(category)}
                borderRadius={KitRadius.m}>
                <View style={[styles.box, isChosen && styles.chosen]}>
                  <KitText semiBold color={KitColors.N900}>
                    {t(`messaging:reportReason_${category}`)}
                  </KitText>
                </View>
              </KitTouchable>
            </View>
          );
        })}
      </ArrowKeyGroup>
    </KitConfirmation>
  );
}

/**
 * Two tiles of 48.5% fill 97% of a row, and `space-between` turns the other 3% into the gap
 * between them. The fixed height of a box includes its border, so the thicker border of the chosen
 * tile doesn't shift the rows below.
 */
const styles = StyleSheet.create({
  subject: {
    paddingVertical: KitSpacing.s,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 16 },
  tile: { width: '48.5%' },
  wideTile: { width: '100%' },
  box: {
    height: 58,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.m,
  },
  chosen: { borderWidth: 2, borderColor: KitColors.N900 },
});
