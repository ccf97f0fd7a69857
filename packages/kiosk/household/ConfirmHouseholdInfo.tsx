/*
 * Collects a role for household members and writes the chosen ones to their profiles, one after
 * the other. Choices are kept as changed copies of the profiles and laid over the loaded
 * household, so the list, the selected options and the check for unknown roles work on the same
 * merged members. Saving sends only the changed copies and names the household as the data to be
 * invalidated.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import {
  checkUnknownHouseholdRoleMembers,
  getFullName,
  getHouseholdMemberProfiles,
} from '~/checkIn/households';
import { KitAvatar, KitContainer, KitOptionSelector, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import {
  type HouseholdRole,
  type PeopleHousehold,
  type PeopleProfile,
  PeopleService,
} from '~/service/PeopleService';
import { isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import { KioskButton } from '../inputs/KioskButton';
import { useFamilyWrite } from '../useFamilyWrite';

/** The role that each choice writes. */
const choices = ['parent', 'child'] as const;

/**
 * Turns a stored role into the index of its option: child gives 1, while parent, guardian and
 * other give 0. A role that is missing or not listed here gives undefined, so neither option is
 * selected. The indexes follow the choices array, whose order has to match the options below.
 */
function mapRoleToId(role?: HouseholdRole | null) {
  if (role === 'child') return choices.indexOf('child');
  const isAdult = role === 'parent' || role === 'guardian' || role === 'other';
  return isAdult ? choices.indexOf('parent') : undefined;
}

/** Asks who is an adult and who a child, while the role of a member is unknown. */
export function ConfirmHouseholdInfo({ household }: { household: PeopleHousehold }) {
  const { t } = useTranslation(['check-in', 'profile']);
  const { running, write } = useFamilyWrite<'saving'>();
  /** The members whose role was chosen, in the order of the choices. */
  const [changed, setChanged] = useState<PeopleProfile[]>([]);
  // A chosen copy replaces the loaded profile with the same id, and the order of the household
  // stays.
  const members = getHouseholdMemberProfiles(household).map(
    member => changed.find(({ id }) => id === member.id) ?? member,
  );

  // Removes an earlier choice for the member before adding the new one, so each id is in the list
  // at most once. If A and B were chosen and A is chosen again, the list becomes B, A. The role
  // comes after the spread, as it has to overwrite the old one.
  const choose = (member: PeopleProfile, household_role: HouseholdRole) =>
    setChanged([...changed.filter(({ id }) => id !== member.id), { ...member, household_role }]);

  // Waits for each update before sending the next. The response returned is the last one received:
  // the failed one if a member couldn't be saved, otherwise that of the last member.
  async function sendRoles(token: string) {
    // The result if there is nothing to send.
    let response: ServiceResponse = { status: 200 };
    for (const { id, first_name, last_name, household_role, org_key } of changed) {
      const body = { first_name, last_name, household_role, org_key };
      response = await PeopleService.UpdateProfile({ token, id, body });
      // Members before the failed one are already stored by now. The choices stay in the state, so
      // another attempt sends the whole list again.
      if (!isSaved(response)) break;
    }
    return response;
  }

  const save = () =>
    write('saving', {
      send: sendRoles,
      invalidates: ['household'],
      explain: () => t('textErrorOccurred'),
    });

  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <KitContainer size="l" noFlex style={styles.page}>
        <KitText role="heading" extraBold black fontSize={36} lineHeight={44}>
          {t('titleConfirmYourInfo')}
        </KitText>
        <View>
          {members.map(member => {
            const name = getFullName(member);
            return (
              <View key={member.id} style={styles.row}>
                <KitAvatar
                  size={44}
                  nickname={name}
                  imageUrl={createImageUrl(member._embedded?.photo?.id)}
                />
                <KitText extraBold black fontSize={24} lineHeight={30} style={styles.name}>
                  {name}
                </KitText>
                <View role="group" aria-label={name} style={styles.choices}>
                  <KitOptionSelector
                    row
                    options={[
                      { id: 'adult', title: t('profile:textAdult') },
                      { id: 'child', title: t('profile:textChild'), subtitle: t('textGradesK12') },
                    ]}
                    selectedOption={mapRoleToId(member.household_role)}
                    onSelectOption={index => choose(member, choices[index])}
                    optionHeight={74}
                    fontSize={18}
                  />
                </View>
              </View>
            );
          })}
        </View>
        <KioskButton
          title={t('buttonTitleContinueToCheckIn')}
          disabled={checkUnknownHouseholdRoleMembers(members) || Boolean(running)}
          isLoading={Boolean(running)}
          onPress={save}
          style={styles.button}
        />
      </KitContainer>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: KitSpacing.xl, paddingBottom: KitSpacing.xxxl },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: KitSpacing.l,
    minHeight: 110,
    paddingVertical: KitSpacing.m,
    borderBottomWidth: 1,
    borderBottomColor: KitColors.N100,
  },
  name: { flex: 1, minWidth: 200 },
  choices: { width: 362, maxWidth: '100%' },
  button: { width: 420, maxWidth: '100%', alignSelf: 'center' },
});
