/*
 * Shows a phone number input and a masked date input with sample values. A table of countries is
 * turned into the objects that the phone input takes. Each sample keeps its own country or text in
 * state, so typing in one leaves the others alone, and the start values only seed that state on
 * mounting.
 */
import { useState } from 'react';

import { KitInputMask } from '~/kit/fields/KitInputMask';
import { KitInternationalPhoneNumberInput } from '~/kit/fields/KitInternationalPhoneNumberInput';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';

import { Specimen } from '../Specimen';

/**
 * The length is counted from the X's of the format, so the two can't disagree: '(XXX) XXX-XXXX'
 * gives 10 and 'XXXXX' gives 5. Order matters here, because the page uses both the first three
 * rows and the last one.
 */
const countries = [
  ['US', 'United States', '+1', '🇺🇸', '(XXX) XXX-XXXX'],
  ['CA', 'Canada', '+1', '🇨🇦', '(XXX) XXX-XXXX'],
  ['AU', 'Australia', '+61', '🇦🇺', 'XXX XXX XXX'],
  ['AT', 'Austria', '+43', '🇦🇹', 'XXX XXXXXX'],
  ['BE', 'Belgium', '+32', '🇧🇪', 'XXX XX XX XX'],
  ['BR', 'Brazil', '+55', '🇧🇷', 'XX XXXXX-XXXX'],
  ['DK', 'Denmark', '+45', '🇩🇰', 'XX XX XX XX'],
  ['FI', 'Finland', '+358', '🇫🇮', 'XX XXX XXXX'],
  ['FR', 'France', '+33', '🇫🇷', 'X XX XX XX XX'],
  ['DE', 'Germany', '+49', '🇩🇪', 'XXXX XXXXXXX'],
  ['IN', 'India', '+91', '🇮🇳', 'XXXXX XXXXX'],
  ['IE', 'Ireland', '+353', '🇮🇪', 'XX XXX XXXX'],
  ['MX', 'Mexico', '+52', '🇲🇽', 'XX XXXX XXXX'],
  ['NZ', 'New Zealand', '+64', '🇳🇿', 'XX XXX XXXX'],
  ['GS', 'South Georgia and the South Sandwich Islands', '+500', '🇬🇸', 'XXXXX'],
  ['GB', 'United Kingdom', '+44', '🇬🇧', 'XXXX XXXXXX'],
].map(([regionCode, name, callingCode, flag, format]): PhoneCountry => ({
  regionCode,
  name,
  callingCode,
  flag,
  format,
  length: format.replace(/[^X]/g, '').length,
}));

/**
 * Without a count, slice(0, undefined) keeps the whole list; a count of 3 leaves the US, Canada
 * and Australia. Without a start, no country is selected at first.
 */
function Phone({ count, start }: { count?: number; start?: PhoneCountry }) {
  const [country, setCountry] = useState(start);
  const [number, setNumber] = useState('');
  return (
    <KitInternationalPhoneNumberInput
      label="Mobile phone number"
      subtext="We’ll text you to confirm your number."
      placeholder="Phone number"
      countries={countries.slice(0, count)}
      selectedCountry={country}
      onCountryChange={setCountry}
      value={number}
      onChangeText={setNumber}
    />
  );
}

function Birthdate(props: { isValid?: boolean; start: string }) {
  const [date, setDate] = useState(props.start);
  return (
    <KitInputMask
      value={date}
      onChangeText={setDate}
      placeholder="MM/DD/YYYY"
      keyboardType="numeric"
      isValid={props.isValid}
    />
  );
}

/**
 * The validity of the second date is set by hand, so it stays false whatever is typed.
 */
export default function PhonePage() {
  return (
    <>
      <Specimen title="Phone number">
        <Phone start={countries.at(-1)} />
        <Phone count={3} />
      </Specimen>
      <Specimen title="Date of birth">
        <Birthdate start="" />
        <Birthdate start="02/30/19" isValid={false} />
      </Specimen>
    </>
  );
}
