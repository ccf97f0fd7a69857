import i18n from '~/kit/i18n';
/** Joins first names. A name that repeats gets the initial of the last name, as in "Anna, Anna B." */
export function formatFirstNames(nicknames: readonly string[], maxShown: number) {
  const names: string[] = [];
  for (const nickname of nicknames.slice(0, maxShown)) {
    const [first, last] = nickname.split(' ');
    names.push(names.includes(first) && last ? `${first} ${last[0]}.` : first);
  }
  const rest = nicknames.length - names.length;
  if (rest > 0) names.push(i18n.t('messaging:numOthers', { count: rest }));
  return names.join(', ');
}
