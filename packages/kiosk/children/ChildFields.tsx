/*
 * Draws the gender, birthday, grade and notes inputs that the child dialogs put together as they
 * need them. None of them keeps a value: each reads its text from the ChildForm and reports
 * changes back to it under the name of the field. Which fields are required is decided by the
 * rules in useChildForm, so leaving a field out of a dialog doesn't lift its rule.
 */
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FieldCaption } from '~/kit/fields/FieldCaption';
import { KitInputMask } from '~/kit/fields/KitInputMask';
import { KitInputValidationMessage, KitOptionSelector, KitSelect } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { fieldLook } from '../inputs/fieldLook';
import { touchHeight } from '../inputs/KioskButton';
import { AllergyNotesInput, CareNotesInput } from '../inputs/NotesInput';
import { findBirthdayProblem } from './birthday';
import type { ChildForm } from './useChildForm';

/** The fields of a child, for the dialogs that need them. */

interface FormProps {
  form: ChildForm;
}

export function GenderField({ form }: FormProps) {
  const { t } = useTranslation('profile');
  // The selector works with positions, the form with ids. For "female" findIndex gives 1, and for
  // an empty gender -1, which matches no option. A press on the first option puts options[0].id,
  // "male", into the form.
  const options = [
    { id: 'male', title: t('textMale') },
    { id: 'female', title: t('textFemale') },
  ];
  return (
    <View>
      <FieldCaption label={t('textGender')} labelStyle={fieldLook.labelStyle} />
      <KitOptionSelector
        row
        dynamicBoldStyle
        options={options}
        selectedOption={options.findIndex(({ id }) => id === form.texts.gender)}
        onSelectOption={index => form.change('gender', options[index].id)}
        optionHeight={touchHeight}
        fontSize={18}
      />
    </View>
  );
}

interface BirthdayFieldProps extends FormProps {
  /** Marks the field while it is empty, also if nobody has touched it yet. */
  marksEmpty?: boolean;
}

export function BirthdayField({ form, marksEmpty = false }: BirthdayFieldProps) {
  const { t } = useTranslation(['profile', 'check-in', 'common']);
  const text = form.texts.birthday;
  // This and the problem below can disagree: the rule in useChildForm accepts a stored birthday
  // that is unchanged, even if findBirthdayProblem objects to it.
  const isInvalid = form.invalid.includes('birthday');
  const problem = findBirthdayProblem(text);
  // The problems are names of texts in check-in, except "impossible", which has no text. So
  // "03/07/20" gives the message textBirthDateInvalid, while "02/29/2023" can only mark the field.
  const message = problem && problem !== 'impossible' ? t(`check-in:${problem}`) : undefined;
  return (
    <KitInputValidationMessage message={message} isNotValid={isInvalid}>
      <FieldCaption label={t('textBirthdate')} labelStyle={fieldLook.labelStyle} />
      <KitInputMask
        keyboardType="numeric"
        autoComplete="off"
        placeholder={t('common:placeholderDate')}
        value={text}
        isValid={!isInvalid && !(marksEmpty && !text)}
        onChangeText={birthday => form.change('birthday', birthday)}
        onBlur={() => form.leave('birthday')}
        style={fieldLook.inputStyle}
      />
    </KitInputValidationMessage>
  );
}

/**
 * The value is what useChildForm sends as the name of the academic grade, so a change here changes
 * the stored data. The label is only for display.
 */
const grades = [
  { label: 'Pre-K', value: 'pre-k' },
  { label: 'K', value: 'k' },
  ...['1st', '2nd', '3rd', '4th', '5th', '6th', '7th', '8th', '9th', '10th', '11th', '12th'].map(
    grade => ({ label: grade, value: grade }),
  ),
];

/**
 * No rule covers the grade: an empty one doesn't block saving and is sent as null.
 */
export function GradeField({ form }: FormProps) {
  const { t } = useTranslation(['profile', 'common']);
  return (
    <KitSelect
      large
      label={t('textGradeOptional')}
      labelStyle={fieldLook.labelStyle}
      placeholder={t('common:selectOne')}
      placeholderTextColor={KitColors.N500}
      items={grades}
      value={form.texts.grade}
      onValueChange={({ value }) => form.change('grade', String(value))}
    />
  );
}

/**
 * For new profiles only. useChildForm starts both notes empty even when it gets a profile, and
 * returns them in newProfile. The notes of an existing child are edited in ChildDetailModal.
 */
export const NotesFields = ({ form }: FormProps) => (
  <View>
    <AllergyNotesInput
      labelStyle={fieldLook.labelStyle}
      value={form.texts.allergyNotes}
      onChangeText={notes => form.change('allergyNotes', notes)}
    />
    <CareNotesInput
      labelStyle={fieldLook.labelStyle}
      value={form.texts.careNotes}
      onChangeText={notes => form.change('careNotes', notes)}
    />
  </View>
);
