/*
 * Shows the saved methods as rows that lead to their own pages, and opens a dialog for adding
 * another. The list and `showNew` come from one hook, so a method added in the dialog can appear
 * in the list without this component keeping a copy. The row is exported, because the page of a
 * single method and its deletion dialog show the same row.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { GoogleCaptchaProvider } from '~/auth/captcha/GoogleCaptchaProvider';
import { KitBadge } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import { AccountRow } from '../account/AccountRow';
import { AddRow } from '../account/AddRow';
import { RowIcon } from '../account/RowIcon';
import { SectionStatus } from '../account/SectionStatus';
import { AddPaymentMethodModal } from '../components/AddPaymentMethodModal';
import { useSavedMethods } from '../hooks/useSavedMethods';
import { describeMethod } from '../paymentMethod';
import { buildWebRoutes } from '../Routes';
import type { PaymentInstrument } from '../services/PaymentsService';

interface SavedMethodsProps {
  /** The page to which a bank's own website returns. */
  returnPath: string;
}

/** A list of the saved cards and bank accounts, with a button that adds one. */
export function SavedMethods({ returnPath }: SavedMethodsProps) {
  const { t } = useTranslation('giving');
  const { url } = useShellContext();
  const router = useRouter();
  const { load, showNew } = useSavedMethods();
  // Belongs to the dialog alone. Closing it without adding anything leaves the list as it is.
  const [isAdding, setAdding] = useState(false);
  return (
    <>
      <AddRow
        title={t('textNewPaymentMethod')}
        subtitle={t('textAddACardOrBankAccount')}
        onPress={() => setAdding(true)}
      />
      <SectionStatus load={load} />
      {load.data?.map(method => (
        <SavedMethodRow
          key={method.id}
          method={method}
          onPress={() => router.push(buildWebRoutes(url.customPath).editPaymentMethod(method.id))}
        />
      ))}
      <GoogleCaptchaProvider feature="giving" hideBadge>
        <AddPaymentMethodModal
          isVisible={isAdding}
          onClose={() => setAdding(false)}
          returnPath={returnPath}
          onConfirmSetupIntent={() => {
            // Runs when the dialog reports a confirmed method, unlike `onClose`, which must not
            // touch the list.
            setAdding(false);
            showNew();
          }}
        />
      </GoogleCaptchaProvider>
    </>
  );
}

/**
 * Without `onPress` the row only displays the method, as on the page of that method and in the
 * question before its deletion.
 */
interface SavedMethodRowProps {
  method: PaymentInstrument;
  onPress?(): void;
}

/**
 * The icon is taken out because it needs a component around it. Whatever else `describeMethod`
 * returns is spread into the row, so its field names must match the props of `AccountRow`.
 */
export function SavedMethodRow({ method, onPress }: SavedMethodRowProps) {
  const { t } = useTranslation('giving');
  const { icon, ...texts } = describeMethod(method);
  // The same `disabled` flag means different things to the donor: a disabled bank account gets a
  // yellow "unverified" badge, a disabled card a plain "disabled" one. A method that isn't
  // disabled has no badge.
  const isBank = method.type === 'ACH';
  return (
    <AccountRow
      {...texts}
      ImageComponent={<RowIcon name={icon} size={24} />}
      rightElement={
        method.disabled && (
          <KitBadge
            color={isBank ? 'yellow' : 'default'}
            text={t(isBank ? 'badgeUnverified' : 'badgeDisabled')}
          />
        )
      }
      onPress={onPress}
      testID="payment-method"
    />
  );
}
