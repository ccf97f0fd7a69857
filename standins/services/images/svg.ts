/** Template tag for SVG. Rounds numbers to two decimals and joins arrays. */
export function svg(
  texts: TemplateStringsArray,
  ...values: (string | number | string[])[]
): string {
  const written = values.map(value => {
    if (Array.isArray(value)) return value.join('');
    return typeof value === 'number' ? String(Math.round(value * 100) / 100) : value;
  });
  return String.raw({ raw: texts }, ...written);
}

/** A vertical gradient. Use it as `url(#id)`. */
export function fade(id: string, ...colours: [offset: number, colour: string][]): string {
  const stops = colours.map(
    ([offset, colour]) => svg`<stop offset="${offset}" stop-color="${colour}"/>`,
  );
  return svg`<linearGradient id="${id}" x2="0" y2="1">${stops}</linearGradient>`;
}
