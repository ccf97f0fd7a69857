/** Merges a list of styles into one object, for components that take no lists. */
export const normalizeStyleProp = <Style extends object>(
  style: Style | (Style | undefined | null | false)[] = {} as Style,
): Style => (Array.isArray(style) ? Object.assign({}, ...style) : style);
