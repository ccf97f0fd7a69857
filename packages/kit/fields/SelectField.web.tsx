/*
 * Lays a transparent `select` over a drawn field, with the arrow and the optional element at its
 * end. The options carry their position in `entries` as their value, and `onChange` turns that
 * position back into the whole item. Focus and validity decide how thick the border is, and the
 * offsets make up for it so that nothing shifts. The width of the end part is measured after
 * layout and fed back as padding, so a long label stops before it.
 */
import { Fragment, type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { unstable_createElement } from 'react-native-web';

import { OnWhite } from '../OnWhite';
import { KitColors, KitSpacing } from '../tokens';
import { focusRing, noOutline } from './focusRing';
import { KitSelectArrow } from './KitSelectArrow';
import { KitSelectStyles } from './KitSelectStyles';
import type { SelectFieldProps } from './SelectField';
import { divider, findChosen, toEntries } from './selectItems';

/**
 * Keys that report `onOpen`, as a mouse press does. Others, such as Tab, don't.
 */
const openingKeys = [' ', 'Enter', 'ArrowDown', 'ArrowUp'];

/** A `select` element covers the field, so that keyboards and screen readers work as usual. */
export function SelectField({
  placeholderTextColor = KitSelectStyles.placeholder.color as string,
  isValid = true,
  large,
  rightElement,
  onOpen,
  onValueChange,
  style,
  name,
  ...props
}: SelectFieldProps) {
  const [isFocused, setFocused] = useState(false);
  // Starts at the arrow's icon size, which fits a field without an extra element until the first
  // layout.
  const [endWidth, setEndWidth] = useState(20);
  const { entries, chosenIndex } = toEntries(props);
  // Must match the horizontal padding of the normal and the large styles in `KitSelectStyles`.
  const edge = large ? 18 : 14;
  // The border grows from 1 to 2, so the end part moves out by 1: normally 1 + 14 from the outer
  // edge, then 2 + 13.
  const isThick = isFocused || !isValid;

  // A divider has no group, so it also ends a run of grouped options.
  const options = entries.map((entry, index) => ({
    group: entry === divider ? undefined : entry.group,
    element:
      entry === divider ? (
        <hr key={index} />
      ) : (
        <option key={index} value={index} style={optionColors}>
          {entry.label}
        </option>
      ),
  }));
  const select = unstable_createElement('select', {
    'aria-label': name || props.placeholder,
    'aria-invalid': !isValid,
    testID: props['data-testId'] ?? props.testID,
    value: chosenIndex,
    // The browser gives the value as text, hence `Number`. It fires only when another option is
    // picked, so no comparison with `chosenIndex` is needed.
    onChange(event: { target: { value: string } }) {
      const entry = entries[Number(event.target.value)];
      if (entry !== divider) onValueChange?.(entry);
    },
    onMouseDown: onOpen,
    onKeyDown: (event: { key: string }) => openingKeys.includes(event.key) && onOpen?.(),
    onFocus: () => setFocused(true),
    onBlur: () => setFocused(false),
    style: [
      KitSelectStyles.inputWeb,
      large && KitSelectStyles.inputWebLarge,
      styles.select,
      { paddingRight: edge + endWidth + KitSpacing.s },
      isThick && styles.steady,
      !findChosen(props) && { color: placeholderTextColor },
    ],
    children: inGroups(options),
  });

  return (
    <View
      style={[
        KitSelectStyles.viewContainer,
        style?.viewContainer,
        large && KitSelectStyles.large,
        isFocused && [KitSelectStyles.active, focusRing(isValid)],
        !isValid && KitSelectStyles.invalid,
      ]}>
      {select}
      <View
        onLayout={event => setEndWidth(event.nativeEvent.layout.width)}
        style={[KitSelectStyles.iconContainer, styles.end, { right: edge - Number(isThick) }]}>
        <OnWhite>{rightElement}</OnWhite>
        <KitSelectArrow />
      </View>
    </View>
  );
}

interface Option {
  group?: string;
  element: ReactElement;
}

/** Puts neighbouring options of the same group into one element. */
function inGroups(options: Option[]): ReactElement[] {
  const groups: { name?: string; elements: ReactElement[] }[] = [];
  // Only the last group is compared, so the order of the entries is kept: the groups A, A, none, A
  // give three elements, with A appearing twice. Neighbours without a group share one fragment.
  for (const { group, element } of options) {
    const last = groups.at(-1);
    if (last && last.name === group) last.elements.push(element);
    else groups.push({ name: group, elements: [element] });
  }
  return groups.map(({ name, elements }, index) =>
    name ? (
      <optgroup key={index} label={name}>
        {elements}
      </optgroup>
    ) : (
      <Fragment key={index}>{elements}</Fragment>
    ),
  );
}

// on a dark page the browser would give the open list a dark background
const optionColors = { color: KitColors.N900, backgroundColor: KitColors.N0 };

const styles = StyleSheet.create({
  select: {
    ...noOutline,
    borderWidth: 0,
    textOverflow: 'ellipsis',
    cursor: 'pointer',
  } as object,
  // makes up for the thicker border, so that the text doesn't move
  steady: { marginLeft: -1 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 18 },
});
