// Reading what the page has computed for an element takes long, and a document has thousands of them in a few looks.
// Elements of one kind have name, classes, style, language and the words of their file in common, and so have those around them: their text looks alike,
// for no rule of the document's style sheet tells text by its neighbours.

/** Tells elements of one kind by their number. Links and tracked changes are of a kind each. */
export function elementKinds(): (element: Element) => number {
  const known = new Map<Element, number>()
  const kinds = new Map<string, number>()
  return function kindOf(element): number {
    const before = known.get(element)
    if (before !== undefined) return before
    const { parentElement, localName, className } = element
    const own = /^(a|ins|del)$/.test(localName) ? known.size : ''
    const around = parentElement ? kindOf(parentElement) : ''
    const attributes = ['style', 'lang', 'color', 'face', 'data-letters'].map(name =>
      element.getAttribute(name),
    )
    const key = [around, localName, own, className, ...attributes].join('|')
    const kind = kinds.get(key) ?? kinds.size
    kinds.set(key, kind)
    known.set(element, kind)
    return kind
  }
}
