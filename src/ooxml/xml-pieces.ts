// A long part is parsed piece by piece, so that the page gets its turns: no parser of browsers works on an XML text in
// steps. The text is cut before an element; each piece gets the elements around the cut once more, and what it holds
// goes on in those of the tree that is there already.

/** Characters of a piece: parsed in some 20 ms. */
const PIECE = 500_000

/** The end of a tag: attributes may hold a ">". */
const TAG_END = /[^"'>]*(?:"[^"]*"[^"'>]*|'[^']*'[^"'>]*)*>/y

export const isLong = (text: string): boolean => text.length > 2 * PIECE

/** The pieces as texts that stand for themselves, with the number of elements that are open at the beginning of each. */
export function* piecesOf(text: string): Generator<{ xml: string; depth: number }> {
  const open: string[] = []
  let start = 0
  let around = ''
  let depth = 0
  const piece = (end: number) => ({
    xml: around + text.slice(start, end) + open.map(closing).reverse().join(''),
    depth,
  })
  for (let at = text.indexOf('<'); at >= 0; at = text.indexOf('<', at)) {
    const sign = text[at + 1]
    if (sign === '/') open.pop()
    if (sign === '!' || sign === '?') {
      const end = text.startsWith('<!--', at) ? '-->' : text.startsWith('<![', at) ? ']]>' : '>'
      at = behind(text, end, at)
      continue
    }
    if (sign !== '/' && open.length > 0 && at - start > PIECE) {
      yield piece(at)
      start = at
      around = open.join('')
      depth = open.length
    }
    TAG_END.lastIndex = at
    if (!TAG_END.test(text)) break
    const end = TAG_END.lastIndex
    if (sign !== '/' && text[end - 2] !== '/') open.push(text.slice(at, end))
    at = end
  }
  open.length = 0
  yield piece(text.length)
}

function behind(text: string, end: string, from: number): number {
  const at = text.indexOf(end, from)
  return at < 0 ? text.length : at + end.length
}

const closing = (tag: string): string => `</${/^<([^\s/>]+)/.exec(tag)?.[1]}>`

/** Puts the content of the next piece where the last one ended. */
export function goOn(root: Element, piece: Element, depth: number): void {
  let target: Element | null = root
  let source: Element | null = piece
  for (let level = 1; target && source; level++) {
    const inner: Element | null = target.lastElementChild
    // Above the cut the first child was only opened again.
    const opened: Element | null = level < depth ? source.firstElementChild : null
    target.append(...[...source.childNodes].filter(node => node !== opened))
    target = inner
    source = opened
  }
}
