// Where a program keeps its spaces and line breaks as they are typed, they are written out: a document keeps
// them only as signs of their own.

/** A tab is four spaces; of a row of spaces only the last may be where a line breaks. */
export const spelledSpaces = (text: string): string =>
  text.replaceAll('\t', ' '.repeat(4)).replace(/ (?= )/g, '\u00a0')

export function spellOutSpaces(root: HTMLElement): void {
  for (const element of root.querySelectorAll<HTMLElement>('[style*="white-space"]')) {
    if (!element.style.whiteSpace.startsWith('pre')) continue
    for (const text of textsIn(element)) {
      const lines = spelledSpaces(text.data).split(/\r?\n/)
      text.replaceWith(...lines.flatMap((line, index) => (index ? [brIn(element), line] : [line])))
    }
  }
}

const brIn = ({ ownerDocument }: Element) => ownerDocument.createElement('br')

function textsIn(element: HTMLElement): Text[] {
  const walker = element.ownerDocument.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  for (let text = walker.nextNode(); text; text = walker.nextNode()) texts.push(text as Text)
  return texts
}
