/*
 * Shows the input fields of the kit in their empty, filled, invalid and read-only forms. Small
 * wrapper components such as `Country`, `Amount` and `Day` hold the value of one field in state
 * and pass it back in, which makes the controlled fields usable. State belongs to each instance,
 * so the three countries on the page change independently. Other fields are written directly into
 * `FieldsPage`, with a `defaultValue` or a fixed value.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitAmountInput } from '~/kit/fields/KitAmountInput';
import { KitDatePicker } from '~/kit/fields/KitDatePicker';
import { KitInput } from '~/kit/fields/KitInput';
import { KitInputValidationMessage } from '~/kit/fields/KitInputValidationMessage';
import { KitKeyboardAccessoryView } from '~/kit/fields/KitKeyboardAccessoryView';
import { KitSelect } from '~/kit/fields/KitSelect';
import { KitSelectTrigger } from '~/kit/fields/KitSelectTrigger';
import { KitVerifyCodeInput } from '~/kit/fields/KitVerifyCodeInput';
import { KitIcon } from '~/kit/icons/KitIcon';
import { KitText } from '~/kit/text/KitText';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { KitTouchable } from '~/kit/touch/KitTouchable';

import { Specimen } from '../Specimen';

const countries = ['United States', 'Canada', 'Australia', 'Bosnia and Herzegovina', 'Zimbabwe'];
/**
 * The value of an item is its position, so `value={3}` on the page preselects 'Bosnia and
 * Herzegovina'. Inserting a country before it would change that selection.
 */
const items = countries.map((label, value) => ({ label, value }));

/**
 * The order of the props matters. A caller can replace the label and placeholder, which stand
 * before the spread, but not `items`, `value` or `onValueChange`, which follow it and tie the
 * field to the state.
 */
function Country(props: Partial<React.ComponentProps<typeof KitSelect>>) {
  // `props.value` is just the starting value; a later change of the prop doesn't reach the state.
  const [value, setValue] = useState(props.value);
  return (
    <KitSelect
      label="Country / region"
      placeholder="Select one"
      placeholderTextColor={KitColors.N500}
      {...props}
      items={items}
      value={value}
      onValueChange={item => setValue(item.value)}
    />
  );
}

/**
 * The counter is recomputed from the text on each render, so the two can't disagree. `length`
 * counts UTF-16 units, so one emoji can add 2 or more.
 */
function Note() {
  const [text, setText] = useState('');
  return (
    <KitInput
      label="Prayer request"
      rightLabel={`${text.length}/300`}
      value={text}
      onChangeText={setText}
      placeholder="What may we pray for?"
      multiline
      inputStyle={{ height: 100 }}
    />
  );
}

/**
 * The amount stays a string, which can hold an empty field or an unfinished entry such as '12.'
 * that a number would lose.
 */
function Amount({ start }: { start: string }) {
  const [value, setValue] = useState(start);
  return <KitAmountInput value={value} onChange={setValue} maxValue={1000000} />;
}

/**
 * The spread comes first, so the `date` from state wins over the one in the props, which serves
 * only as the start. The state may be undefined, as for 'End date', which is given no date.
 */
function Day(props: Partial<React.ComponentProps<typeof KitDatePicker>>) {
  const [date, setDate] = useState<Date | null | undefined>(props.date);
  return <KitDatePicker {...props} date={date} onChange={(_event, day) => setDate(day)} />;
}

function Code() {
  const [code, setCode] = useState('');
  // The submitted code is kept apart from `code`, so the message still names it while the field is
  // being edited. Until the first submission the empty string is falsy and 'Resend code' shows.
  const [sent, setSent] = useState('');
  return (
    <KitVerifyCodeInput value={code} setValue={setCode} numeric onAutoSubmit={() => setSent(code)}>
      <KitText marginTop={KitSpacing.m}>{sent ? `Sent ${sent}` : 'Resend code'}</KitText>
    </KitVerifyCodeInput>
  );
}

/** A read-only field inside a button. */
function Password() {
  // One flag drives both the masking and the icon, so they change together. The touchable wraps
  // the whole field, which makes more than the icon a target for the press.
  const [isHidden, setHidden] = useState(true);
  return (
    <KitTouchable onPress={() => setHidden(!isHidden)}>
      <KitInput
        label="Password"
        value="secret"
        secureTextEntry={isHidden}
        editable={false}
        outline
        rightIcon={<KitIcon name={isHidden ? 'eye' : 'eye-slash'} size={20} />}
      />
    </KitTouchable>
  );
}

/** A button above the keyboard, which changes the text while the field keeps the focus. */
function Email() {
  const [email, setEmail] = useState('');
  return (
    <>
      <KitInput label="Your email" value={email} onChangeText={setEmail} autoCapitalize="none" />
      <KitKeyboardAccessoryView>
        <KitTouchable onPress={() => setEmail(`${email.split('@')[0]}@example.org`)}>
          <KitText>@example.org</KitText>
        </KitTouchable>
      </KitKeyboardAccessoryView>
    </>
  );
}

/**
 * Months count from 0 in `Date`, so `new Date(2027, 0, 31)` is 31 January in local time. The last
 * amount is fixed at 0.01 above its `maxValue`, which shows the field with a value beyond the
 * limit.
 */
export default function FieldsPage() {
  return (
    <>
      <Specimen title="Text">
        <View style={styles.row}>
          <KitInput style={styles.fill} label="Name" placeholder="First" />
          <KitInput style={styles.fill} label=" " placeholder="Last" />
        </View>
        <KitInput
          inputBorder={KitColors.N50}
          placeholder="Search media"
          leftIcon={<KitIcon name="search" size={20} color={KitColors.N300} />}
          rightIcon={<KitIcon name="remove" size={12} color={KitColors.N300} />}
        />
        <Note />
        <KitInputValidationMessage message="Please enter a valid email">
          <KitInput label="Email" defaultValue="ruth@example" isValid={false} />
        </KitInputValidationMessage>
        <KitInput
          marginTop={KitSpacing.xxxl}
          label="Campus"
          defaultValue="Main campus"
          editable={false}
        />
        <Password />
      </Specimen>
      <Specimen title="Selection">
        <Country dividerIndex={2} />
        <Country value={3} large isValid={false} />
        <Country value={3} rightElement={<KitText fontSize={14}>Ready</KitText>} />
        <KitSelectTrigger
          value="Front desk"
          rightElement={<KitText fontSize={14}>Ready</KitText>}
          onPress={() => {}}
        />
        <KitSelectTrigger placeholder="Select a printer" large active onPress={() => {}} />
      </Specimen>
      <Specimen title="Date">
        <Day label="Start date" date={new Date(2027, 0, 31)} minimumDate={new Date(2027, 0, 1)} />
        <Day label="End date" isValid={false} />
      </Specimen>
      <Specimen title="Amount">
        <Amount start="" />
        <Amount start="1250.5" />
        <KitAmountInput value="1,000,000.01" maxValue={1000000} />
      </Specimen>
      <Specimen title="Code">
        <Code />
      </Specimen>
      <Specimen title="Above the keyboard">
        <Email />
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  fill: { flex: 1 },
});
