// What stands around or between the letters of a file and means nothing to the page: controls to fill in, fields, hidden
// text, signs of symbol fonts. The page names each of them, and by its name it is found again when the file is written.
import { attr, deep, kid } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'

const THINGS = [
  'sdt',
  'fldChar',
  'fldSimple',
  'vanish',
  'sym',
  'ruby',
  'smartTag',
  'customXml',
  'permStart',
  'permEnd',
  'moveFromRangeStart',
  'moveFromRangeEnd',
  'moveToRangeStart',
  'moveToRangeEnd',
  'dir',
  'bdo',
  'hyperlink',
  'br',
  'ptab',
  'pgNum',
  'dayShort',
  'dayLong',
  'monthShort',
  'monthLong',
  'yearShort',
  'yearLong',
] as const

const NAMES: ReadonlySet<string> = new Set(THINGS)

/** Breaks and links are things only where they say more than the page shows. */
export function isThing(element: Element): boolean {
  const { localName } = element
  if (localName === 'br') return attr(element, 'w:type') === 'column' || element.hasAttribute('w:clear')
  if (localName === 'hyperlink')
    return (
      /^(0|false|off)$/.test(attr(element, 'w:history') ?? '') ||
      ['w:tooltip', 'w:tgtFrame', 'w:docLocation'].some(name => element.hasAttribute(name))
    )
  return NAMES.has(localName)
}

type Kind = (typeof THINGS)[number]

interface Things {
  /** Checksums of what they say: names of one part mean nothing in another. Stored documents may know the second one. */
  readonly signs: readonly [now: string, formerly: string]
  /** Those of a kind in their order. */
  of(kind: Kind): readonly Element[]
  placeOf(kind: Kind, element: Element): number
}

const known = new WeakMap<Document, Things>()

function thingsIn(part: Document): Things {
  const before = known.get(part)
  if (before) return before
  const elements = new Map<Kind, readonly Element[]>()
  const places = new Map<Kind, ReadonlyMap<Element, number>>()
  const of = (kind: Kind) => {
    const found = elements.get(kind) ?? deep(part.documentElement, `w:${kind}`).filter(isThing)
    elements.set(kind, found)
    return found
  }
  const codes = deep(part.documentElement, 'w:instrText').map(({ textContent }) => textContent)
  const controls = of('sdt').map(control => {
    const properties = kid(control, 'w:sdtPr')
    return ['w:id', 'w:tag'].map(name => attr(kid(properties, name), 'w:val'))
  })
  const said = [codes, controls, of('fldSimple').map(field => attr(field, 'w:instr'))]
  const things: Things = {
    signs: [signOf([part.documentElement.nodeName, ...said, othersIn(part)]), signOf(said)],
    of,
    placeOf(kind, element) {
      const found = places.get(kind) ?? new Map(of(kind).map((one, place) => [one, place]))
      places.set(kind, found)
      return found.get(element) ?? -1
    },
  }
  known.set(part, things)
  return things
}

const signOf = (said: unknown): string => crc32(new TextEncoder().encode(JSON.stringify(said))).toString(16)

/** What is said by those without a code or a name of their own. */
const othersIn = (part: Document): string[] =>
  [...part.querySelectorAll(THINGS.filter(kind => !/^(sdt|fld)/.test(kind)).join())]
    .filter(isThing)
    .map(thing => {
      const said = Array.from(thing.attributes, ({ name, value }) => `${name}=${value}`)
      const hidden = thing.localName === 'vanish' && thing.parentElement?.parentElement
      return [thing.localName, ...said, hidden ? hidden.textContent : ''].join(' ')
    })

/** The name of a thing among all files, such as "3fa91c02:sdt12". */
export function nameOfThing(element: Element): string {
  const {
    signs: [sign],
    placeOf,
  } = thingsIn(element.ownerDocument)
  const kind = element.localName as Kind
  return `${sign}:${kind}${placeOf(kind, element)}`
}

/** The thing with a name, if it stands in one of these parts. */
export function findThing(parts: Iterable<Element | undefined>, name: string): Element | undefined {
  const [, sign, kind, place] = /^([\da-f]+):([a-zA-Z]+)(\d+)/.exec(name) ?? []
  const isKind = (one: string | undefined): one is Kind => THINGS.some(thing => thing === one)
  if (!isKind(kind)) return undefined
  for (const part of parts) {
    const things = part && thingsIn(part.ownerDocument)
    if (things?.signs.includes(sign ?? '')) return things?.of(kind)[Number(place)]
  }
  return undefined
}
