/*
 * Puts the payment form into a dialog and loads the form's code only when it is rendered, with a
 * loader in the meantime.
 */
import { Suspense } from 'react';
import { useTranslation } from 'react-i18next';

import { KitDialog, KitLoader } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';

import type { AddPaymentMethodProps } from './AddPaymentMethod';

/**
 * The module has a named export, so it is wrapped as a default one. Importing only the type above
 * keeps the form out of the initial import.
 */
const AddPaymentMethod = loadOnUse(async () => ({
  default: (await import('./AddPaymentMethod')).AddPaymentMethod,
}));

/**
 * `onCancel` is left out because closing the dialog and cancelling the form both call `onClose`.
 */
interface AddPaymentMethodModalProps extends Omit<AddPaymentMethodProps, 'onCancel'> {
  isVisible: boolean;
  onClose(): void;
}

/** Adds a card or bank account. It must be inside a `GoogleCaptchaProvider`. */
export function AddPaymentMethodModal({
  isVisible,
  onClose,
  ...props
}: AddPaymentMethodModalProps) {
  const { t } = useTranslation('giving');
  return (
    <KitDialog title={t('addPaymentMethod')} isVisible={isVisible} onClose={onClose}>
      <Suspense fallback={<KitLoader />}>
        <AddPaymentMethod {...props} onCancel={onClose} />
      </Suspense>
    </KitDialog>
  );
}
