import Mustache from 'mustache';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { getFullName, isParent } from '~/checkIn/households';
import { dateFormats, dateFormatter } from '~/kit/dates';
import type { CheckIn } from '~/service/CheckInService';
import type { LabelTemplate } from '~/service/DocumentsService';
import type { CheckInEvent, EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import type { KioskPrinter, LabelSizeId } from '../device/kioskSettings';
import { formatCheckInPhoneNumber } from '../people/phoneNumbers';
import { PrintQueue } from '../printing/PrintQueue';
import { fitTexts } from './fitTexts';
import { getLabelFonts } from './labelFonts';
import { getLabelPrintOptions, labelPages } from './labelPages';
import { LabelTemplateID } from './labelTemplateIds';
import { AdultLabelTemplate, ChildLabelTemplate, SecurityLabelTemplate } from './templates';

export interface CheckInLabelsInput {
  /** The contact on the labels. Default: for each person, the adult who has checked them in. */
  adultCheckingIn?: Pick<PeopleProfile, 'first_name' | 'last_name' | 'phone'>;
  /** Each one gets a label, if its person is among the `profiles`. */
  checkIns: CheckIn[];
  event: Pick<CheckInEvent, 'id' | 'title'>;
  labelSizeId: LabelSizeId;
  /** Layouts that replace the built-in ones, by the ids of `LabelTemplateID`. */
  labelTemplates?: Partial<Record<string, LabelTemplate>>;
  printer: KioskPrinter;
  /** Adds the label with which parents pick up their children. Default: true. */
  printSecurityLabel?: boolean;
  printSecurityLabelOnly?: boolean;
  profiles: PeopleProfile[];
  securityCodesEnabled?: boolean;
  /** All sessions of the event. The only session of an event isn't printed. */
  sessions: Pick<EventSession, 'id' | 'title'>[];
}

/** Puts the labels into the print queue, and returns how many there are. */
export function printCheckInLabels(input: CheckInLabelsInput) {
  const { checkIns, labelSizeId, labelTemplates, printer, printSecurityLabel = true } = input;
  const templateIds = LabelTemplateID();
  const { isSmall, paper } = labelPages[labelSizeId];
  const fit = fitTexts(isSmall);
  const labels: string[] = [];
  const add = (type: keyof typeof templateIds, builtIn: string, data: object) => {
    // the layouts of churches are made for large paper
    const template = (!isSmall && labelTemplates?.[templateIds[type]]?.body) || builtIn;
    labels.push(Mustache.render(template, { ...data, isSmall, paper }, { fonts: getLabelFonts() }));
  };

  for (const checkIn of input.printSecurityLabelOnly ? [] : checkIns) {
    const profile = input.profiles.find(other => endUserIdOf(other) === endUserIdOf(checkIn));
    if (!profile) continue;
    const data = describe(checkIn, profile, input);
    if (isParent(profile)) {
      const name_size = fit.fullName(getFullName(profile));
      add('ADULT', AdultLabelTemplate, { ...data, name_size });
    } else {
      const name_size = fit.firstName(profile.first_name ?? '');
      const allergies_size = fit.note(`Allergies: ${data.allergies}`);
      const care_notes_size = fit.note(`Care notes: ${data.care_notes}`);
      const sizes = { name_size, allergies_size, care_notes_size };
      // small paper has room for two notes, or for one and the contact
      const is_full = isSmall && Boolean(data.allergies && data.care_notes);
      add('CHILD', ChildLabelTemplate, { ...data, ...sizes, is_full });
    }
  }

  // check-ins of several requests have several codes
  const codes = new Set(checkIns.flatMap(({ label_code }) => label_code || []));
  for (const security_code of input.securityCodesEnabled && printSecurityLabel ? codes : []) {
    const coded = checkIns.find(({ label_code }) => label_code === security_code);
    const adult = coded && contactOf(coded, input);
    add('SECURITY', SecurityLabelTemplate, {
      security_code,
      contact_name: adult && getFullName(adult),
      date: dateFormatter(new Date(), dateFormats.shortDay),
    });
  }

  for (const html of labels)
    PrintQueue.addJob({ printerURL: printer.url, ...getLabelPrintOptions(labelSizeId, html) });
  return labels.length;
}

function contactOf({ _embedded }: CheckIn, { adultCheckingIn, profiles }: CheckInLabelsInput) {
  if (adultCheckingIn) return adultCheckingIn;
  const adult = _embedded?.['by-profile-snapshot'];
  const isMember = profiles.some(({ id }) => id === adult?.id);
  if (!adult || adult.phone || !isMember) return adult;
  // the service stores a number that two parents share for only one of them
  return { ...adult, phone: profiles.find(other => isParent(other) && other.phone)?.phone };
}

/** Labels have room for so many characters. */
const noteLength = 40;
/** Half of an emoji isn't a character. */
const halfAtEnd = /[\uD800-\uDBFF]$/;
const shorten = (notes?: string | null) =>
  notes && notes.length > noteLength
    ? `${notes.slice(0, noteLength).replace(halfAtEnd, '')}...`
    : (notes ?? '');

/** What a person's label says, by the names of the placeholders. */
function describe(checkIn: CheckIn, profile: PeopleProfile, input: CheckInLabelsInput) {
  const { event, sessions } = input;
  const adult = contactOf(checkIn, input);
  const sessionId = checkIn._embedded?.session?.id;
  return {
    first_name: profile.first_name,
    last_name: profile.last_name,
    security_code: input.securityCodesEnabled ? checkIn.label_code : undefined,
    event_name: event.title,
    session_name: sessions.length > 1 ? sessions.find(({ id }) => id === sessionId)?.title : '',
    contact_name: adult && getFullName(adult),
    contact_phone: adult?.phone && formatCheckInPhoneNumber(adult.phone),
    allergies: shorten(profile.allergy_notes),
    care_notes: shorten(profile.care_notes),
  };
}
