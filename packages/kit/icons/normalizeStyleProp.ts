/** One style object, for what can't take a list of them. */
export const normalizeStyleProp = <Style extends object>(
  style: Style | (Style | undefined | null | false)[] = {} as Style,
): Style => (Array.isArray(style) ? Object.assign({}, ...style) : style);
