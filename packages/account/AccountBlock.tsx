/*
 * Shows the profile of the signed-in user as a block of a page, and saves what they change.
 * `AccountBlock` decides between leaving, once the account is deleted, and showing `AccountForm`.
 * In the form, values go from the props through `readFields` into `useEdits`, and inputs change
 * them through `edit`. Both the large button and the page, through `submitActionRef`, lead to
 * `save`, which checks the changed fields, sends them and takes them as the new starting point. In
 * return, the form tells the page whether there is something to save and whether it is busy.
 */
import { type ComponentRef, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { getBlockMargins } from '~/blocks/blockStyle';
import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import { QUENTERRA_AUTH_PROVIDER_ID, QUENTERRA_PHONE_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import {
  KitAvatar,
  KitButton,
  KitInput,
  KitInputValidationMessage,
  KitSnack,
  KitText,
} from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { PhotoUpload } from '~/upload/PhotoUpload';

import type { AccountBlockProps } from './AccountBlockProps';
import { DeleteAccountModal } from './DeleteAccountModal';
import { explainFailure } from './explainFailure';
import { ExtraFields } from './ExtraFields';
import {
  calculateProgressNumber,
  checkBirthdayValidation,
  checkPhoneValidation,
  isValidAddress,
} from './extraFieldsUtilities';
import {
  canBeSaved,
  changedFields,
  type ProfileFields,
  readFields,
  toSettings,
} from './profileFields';
import { ProviderLabel } from './ProviderLabel';
import { showPhotoInChat } from './showPhotoInChat';
import { SignInRows } from './SignInRows';
import { tellWebsite } from './tellWebsite';
import { useAccountWrite } from './useAccountWrite';
import { useEdits } from './useEdits';
import { useLeave } from './useLeave';

type Input = ComponentRef<typeof TextInput>;
/**
 * These names must also be keys of `ProfileFields`, because `edit` and `save` look them up among
 * the changes.
 */
type CheckedField = 'firstName' | 'lastName' | 'phone' | 'birthday';

/** Names that the service has refused, by its error code. */
const refusedNames: Record<string, readonly CheckedField[]> = {
  first_name_cannot_contain_emojis: ['firstName'],
  last_name_cannot_contain_emojis: ['lastName'],
  names_cannot_contain_emojis: ['firstName', 'lastName'],
};

/** The account of the signed-in user. The service decides what they can change. */
export default function AccountBlock(props: AccountBlockProps) {
  const { accountDeleted } = props;
  const leave = useLeave();
  // As an effect event, `leave` is no dependency of the effect below. The effect runs when
  // `accountDeleted` changes, and not again because a render made a new `leave`.
  const leaveOnce = useEffectEvent(() => void leave());
  useEffect(() => {
    if (accountDeleted) leaveOnce();
  }, [accountDeleted]);
  // another user starts with another form
  return accountDeleted ? null : <AccountForm key={props.id} {...props} />;
}

/**
 * The actions in the props decide what appears. With `updateProfileAction` there are the photo
 * upload, the names and the extra fields; with only `updateAccountAction`, a plain avatar and the
 * names; with neither, the name is just a heading.
 */
function AccountForm(account: AccountBlockProps) {
  const { updateAccountAction, updateProfileAction, deleteAccountAction } = account;
  const { t } = useTranslation('account');
  const colors = useSchemeColors();
  const page = useBlockPageContext();
  const leave = useLeave();
  const { edgeSpacing, viewPortWidth } = useScreenContext({
    fixedSpacingType: account.horizontalSpacing,
  });
  const { loginEnabledProviders } = useAuthProvidersFromContext();
  // If people can sign in by phone, `save` doesn't check the number, and `ExtraFields` learns of
  // it as well.
  const hasPhoneLogin = loginEnabledProviders.some(
    ({ authproviderid }) => authproviderid === QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );

  const stored = readFields(account);
  const { fields, last, change, setSaved } = useEdits(stored);
  // Compares with `last`, which `setSaved` moves on, and not with the props. It decides which
  // fields are checked before a save.
  const changed = changedFields(last, fields);
  /** The fields that have stopped a save. They stay marked until somebody edits them. */
  const [refused, setRefused] = useState<readonly CheckedField[]>([]);
  const firstName = useRef<Input>(null);
  const lastName = useRef<Input>(null);
  const phone = useRef<Input>(null);
  const birthday = useRef<Input>(null);
  const { running, write, announced } = useAccountWrite<'saving'>();
  /** While a new photo is on its way, a save would leave it out. */
  const [isUploading, setUploading] = useState(false);
  // Disables the large button, shows its progress and stops the page from offering a save.
  const isBusy = Boolean(running) || isUploading;
  const [isDeleting, setDeleting] = useState(false);

  const { addressRequired, largeSaveButtonEnabled } = page;
  const { country, street, city, state, postal_code } = fields;
  // Stays falsy on pages that don't require an address, however empty the fields are.
  const isAddressMissing =
    addressRequired && !isValidAddress(country, street, city, state, postal_code);
  const canSave = canBeSaved(last, fields);
  // The profile action wins if the service sends both.
  const action = updateProfileAction ?? updateAccountAction;

  /** The focus scrolls to the first of the fields. */
  function refuse(names: readonly CheckedField[]) {
    setRefused(names);
    const inputs = { firstName, lastName, phone, birthday };
    // If both names are refused, both are marked and the first name gets the focus. The list must
    // not be empty. `?.` covers inputs that are not on the screen: phone and birthday exist only
    // with `updateProfileAction`.
    inputs[names[0]].current?.focus();
  }

  function edit(changes: Partial<ProfileFields>) {
    // Removes the marks of the edited fields only. With both names refused, typing a first name
    // leaves the last name marked.
    setRefused(names => names.filter(name => !(name in changes)));
    change(changes);
  }

  async function save(onSaved?: () => void) {
    const { updateUrl, settings = [] } = action ?? {};
    // Without an address, or with fewer than two settings, nothing is sent and no message appears.
    if (!updateUrl || settings.length < 2) return;
    // An unchanged birthday is not checked, so an old value that would fail today doesn't block a
    // change of city. The same holds for the phone number below. The first failure returns, so one
    // field is marked at a time.
    if (changed.includes('birthday') && !checkBirthdayValidation(fields.birthday))
      return refuse(['birthday']);
    if (!hasPhoneLogin && changed.includes('phone') && !checkPhoneValidation(fields.phone))
      return refuse(['phone']);

    Keyboard.dismiss();
    // Clears old marks before the request. Otherwise a field refused last time would still look
    // wrong while its new value is being sent.
    setRefused([]);
    const { profileID } = account;
    // The settings are picked by comparison with `stored`, from the props, and not with `last`.
    // Say the city was saved as Reno while the props still say Austin: if the first name changes
    // next, the list names both fields. `profileID` goes along only with the profile action.
    const isSaved = await write('saving', {
      send: announced('Put', updateUrl, {
        ...(updateProfileAction && { profileID }),
        settings: toSettings(settings, fields, changedFields(stored, fields)),
      }),
      message: t('accountUpdated'),
      explain(response) {
        // An error code about names marks the inputs and returns `undefined`, so that no general
        // message covers the more exact one. Other failures get a text from `explainFailure`.
        const names = refusedNames[response.errorBody?.error];
        if (names) refuse(names);
        return names ? undefined : explainFailure(response, t('saveError'));
      },
      onDone() {
        // `fields` are the values from the render in which the save began. Whatever is typed
        // during the request is not in them, and so still counts as a change afterwards.
        setSaved(fields);
        onSaved?.();
      },
    });
    // The chat gets the photo only after the service has accepted it. `changed` dates from before
    // the save too, so `setSaved` has not emptied it here.
    if (isSaved && changed.includes('photoUrl')) await showPhotoInChat(fields.photoUrl);
  }

  // Only the large button comes this way. A save that the page starts through `submitActionRef`
  // neither asks for a complete address nor tells the website.
  function saveWithAddress() {
    if (isAddressMissing) KitSnack.show(t('requiredFields'));
    else void save(() => tellWebsite('account-saved'));
  }

  const { setIsBlockPageEdited, setIsBlockPageLoading, submitActionRef } = page;
  // Reads the page's functions when it is called, so they need not be dependencies. The effect
  // below then runs only when `canSave` or `isBusy` changes. During a save the page hears "not
  // edited" and "loading".
  const showInPage = useEffectEvent(() => {
    setIsBlockPageEdited(canSave && !isBusy);
    setIsBlockPageLoading(isBusy);
  });
  useEffect(() => showInPage(), [canSave, isBusy]);
  const onLeave = useEffectEvent(() => setIsBlockPageEdited(false));
  useEffect(() => () => onLeave(), []); // after a sign-out there is nothing to save
  // Has no dependency list on purpose of freshness: it runs after every render, so the page calls
  // a `save` that knows the current fields. With an empty list it would send those of the first
  // render.
  useEffect(() => {
    submitActionRef.current = () => void save();
  });

  const name = `${fields.firstName} ${fields.lastName}`;
  // Takes the first refused name, and so the side on which the message stands: on the right if
  // only the last name is refused, otherwise at its usual place. Phone and birthday don't count
  // here.
  const refusedName = refused.find(field => field === 'firstName' || field === 'lastName');

  return (
    <View style={[account.insetStyle, getBlockMargins(account)]}>
      <View style={[styles.form, { marginHorizontal: edgeSpacing }]}>
        <View style={styles.head}>
          {updateProfileAction ? (
            <PhotoUpload
              endUserId={account.id}
              nickname={name}
              imageUrl={fields.photoUrl}
              onPhotoChange={({ id, url }) => edit({ photoId: id, photoUrl: url })}
              onUploading={setUploading}
            />
          ) : (
            updateAccountAction && (
              <KitAvatar size={104} nickname={name} imageUrl={fields.photoUrl} />
            )
          )}
          <KitText h1 center role="heading" color={colors.text}>
            {name}
          </KitText>
        </View>

        {action && (
          <KitInputValidationMessage
            message={refusedName && t('emojisError')}
            messageStyle={refusedName === 'lastName' && styles.right}>
            <View style={styles.row}>
              <KitInput
                inputRef={firstName}
                label={t('inputLabelFirst')}
                autoComplete="given-name"
                value={fields.firstName}
                isValid={!refused.includes('firstName')}
                onChangeText={text => edit({ firstName: text })}
                style={styles.half}
              />
              <KitInput
                inputRef={lastName}
                label={t('inputLabelLast')}
                autoComplete="family-name"
                value={fields.lastName}
                isValid={!refused.includes('lastName')}
                onChangeText={text => edit({ lastName: text })}
                style={styles.half}
              />
            </View>
          </KitInputValidationMessage>
        )}

        <SignInRows account={account} hasPhoneLogin={hasPhoneLogin} />
        {isSignedInElsewhere(account) && <ProviderLabel {...account} />}

        {updateProfileAction && (
          <ExtraFields
            phoneNumberValue={fields.phone}
            setPhoneNumberValue={text => edit({ phone: text })}
            dateOfBirthValue={fields.birthday}
            setDateOfBirthValue={text => edit({ birthday: text })}
            countryValue={country}
            setCountryValue={code => edit({ country: code })}
            stateValue={state}
            setStateValue={code => edit({ state: code })}
            addressLine1Value={street}
            setAddressLine1Value={text => edit({ street: text })}
            addressLine2Value={fields.street2}
            setAddressLine2Value={text => edit({ street2: text })}
            cityValue={city}
            setCityValue={text => edit({ city: text })}
            postalCodeValue={postal_code}
            setPostalCodeValue={text => edit({ postal_code: text })}
            progressActivityNumber={calculateProgressNumber({
              ...account,
              hasPhoneAuthProviderEnabled: hasPhoneLogin,
            })}
            appTitle={account.appTitle}
            hasPhoneAuthProviderEnabled={hasPhoneLogin}
            missingAddressFields={isAddressMissing}
            layout2Column={viewPortWidth >= WindowSizeMin.Medium}
            changed={changed}
            refused={refused}
            phoneRef={phone}
            birthdayRef={birthday}
          />
        )}

        {largeSaveButtonEnabled && (
          <KitButton
            color={page.clientBrandColor}
            title={t('save')}
            disabled={!canSave || isBusy}
            isLoading={isBusy}
            onPress={saveWithAddress}
          />
        )}
        {page.includeLogoutButton && (
          <KitButton secondary title={t('logout')} onPress={() => void leave()} />
        )}
        {deleteAccountAction && (
          <>
            <KitButton red title={t('deleteAccountTitle')} onPress={() => setDeleting(true)} />
            <DeleteAccountModal
              account={account}
              action={deleteAccountAction}
              isVisible={isDeleting}
              onClose={() => setDeleting(false)}
            />
          </>
        )}
      </View>
    </View>
  );
}

/** Whether the user can't change everything here, because another provider has their account. */
function isSignedInElsewhere(account: AccountBlockProps) {
  // Without a provider, all three are `undefined`, and the result is `false` because there is no
  // title to show.
  const { id, title, icon } = account.loggedInAuthProvider ?? {};
  const isOwn = id === QUENTERRA_AUTH_PROVIDER_ID || id === QUENTERRA_PHONE_AUTH_PROVIDER_ID;
  // Needs the names, the email address and the password to be changeable. If another provider
  // comes with a title and an icon and the service sends no `updatePasswordAction`, the label
  // appears.
  const canChangeAll =
    (account.updateAccountAction || account.updateProfileAction) &&
    account.updateEmailAction &&
    account.updatePasswordAction;
  return Boolean(!isOwn && title && icon && !canChangeAll);
}

/**
 * `half` gives the two name inputs equal widths, and `right` places the message at the side of the
 * last name.
 */
const styles = StyleSheet.create({
  form: { gap: KitSpacing.l, paddingVertical: KitSpacing.l },
  head: { alignItems: 'center', gap: KitSpacing.m },
  row: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
  right: { right: 0 },
});
