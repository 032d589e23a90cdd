// Where tables and paragraphs stand that stand beside the text.

/** From what they are placed downwards and across. */
export const anchorsOf = (code: number): readonly [vertical: string, horizontal: string] => [
  ['margin', 'page', 'text'][(code >> 4) & 3] ?? 'text',
  ['text', 'margin', 'page'][(code >> 6) & 3] ?? 'text',
]

/** Some places have words: numbers that no length has. */
const placeIn =
  (words: ReadonlyMap<number, string>) =>
  (name: string, nameOfWord: string, length: number): [string, string | number] => {
    const word = words.get(length)
    return word === undefined ? [name, length] : [nameOfWord, word]
  }

export const placeAcross = placeIn(
  new Map([
    [-4, 'center'],
    [-8, 'right'],
    [-12, 'inside'],
    [-16, 'outside'],
  ]),
)
export const placeAlong = placeIn(
  new Map([
    [-4, 'top'],
    [-8, 'center'],
    [-12, 'bottom'],
    [-16, 'inside'],
    [-20, 'outside'],
  ]),
)
