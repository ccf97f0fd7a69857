/**
 * Derives a type, a name check and a style filter from one list, so a margin added here reaches
 * all three.
 */
const margins = [
  'margin',
  'marginTop',
  'marginBottom',
  'marginLeft',
  'marginRight',
  'marginHorizontal',
  'marginVertical',
] as const;

/** Margins that a component takes as props. */
export type Margins = Partial<Record<(typeof margins)[number], number>>;

export const isMargin = (name: string) => margins.some(margin => margin === name);

/**
 * Keeps a margin of 0, since only undefined is dropped.
 */
export const getMarginStyle = (props: Margins): Margins =>
  Object.fromEntries(
    margins.filter(name => props[name] !== undefined).map(name => [name, props[name]]),
  );
