/*
 * Shows the sign-up form and turns what was typed into a family to check in. Saving first creates
 * the profile, then asks addedOrKnown whether the person is new or was known before, and last
 * finds the household. Both the button and the form's own "done" go through save, and the result
 * is handed to openFamily, which picks the next page.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { hasFirstName } from '~/checkIn/households';
import { FormScrollView, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { PeopleService } from '~/service/PeopleService';
import { hasBody } from '~/service/ServiceResponse';

import { addedOrKnown } from '../adults/addedOrKnown';
import { AdultFields } from '../adults/AdultFields';
import { useAdultForm } from '../adults/useAdultForm';
import { useCheckInContext } from '../CheckInContext';
import { KioskButton } from '../inputs/KioskButton';
import { type Family, findHousehold } from '../search/findFamily';
import { useOpenFamily } from '../search/useOpenFamily';
import type { Answer } from '../useExplain';
import { useFamilyWrite } from '../useFamilyWrite';

/** The height of the button and the space around it. */
const buttonArea = 120;

/** New people sign up. Whoever is known already goes on with their own household. */
export function AddProfile() {
  const { t } = useTranslation('check-in');
  const { orgKey } = useShellContext().app;
  const { typedContact } = useCheckInContext();
  const form = useAdultForm(typedContact);
  const { running, write } = useFamilyWrite<'saving'>();
  const openFamily = useOpenFamily();

  // Each step that fails returns its answer without a body. Then hasBody is false, so no page
  // opens and the form stays with what was typed.
  async function signUp(token: string): Promise<Answer<Family>> {
    const { profile, account } = form;
    const access = { orgKey, token };
    const created = await PeopleService.CreateProfile({
      token,
      body: { org_key: orgKey, ...profile, _embedded: { 'end-user': account } },
    });
    const { body: result, ...answer } = await addedOrKnown(created, profile, access);
    if (!result) return answer;
    // The result has either the new profile in "added" or the adults found in "known", never a mix
    // that needs both paths.
    if ('added' in result) return findHousehold([result.added], access);

    const { known } = result;
    // with a wrong digit, it is a stranger's number
    const areSure = known.every(adult => hasFirstName(adult, profile.first_name));
    // One adult with another first name is enough to ask. If Evelyn types a number that belongs to
    // Ruth, the body is Ruth without a household, so openFamily opens the page where people
    // choose, and no household is looked up or created.
    return areSure ? findHousehold(known, access) : { ...answer, body: { adults: known } };
  }

  function save() {
    // Nothing is sent until the form's check passes. It runs here because save can also be called
    // without the button.
    if (form.check()) void write('saving', { send: signUp, isDone: hasBody, onDone: openFamily });
  }

  return (
    <FormScrollView visibleBelowField={buttonArea}>
      <KitText role="heading" extraBold black center fontSize={36} lineHeight={44}>
        {t('titleAddYourInformation')}
      </KitText>
      <View style={styles.form}>
        <AdultFields form={form} onDone={save} />
        <KioskButton
          title={t('buttonTitleContinue')}
          disabled={!form.isReady || Boolean(running)}
          isLoading={Boolean(running)}
          onPress={save}
        />
      </View>
    </FormScrollView>
  );
}

const styles = StyleSheet.create({
  form: {
    width: 420,
    maxWidth: '90%',
    alignSelf: 'center',
    gap: KitSpacing.l,
    marginTop: KitSpacing.l,
  },
});
