// A long part is parsed piece by piece, so that the page gets its turns: no parser of browsers works on an XML text in
// steps. The text is cut before an element; each piece gets the elements around the cut once more, and what it holds
// goes on in those of the tree that is there already.

/** Characters of a piece: parsed in some 5 ms, on a weak phone in 30. */
const PIECE = 100_000

/** The end of a tag: attributes may hold a ">". */
const TAG_END = /[^"'>]*(?:"[^"]*"[^"'>]*|'[^']*'[^"'>]*)*>/y

export const isLong = (text: string): boolean => text.length > 2 * PIECE

/** The places before elements, with the opening tags of those around them: there a text can be cut. */
function* cutsOf(text: string): Generator<{ at: number; open: readonly string[] }> {
  const open: string[] = []
  for (let at = text.indexOf('<'); at >= 0; at = text.indexOf('<', at)) {
    const sign = text[at + 1]
    if (sign === '!' || sign === '?') {
      const end = text.startsWith('<!--', at) ? '-->' : text.startsWith('<![', at) ? ']]>' : '>'
      at = behind(text, end, at)
      continue
    }
    if (sign === '/') open.pop()
    else if (open.length > 0) yield { at, open }
    TAG_END.lastIndex = at
    if (!TAG_END.test(text)) return
    const end = TAG_END.lastIndex
    if (sign !== '/' && text[end - 2] !== '/') open.push(text.slice(at, end))
    at = end
  }
}

const closed = (xml: string, open: readonly string[]): string => xml + open.map(closing).reverse().join('')

/** The pieces as texts that stand for themselves, with the number of elements that are open at the beginning of each. */
export function* piecesOf(text: string): Generator<{ xml: string; depth: number }> {
  let start = 0
  let around: readonly string[] = []
  for (const { at, open } of cutsOf(text)) {
    if (at - start <= PIECE) continue
    yield { xml: closed(around.join('') + text.slice(start, at), open), depth: around.length }
    start = at
    around = [...open]
  }
  yield { xml: around.join('') + text.slice(start), depth: around.length }
}

/** The beginnings of a text that end before an element with so many others around it, the shortest first. */
export function beginningsOf(text: string, depth: number): (() => string)[] {
  const beginnings: (() => string)[] = []
  for (const { at, open } of cutsOf(text)) {
    if (open.length !== depth) continue
    const around = [...open]
    beginnings.push(() => closed(text.slice(0, at), around))
  }
  return beginnings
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
