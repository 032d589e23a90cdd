// What the source says of paragraphs, letters and the like beyond what the page shows: found again by the name that the
// element on the page bears, and joined with what the page says now.
import { mainPart, type OfficePackage, relationshipsOf } from '../../../../office/package/package'
import { deep, kid, kids } from '../../../../office/xml'
import { xmlOf } from '../../markup'
import { DRAWINGS, isFormerLook, nameOfWords, type SetName, wordsIn } from '../../own-words'
import { type FormerLooks, formerLooks } from './former-looks'
import { joinWords, type Words } from './join-words'
import { inOrder, tidy } from './tidy'
import { wordsInPart } from './words-in-part'

export interface OwnWords {
  /** The properties, but for those that go back on ways of their own. */
  readonly element: Element
  /** A set in this one, such as what a paragraph says of the mark at its end. */
  part(name: string): OwnWords | undefined
  /** All properties in the order of the format: those `said` now take the place of the same before, and some are `gone`. */
  with(said: string, gone?: readonly string[]): string
}

export interface SourceWords {
  of(set: SetName, name: string | undefined): OwnWords | undefined
  /** Puts former looks back into a text that is written. */
  readonly whole: FormerLooks['whole']
  /** A drawing as it stands in the source, and the part where. */
  drawing(name: string): { readonly element: Element; readonly part: string } | undefined
}

/** Those of a new document. */
export const NO_WORDS: SourceWords = { of: () => undefined, drawing: () => undefined, whole: xml => xml }

/** Parts whose text can stand in a document. */
const TEXTS = /^(footnotes|endnotes|header|footer)$/

const ofPackages = new WeakMap<OfficePackage, SourceWords>()

export function sourceWords(office: OfficePackage): SourceWords {
  const words = ofPackages.get(office) ?? readSourceWords(office)
  ofPackages.set(office, words)
  return words
}

interface Found {
  readonly element: Element
  readonly part: string
  words?: OwnWords
  /** The same without former looks. */
  accepted?: OwnWords
}

function readSourceWords(office: OfficePackage): SourceWords {
  const main = mainPart(office) ?? 'word/document.xml'
  const looks = formerLooks()
  const known = new Map<string, Found>()
  /** By what their names say without former looks: so they are called once these are accepted, and in documents of old. */
  const bare = new Map<string, Found>()
  const others = [...relationshipsOf(office, main).values()]
    .filter(({ type, external }) => TEXTS.test(type) && !external)
    .map(({ target }) => target)
  // Most documents need no more than the main part.
  const parts = [main, ...others]
  const find = (name = '') => {
    const [first = '', former] = name.split('-')
    const isKnown = () => !name || (former === '0' ? bare.has(first) : known.has(name))
    for (let part = isKnown() ? undefined : parts.shift(); part; part = isKnown() ? undefined : parts.shift())
      for (const element of wordsInPart(office, part)) {
        const own = nameOfWords(element)
        const [ownFirst = ''] = own.split('-')
        const found = known.get(own) ?? { element, part }
        known.set(own, found)
        if (!bare.has(ownFirst)) bare.set(ownFirst, found)
      }
    return known.get(name) ?? bare.get(first)
  }
  return {
    of(set, name) {
      const found = find(name)
      if (found?.element.nodeName !== set) return undefined
      if (name?.endsWith('-0')) return (found.accepted ??= wordsOf(found.element, undefined))
      return (found.words ??= wordsOf(found.element, looks))
    },
    whole: looks.whole,
    drawing(name) {
      const found = find(name)
      return found && DRAWINGS.has(found.element.nodeName) ? found : undefined
    },
  }
}

/** Without former looks, where nobody keeps them. */
function wordsOf(set: Element, looks: FormerLooks | undefined): OwnWords {
  const element = set.cloneNode(false) as Element
  element.append(...wordsIn(set).map(property => property.cloneNode(true)))
  tidy(element)
  for (const one of deep(element, '*').filter(isFormerLook))
    if (!looks) one.remove()
    // What the columns of a table were can't be taken for anything else.
    else if (one.hasChildNodes() && one.nodeName !== 'w:tblGridChange') looks.keep(one)
  const parts = new Map<string, OwnWords>()
  const known = new Map<string, string>()
  let own: Words | undefined
  return {
    element,
    part(name) {
      const inner = kid(element, name)
      const known = parts.get(name) ?? (inner && wordsOf(inner, looks))
      if (known) parts.set(name, known)
      return known
    },
    with(said, gone = []) {
      own ??= new Map(kids(element).map(property => [property.nodeName, xmlOf(property)]))
      const key = `${gone.join()} ${said}`
      let xml = known.get(key)
      if (xml === undefined) {
        const set = element.localName
        const joined = joinWords(set, own, said, gone)
        xml = inOrder(set, looks ? looks.beside(set, own, joined, said, gone) : joined)
        known.set(key, xml)
      }
      return xml
    },
  }
}
