/** The codes of the books in references, in the order of the Bible. */
export const books = (
  'Gen Exod Lev Num Deut Josh Judg Ruth 1Sam 2Sam 1Kgs 2Kgs 1Chr 2Chr Ezra Neh Esth Job Ps Prov Eccl Song Isa Jer ' +
  'Lam Ezek Dan Hos Joel Amos Obad Jonah Mic Nah Hab Zeph Hag Zech Mal Matt Mark Luke John Acts Rom 1Cor 2Cor Gal ' +
  'Eph Phil Col 1Thess 2Thess 1Tim 2Tim Titus Phlm Heb Jas 1Pet 2Pet 1John 2John 3John Jude Rev'
).split(' ');

export const bookOf = (reference: string) => reference.split('.')[0];

/** Whether two references (`Ps`, `Ps.23`, `Ps.23.1-Ps.23.6`) have a chapter in common. */
export function shareChapter(one: string, other: string): boolean {
  const [a, b] = [one, other].map(chaptersOf);
  return bookOf(one) === bookOf(other) && a.first <= b.last && b.first <= a.last;
}

function chaptersOf(reference: string): { first: number; last: number } {
  const [start, end = start] = reference.split('-').map(place => place.split('.')[1]);
  return { first: Number(start ?? 0), last: Number(end ?? Infinity) };
}
