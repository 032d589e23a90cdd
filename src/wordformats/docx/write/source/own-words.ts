// What the source says of paragraphs, letters and the like beyond what the page shows: found again by the name that the
// element on the page bears, and joined with what the page says now.
import { mainPart, type OfficePackage, relationshipsOf } from '../../../../office/package/package'
import { deep, kid, kids } from '../../../../office/xml'
import { xmlOf } from '../../markup'
import {
  DRAWINGS,
  formerNameOfWords,
  isFormerLook,
  nameOfWords,
  type SetName,
  wordsIn,
} from '../../own-words'
import { placeIn, tidy } from './tidy'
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
  /** Puts former looks back into a text that is written: each holds properties of its own, which would be taken for others. */
  whole(xml: string): string
  /** A drawing as it stands in the source, and the part where. */
  drawing(name: string): { readonly element: Element; readonly part: string } | undefined
}

/** Those of a new document. */
export const NO_WORDS: SourceWords = { of: () => undefined, drawing: () => undefined, whole: xml => xml }

/** Parts whose text can stand in a document. */
const TEXTS = /^(footnotes|endnotes|header|footer)$/

const ofPackages = new WeakMap<OfficePackage, SourceWords>()
const ofAccepted = new WeakMap<OfficePackage, SourceWords>()

/** Changes of looks that were accepted are none any more. */
export function sourceWords(office: OfficePackage, isAccepted = false): SourceWords {
  const known = isAccepted ? ofAccepted : ofPackages
  const words = known.get(office) ?? readSourceWords(office, isAccepted)
  known.set(office, words)
  return words
}

function readSourceWords(office: OfficePackage, isAccepted: boolean): SourceWords {
  const main = mainPart(office) ?? 'word/document.xml'
  const formerLooks: string[] = []
  const known = new Map<string, { element: Element; part: string; words?: OwnWords }>()
  /** Documents of old call sets with a former look by other names. */
  const formerly = new Map(known)
  const others = [...relationshipsOf(office, main).values()]
    .filter(({ type, external }) => TEXTS.test(type) && !external)
    .map(({ target }) => target)
  // Most documents need no more than the main part.
  const parts = [main, ...others]
  const find = (name = '') => {
    for (let part = name && !known.has(name) && parts.shift(); part; part = !known.has(name) && parts.shift())
      for (const element of wordsInPart(office, part)) {
        const own = nameOfWords(element)
        if (!known.has(own)) known.set(own, { element, part })
        formerly.set(formerNameOfWords(element), known.get(own) ?? { element, part })
      }
    return known.get(name) ?? formerly.get(name)
  }
  return {
    of(set, name) {
      const found = find(name)
      if (found?.element.nodeName !== set) return undefined
      found.words ??= wordsOf(found.element, isAccepted ? undefined : formerLooks)
      return found.words
    },
    whole: xml =>
      formerLooks.length > 0 ? xml.replace(FORMER, (_, place) => formerLooks[Number(place)] ?? '') : xml,
    drawing(name) {
      const found = find(name)
      return found && DRAWINGS.has(found.element.nodeName) ? found : undefined
    },
  }
}

/** Stands for a former look until all is written. */
const FORMER = /<w:\w+Change w:id="former(\d+)"\s*\/>/g

/** Where `formerLooks` are asked for, they are gathered there; else none goes back. */
function wordsOf(set: Element, formerLooks: string[] | undefined): OwnWords {
  const element = set.cloneNode(false) as Element
  element.append(...wordsIn(set).map(property => property.cloneNode(true)))
  tidy(element)
  for (const one of deep(element, '*').filter(isFormerLook))
    if (!formerLooks) one.remove()
    else if (one.hasChildNodes()) {
      const place = formerLooks.push(xmlOf(one)) - 1
      one.replaceChildren()
      for (const { name } of [...one.attributes]) if (name !== 'w:id') one.removeAttribute(name)
      one.setAttribute('w:id', `former${place}`)
    }
  const parts = new Map<string, OwnWords>()
  const joined = new Map<string, string>()
  let own: ReadonlyMap<string, string> | undefined
  return {
    element,
    part(name) {
      const inner = kid(element, name)
      const known = parts.get(name) ?? (inner && wordsOf(inner, formerLooks))
      if (known) parts.set(name, known)
      return known
    },
    with(said, gone = []) {
      own ??= new Map(kids(element).map(property => [property.nodeName, xmlOf(property)]))
      const key = `${gone.join()} ${said}`
      let xml = joined.get(key)
      if (xml === undefined) joined.set(key, (xml = join(element.localName, own, said, gone)))
      return xml
    },
  }
}

/** What the writer says: elements next to each other. */
const PROPERTY = /<(w:\w+)\b[^>]*?(?:\/>|(?<!\/)>.*?<\/\1>)/gs

function join(set: string, own: ReadonlyMap<string, string>, said: string, gone: readonly string[]): string {
  const all = new Map(own)
  for (const name of gone) all.delete(name)
  for (const [xml, name = ''] of said.matchAll(PROPERTY)) {
    const before = all.get(name)
    if (before && SIDES.has(name)) all.set(name, joinSides(name, before, xml))
    else all.set(name, before && set === 'pPr' && PARTED.has(name) ? joinAttributes(before, xml) : xml)
  }
  return [...all]
    .sort(([one], [other]) => placeIn(set, one) - placeIn(set, other))
    .map(([, xml]) => xml)
    .join('')
}

/** Lines, of which each may have changed alone. */
const SIDES = new Set(['w:pBdr', 'w:tcBorders'])

/** Other programs name the sides of cells by the direction of their text. */
const BY_TEXT = new Map([
  ['w:left', 'w:start'],
  ['w:right', 'w:end'],
])

function joinSides(name: string, before: string, now: string): string {
  const sides = (xml: string) =>
    [...xml.slice(name.length + 2).matchAll(PROPERTY)].map(([side, own = '']) => [own, side] as const)
  const joined = new Map(sides(before))
  for (const [own, side] of sides(now)) {
    joined.delete(BY_TEXT.get(own) ?? '')
    joined.set(own, side)
  }
  const all = [...joined].sort(
    ([one], [other]) => placeIn(name.slice(2), one) - placeIn(name.slice(2), other),
  )
  return `<${name}>${all.map(([, side]) => side).join('')}</${name}>`
}

/** Properties that say several things, each of which may have changed alone. */
const PARTED = new Set(['w:spacing', 'w:ind'])

/** Attributes that say the same thing in several ways. */
const SAME = [
  /^w:(before|beforeLines|beforeAutospacing)$/,
  /^w:(after|afterLines|afterAutospacing)$/,
  /^w:(line|lineRule)$/,
  /^w:(left|start)(Chars)?$/,
  /^w:(right|end)(Chars)?$/,
  /^w:(firstLine|hanging)(Chars)?$/,
]

function joinAttributes(before: string, now: string): string {
  const read = (xml: string) =>
    [...xml.matchAll(/ ([\w:]+)="([^"]*)"/g)].map(([said, name = '']) => [name, said] as const)
  const said = read(now)
  const told = SAME.filter(group => said.some(([name]) => group.test(name)))
  const stays = read(before).filter(([name]) => !told.some(group => group.test(name)))
  return `${now.slice(0, now.search(/[\s/]/))}${[...stays, ...said].map(([, xml]) => xml).join('')}/>`
}
