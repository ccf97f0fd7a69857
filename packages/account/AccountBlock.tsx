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
import { CompletionRow } from './CompletionRow';
import { DeleteAccountDialog } from './DeleteAccountDialog';
import { explainFailure } from './explainFailure';
import { PersonalDetails } from './PersonalDetails';
import {
  changedFields,
  completionOf,
  hasNames,
  isBirthday,
  isPhoneNumber,
  missingInAddress,
  readFields,
  toSettings,
} from './profileFields';
import { ProviderLabel } from './ProviderLabel';
import { SignInRows } from './SignInRows';
import { tellWebsite } from './tellWebsite';
import { useAccountWrite } from './useAccountWrite';
import { useEdits } from './useEdits';
import { useLeave } from './useLeave';

/** Names that the service has refused, by its error code. */
const refusedNames: Record<string, readonly ('firstName' | 'lastName')[]> = {
  first_name_cannot_contain_emojis: ['firstName'],
  last_name_cannot_contain_emojis: ['lastName'],
  names_cannot_contain_emojis: ['firstName', 'lastName'],
};

/** The account of the signed-in user. The service decides what they can change. */
export default function AccountBlock(props: AccountBlockProps) {
  const { accountDeleted } = props;
  const leave = useLeave();
  const leaveOnce = useEffectEvent(() => leave());
  useEffect(() => {
    if (accountDeleted) leaveOnce();
  }, [accountDeleted]);
  // another user starts with another form
  return accountDeleted ? null : <AccountForm key={props.id} {...props} />;
}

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
  const hasPhoneLogin = loginEnabledProviders.some(
    ({ authproviderid }) => authproviderid === QUENTERRA_PHONE_AUTH_PROVIDER_ID,
  );

  const stored = readFields(account);
  const { fields, last, change, setSaved } = useEdits(stored);
  const changed = changedFields(last, fields);
  const [refused, setRefused] = useState<readonly string[]>([]);
  const phoneField = useRef<ComponentRef<typeof TextInput>>(null);
  const birthdayField = useRef<ComponentRef<typeof TextInput>>(null);
  const { running, write, announced } = useAccountWrite<'saving'>();
  const isSaving = Boolean(running);
  const [isDeleting, setDeleting] = useState(false);

  const { addressRequired, largeSaveButtonEnabled } = page;
  const isAddressMissing = addressRequired && missingInAddress(fields).length > 0;
  const canSave = hasNames(fields) && changed.length > 0;
  const action = updateProfileAction ?? updateAccountAction;

  async function save(onSaved?: () => void) {
    const { updateUrl, settings = [] } = action ?? {};
    if (!updateUrl || settings.length < 2) return;
    // the focus scrolls to the field
    if (changed.includes('birthday') && !isBirthday(fields.birthday))
      return birthdayField.current?.focus();
    if (!hasPhoneLogin && changed.includes('phone') && !isPhoneNumber(fields.phone))
      return phoneField.current?.focus();

    Keyboard.dismiss();
    setRefused([]);
    const { profileID } = account;
    await write('saving', {
      send: announced('Put', updateUrl, {
        ...(updateProfileAction && { profileID }),
        settings: toSettings(settings, fields, changedFields(stored, fields)),
      }),
      message: t('accountUpdated'),
      explain(response) {
        const names = refusedNames[response.errorBody?.error];
        if (names) setRefused(names);
        return names ? undefined : explainFailure(response, t('saveError'));
      },
      onDone() {
        setSaved(fields);
        onSaved?.();
      },
    });
  }

  function saveWithAddress() {
    if (isAddressMissing) KitSnack.show(t('requiredFields'));
    else void save(() => tellWebsite('account-saved'));
  }

  const { setIsBlockPageEdited, setIsBlockPageLoading, submitActionRef } = page;
  const showInPage = useEffectEvent(() => {
    setIsBlockPageEdited(canSave && !isSaving);
    setIsBlockPageLoading(isSaving);
  });
  useEffect(() => showInPage(), [canSave, isSaving]);
  useEffect(() => {
    submitActionRef.current = () => void save();
  });

  const name = `${fields.firstName} ${fields.lastName}`;
  const isNameValid = (field: string) => !refused.includes(field);
  const changeName = (changes: Partial<typeof fields>) => {
    setRefused([]);
    change(() => changes);
  };

  return (
    <View style={[account.insetStyle, getBlockMargins(account)]}>
      <View style={[styles.form, { marginHorizontal: edgeSpacing }]}>
        <View style={styles.head}>
          {updateProfileAction ? (
            <PhotoUpload
              endUserId={account.id}
              nickname={name}
              imageUrl={fields.photoUrl}
              onPhotoChange={({ id, url }) => change(() => ({ photoId: id, photoUrl: url }))}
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
            message={refused.length ? t('emojisError') : undefined}
            messageStyle={refused[0] === 'lastName' && styles.right}>
            <View style={styles.row}>
              <KitInput
                label={t('inputLabelFirst')}
                autoComplete="given-name"
                value={fields.firstName}
                isValid={isNameValid('firstName')}
                onChangeText={firstName => changeName({ firstName })}
                style={styles.half}
              />
              <KitInput
                label={t('inputLabelLast')}
                autoComplete="family-name"
                value={fields.lastName}
                isValid={isNameValid('lastName')}
                onChangeText={lastName => changeName({ lastName })}
                style={styles.half}
              />
            </View>
          </KitInputValidationMessage>
        )}

        <SignInRows {...{ account, hasPhoneLogin }} />
        {isSignedInElsewhere(account) && <ProviderLabel {...account} />}

        {updateProfileAction && (
          <>
            <CompletionRow
              percent={completionOf(account, !hasPhoneLogin)}
              appTitle={account.appTitle}
            />
            <PersonalDetails
              {...{ fields, changed }}
              onChange={change}
              hasPhoneField={!hasPhoneLogin}
              needsAddress={addressRequired}
              isWide={viewPortWidth >= WindowSizeMin.Medium}
              phoneRef={phoneField}
              birthdayRef={birthdayField}
            />
          </>
        )}

        {largeSaveButtonEnabled && (
          <KitButton
            color={page.clientBrandColor}
            title={t('save')}
            disabled={!canSave || isSaving}
            isLoading={isSaving}
            onPress={saveWithAddress}
          />
        )}
        {page.includeLogoutButton && (
          <KitButton secondary title={t('logout')} onPress={() => leave()} />
        )}
        {deleteAccountAction && (
          <>
            <KitButton red title={t('deleteAccountTitle')} onPress={() => setDeleting(true)} />
            <DeleteAccountDialog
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
  const { id, title, icon } = account.loggedInAuthProvider ?? {};
  const isOwn = id === QUENTERRA_AUTH_PROVIDER_ID || id === QUENTERRA_PHONE_AUTH_PROVIDER_ID;
  const canChangeAll =
    (account.updateAccountAction || account.updateProfileAction) &&
    account.updateEmailAction &&
    account.updatePasswordAction;
  return Boolean(!isOwn && title && icon && !canChangeAll);
}

const styles = StyleSheet.create({
  form: { gap: KitSpacing.l, paddingVertical: KitSpacing.l },
  head: { alignItems: 'center', gap: KitSpacing.m },
  row: { flexDirection: 'row', gap: KitSpacing.m },
  half: { flex: 1 },
  right: { right: 0 },
});
