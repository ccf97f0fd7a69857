/** The largest size at which a text fits into so many pixels. Bold letters are 0.7 of it wide. */
const fit = (text: string, width: number, { min = 14, max = 36 }) =>
  Math.max(min, Math.min(max, Math.floor(width / 0.7 / text.length)));

/** The room on the built-in labels in pixels, and the largest letters. Two long notes need four lines. */
const large = { line: 330, besideCode: 260, name: 36, note: 20, longNote: 16 };
const small = { line: 300, besideCode: 220, name: 30, note: 15, longNote: 10 };

/** The sizes of the texts that may be long. */
export function fitTexts(isSmall: boolean) {
  const room = isSmall ? small : large;
  return {
    fullName: (name: string) => fit(name, 2 * room.line, { max: room.name }),
    firstName: (name: string) => fit(name, room.besideCode, { max: room.name }),
    /** As large as possible, on one line or on two: somebody may have to read it from afar. */
    note: (text: string) =>
      Math.max(
        fit(text, room.line, { min: 0, max: room.note }),
        fit(text, 2 * room.line, { min: 0, max: room.longNote }),
      ),
  };
}
