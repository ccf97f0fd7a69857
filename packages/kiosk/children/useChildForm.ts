import { toNumericDay } from '~/kit/dates';
import { useFields } from '~/kit/fields/useFields';
import type { PeopleProfile } from '~/service/PeopleService';

import { findBirthdayProblem, toBirthDate } from './birthday';

interface Options {
  /** The person to edit. */
  profile?: PeopleProfile;
  lastName?: string;
  /** Guests are added without a birthday. */
  needsBirthday: boolean;
}

const isFilled = (text: string) => Boolean(text.trim());

/** What people type about a child. */
export function useChildForm({ profile, lastName = '', needsBirthday }: Options) {
  const start = {
    firstName: profile?.first_name ?? '',
    lastName: profile?.last_name ?? lastName,
    gender: profile?.gender ?? '',
    birthday: profile?.date_of_birth ? toNumericDay(profile.date_of_birth) : '',
    grade: profile?.academic_grade?.name ?? '',
    allergyNotes: '',
    careNotes: '',
  };
  const isSameBirthday = (text: string) => Boolean(text) && text === start.birthday;
  const form = useFields(start, {
    firstName: isFilled,
    lastName: isFilled,
    gender: isFilled,
    ...(needsBirthday && {
      birthday: (text: string) => isSameBirthday(text) || !findBirthdayProblem(text),
    }),
  });
  const { texts } = form;

  return {
    ...form,
    isChanged: Object.entries(texts).some(
      ([name, text]) => text !== start[name as keyof typeof start],
    ),
    /** The fields that new and old profiles have in common. */
    profile: {
      first_name: texts.firstName,
      last_name: texts.lastName,
      gender: texts.gender,
      // in another time zone the day of the stored birthday differs, so it goes back as it came
      date_of_birth:
        texts.birthday === start.birthday
          ? (profile?.date_of_birth ?? null)
          : toBirthDate(texts.birthday),
      academic_grade: texts.grade ? { name: texts.grade } : null,
    },
    /** What only new profiles have. */
    newProfile: {
      allergy_notes: texts.allergyNotes,
      care_notes: texts.careNotes,
      created_source: 'check_in',
    },
    account: { first_name: texts.firstName, last_name: texts.lastName },
  };
}

export type ChildForm = ReturnType<typeof useChildForm>;
