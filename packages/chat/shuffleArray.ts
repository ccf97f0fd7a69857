/** Shuffles the list in place, and returns it. */
export function shuffleArray<Item>(list: Item[]) {
  for (let index = list.length - 1; index > 0; index--) {
    const other = Math.floor(Math.random() * (index + 1));
    [list[index], list[other]] = [list[other], list[index]];
  }
  return list;
}
