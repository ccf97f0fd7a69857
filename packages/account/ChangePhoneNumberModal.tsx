/*
 * Changes or removes the phone number on the account. The number form saves the number, and the
 * service's answer decides what follows: either the dialog closes, or the code form takes over for
 * the number in `sentTo`. That state lives in the outer component because the title depends on it
 * too, and closing clears it. Saving and resending share one function, which returns the failure
 * text so that each caller can show it in its own way.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { logError } from '~/kit/crashReporter';
import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import { digitsOf } from '~/kit/fields/textChanges';
import type { EnteredPhone } from '~/kit/forms/PhoneForm';
import { CodeForm, KitButton, KitDialog, KitSnack, KitText, PhoneForm } from '~/kit/KitComponents';
import { isRefused } from '~/kit/utilities/failures';
import type { ServiceResponse } from '~/service/ServiceResponse';

import type { PhoneRecord } from './AccountBlockProps';
import type { AccountDialogProps } from './AccountDialogProps';
import { explainFailure } from './explainFailure';
import { useAccountWrite } from './useAccountWrite';

const findCountry = (regionCode?: string) =>
  countryPhoneFormats.find(country => country.regionCode === regionCode);

/**
 * Turns the form's entry into the shape that the service stores. Without digits the region and
 * calling code are blank as well, which is how a number is removed.
 */
const toRecord = ({ phoneNumber, regionCode, callingCode }: EnteredPhone): PhoneRecord => {
  const significant = digitsOf(phoneNumber);
  return {
    significant,
    country: significant
      ? { region_code: regionCode, calling_code: callingCode }
      : { region_code: '', calling_code: '' },
  };
};

/**
 * The calling code is not compared. A missing record never equals an entered one, because
 * `significant` is then undefined on one side and a string on the other.
 */
const isSame = (one: PhoneRecord, other?: PhoneRecord | null) =>
  one.significant === other?.significant &&
  one.country?.region_code === other?.country?.region_code;

/** Asks for another phone number. If people can sign in with it, also for the code that was sent to it. */
export function ChangePhoneNumberModal(props: AccountDialogProps) {
  const { t } = useTranslation('blocks');
  /** The number to which a code was sent. */
  const [sentTo, setSentTo] = useState<EnteredPhone>();

  function close() {
    // Cleared first, so the dialog starts with the number form when it is opened again.
    setSentTo(undefined);
    props.onClose();
  }

  return (
    <KitDialog
      coverScreen
      title={t(
        sentTo ? 'changePhoneNumber.verifyCodeNumber' : 'changePhoneNumber.updatePhoneNumber',
      )}
      isVisible={props.isVisible}
      onClose={close}>
      <PhoneSteps {...props} sentTo={sentTo} setSentTo={setSentTo} onClose={close} />
    </KitDialog>
  );
}

interface PhoneStepsProps extends AccountDialogProps {
  sentTo?: EnteredPhone;
  setSentTo(phone: EnteredPhone): void;
}

