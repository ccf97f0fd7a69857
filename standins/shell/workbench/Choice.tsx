/**
 * Draws a group of radio buttons from a map of values to their texts. The parent owns the value: a
 * click only reports the chosen key. The label also names the radio group, so choices on the same
 * page need different labels.
 */
interface ChoiceProps<Value extends string> {
  label: string;
  options: Record<Value, string>;
  value: Value;
  onChange: (value: Value) => void;
}

export function Choice<Value extends string>(props: ChoiceProps<Value>) {
  const { label, onChange, options, value } = props;
  return (
    <fieldset className="choice">
      <legend>{label}</legend>
      {Object.keys(options).map(option => (
        <label key={option}>
          <input
            type="radio"
            name={label}
            checked={option === value}
            onChange={() => onChange(option as Value)}
          />
          {options[option as Value]}
        </label>
      ))}
    </fieldset>
  );
}
