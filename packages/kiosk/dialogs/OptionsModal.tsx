/*
 * Lets people pick one option and confirm it with the button in the footer. The choice isn't kept
 * here: a tap goes to setSelectedOption, the caller hands the index back as selectedOption, and
 * only then can the button call onContinue with it.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { KitOptionSelector } from '~/kit/KitComponents';

import { DialogFooter } from './DialogFooter';
import { KioskModal } from './KioskModal';

interface OptionsModalProps extends Pick<
  ComponentProps<typeof KioskModal>,
  'isVisible' | 'title' | 'subtitle' | 'onClose' | 'onModalHide'
> {
  options: ComponentProps<typeof KitOptionSelector>['options'];
  /** The index of the chosen option. */
  selectedOption?: number | null;
  setSelectedOption(index: number): void;
  /** Shows the options side by side. */
  row?: boolean;
  /** Default: "Continue". */
  continueTitle?: string;
  onContinue(index: number): void;
}

/** The choice of one of a few options. */
export function OptionsModal({
  options,
  selectedOption,
  setSelectedOption,
  row,
  continueTitle,
  onContinue,
  ...dialog
}: OptionsModalProps) {
  const { t } = useTranslation('check-in');
  // Checks the type because the first option has the index 0, which a plain truth test would take
  // for no choice. Both null and undefined mean that nothing is chosen yet.
  const isChosen = typeof selectedOption === 'number';
  return (
    <KioskModal
      {...dialog}
      width={600}
      graySubtitle
      enableScroll
      footer={
        <DialogFooter
          title={continueTitle ?? t('buttonTitleContinue')}
          isReady={isChosen}
          onCancel={dialog.onClose}
          onSave={() => isChosen && onContinue(selectedOption)}
        />
      }>
      <KitOptionSelector
        options={options}
        selectedOption={selectedOption}
        row={row}
        onSelectOption={setSelectedOption}
        optionHeight={86}
        fontSize={18}
      />
    </KioskModal>
  );
}