function PhoneSteps({ action, account, sentTo, setSentTo, onClose }: PhoneStepsProps) {
  const { t } = useTranslation(['blocks', 'common']);
  const { write, announced } = useAccountWrite<'saving'>();
  // apart, because the first one ignores what follows at once, such as a pasted code
  const confirmation = useAccountWrite<'confirming'>();
  const { phoneNumber, phoneNumberObj, verifiedPhoneNumber } = account;
  // A record without digits counts as none. The form then falls back on the digits of
  // `phoneNumber`, and preselects the US only if that is missing too.
  const stored = phoneNumberObj?.significant ? phoneNumberObj : undefined;

  /** `problem` is the message after a failure. A press that came too soon has no result at all. */
  async function save(phone: EnteredPhone, defaultProblem: string) {
    const { updateUrl, settings: [first, ...others] = [] } = action;
    const data = {
      profileID: account.profileID,
      settings: [{ ...first, value: toRecord(phone) }, ...others],
    };
    // Set in `send`, where the headers are at hand, and read in `onDone`.
    let needsCode = false;
    let problem: string | undefined;
    const isSaved = await write('saving', {
      async send(token) {
        // An action without a URL or a setting fails like a refused request, so it takes the same
        // path through `explain`.
        if (!first || !updateUrl) return { ok: false };
        const response = await announced('Put', updateUrl, data)(token);
        needsCode = response.headers?.['prompt-phone-otp'] === 'true';
        return response;
      },
      explain(response) {
        // A 400 means a number that isn't valid and a 409 one that is taken; anything else gets
        // the caller's default as its fallback. The text is kept here and not returned, because
        // the form or the resend shows it.
        problem =
          response.status === 400
            ? t('changePhoneNumber.error.enterValidPhoneNumber')
            : response.status === 409
              ? t('changePhoneNumber.error.phoneNumberExists')
              : explainFailure(response, defaultProblem);
        return undefined;
      },
      onDone() {
        // The dialog stays open for the code. On a resend this sets the same number again.
        if (needsCode) return setSentTo(phone);
        KitSnack.show(t('changePhoneNumber.phoneNumberUpdated'));
        onClose();
      },
    });
    return { isSaved, problem };
  }

  async function confirm(code: string) {
    const url = action.confirmPhoneUrl;
    // Starts as a failure without a status. If there is no URL it stays that way, and the general
    // message at the end is shown.
    let response: ServiceResponse = { ok: false };
    const isConfirmed = await confirmation.write('confirming', {
      async send(token) {
        // `sentTo` is set here, since the code form is rendered only when it is.
        const data = { code, phone: toRecord(sentTo!) };
        if (url) response = await announced('Post', url, data)(token);
        return response;
      },
      message: t('changePhoneNumber.phoneNumberVerified'),
      explain: () => undefined,
      onDone: onClose,
    });
    if (isConfirmed) return {};
    // Comes before the checks of the status, so a refusal is blamed on the code and never reaches
    // the log.
    if (isRefused(response)) return { problem: t('changePhoneNumber.error.invalid') };
    // Without a status the value is 0, which matches none of the cases below and leads to the
    // general message.
    const { status = 0 } = response;
    if (status === 429) return { problem: t('changePhoneNumber.error.tooManyAttempts') };
    // eslint-disable-next-line no-restricted-syntax -- only for the log
    if ([400, 404, 500].includes(status)) {
      const label = 'blocks:account:failed to verify code for phone number';
      logError(response.errorBody, { tags: { label } });
    }
    KitSnack.show(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
  }

  async function resend() {
    const { isSaved, problem } = await save(sentTo!, t('changePhoneNumber.newCodeSendFailed'));
    // The code form is on screen now, so the failure appears as a snack instead of in the number
    // form.
    if (problem) KitSnack.show(problem);
    return isSaved;
  }

  /** An empty number removes the one on the account. */
  function canSubmit(phone: EnteredPhone, isComplete: boolean) {
    const record = toRecord(phone);
    // Removing makes sense only if the account has a number in one form or the other.
    if (!phone.phoneNumber) return Boolean(phoneNumber || stored);
    if (!phone.regionCode) return true; // the form then asks for the country
    // Both records must match. If the entered number equals the stored one but there is no
    // verified one, `isDone` is false, so people can submit it again and get a code.
    const isDone = isSame(record, phoneNumberObj) && isSame(record, verifiedPhoneNumber);
    return isComplete && !isDone;
  }

  return (
    <>
      {sentTo ? (
        <>
          <KitText>
            {t('changePhoneNumber.enterCodeNumber', {
              phoneNumber: `${sentTo.callingCode} ${sentTo.phoneNumber}`,
            })}
          </KitText>
          <CodeForm
            check={confirm}
            resend={resend}
            submitTitle={t('changePhoneNumber.continue')}
            resendTitle={t('changePhoneNumber.resendCodeShort')}
          />
        </>
      ) : (
        <PhoneForm
          countries={countryPhoneFormats}
          // a number without a known country waits for the user to choose one
          defaultCountry={findCountry(stored || phoneNumber ? stored?.country?.region_code : 'US')}
          defaultNumber={stored?.significant ?? digitsOf(phoneNumber ?? '')}
          subtext=""
          canSubmit={canSubmit}
          onSubmit={async phone =>
            phone.phoneNumber && !phone.regionCode
              ? t('changePhoneNumber.error.countryRequired')
              : (await save(phone, t('changePhoneNumber.phoneNumberUpdateFailed'))).problem
          }
        />
      )}
      <KitButton secondary title={t('common:buttonTitleCancel')} onPress={onClose} />
    </>
  );
}
