// XML read tag by tag as it goes by. Workers have no parser for documents, and sheets are too large to become one.

export interface Tag {
  /** Without the namespace's prefix. */
  name: string
  /** "end" of an element; "empty" for one without content. */
  kind: 'start' | 'end' | 'empty'
  /** The attributes as they are written. */
  attributes: string
  /** Where the tag begins and ends in the text. */
  from: number
  to: number
}

/** All tags of a text, or those of the given names, in order. */
export function* tagsIn(text: string, names = '[\\w.-]+'): Generator<Tag> {
  const tag = new RegExp(`<(/?)(?:[\\w.-]+:)?(${names})(?=[\\s/>])((?:[^<>"']|"[^"]*"|'[^']*')*?)(/?)>`, 'g')
  for (const { 0: whole, 1: end, 2: name = '', 3: attributes = '', 4: empty, index } of text.matchAll(tag))
    yield {
      name,
      kind: end ? 'end' : empty ? 'empty' : 'start',
      attributes,
      from: index,
      to: index + whole.length,
    }
}

/** All elements of the given names by their first tags: some programs write an end even where nothing is inside. */
export function* elementsIn(text: string, names?: string): Generator<Tag> {
  for (const tag of tagsIn(text, names)) if (tag.kind !== 'end') yield tag
}

const patterns = new Map<string, RegExp>()

/** The value of an attribute, asked for without its prefix. */
export function attributeOf(attributes: string, name: string): string | undefined {
  let pattern = patterns.get(name)
  if (!pattern) {
    pattern = new RegExp(`(?:^|[\\s:])${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)')`)
    patterns.set(name, pattern)
  }
  const found = pattern.exec(attributes)
  return found ? unescaped(found[1] ?? found[2] ?? '') : undefined
}

const ENTITIES: Readonly<Record<string, string>> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" }

export const unescaped = (text: string): string =>
  text.includes('&')
    ? text.replace(/&(?:#x([\da-f]{1,6})|#(\d{1,7})|(amp|lt|gt|quot|apos));/gi, (_, hex, decimal, name) =>
        name
          ? (ENTITIES[name.toLowerCase()] ?? '')
          : character(hex ? Number.parseInt(hex, 16) : Number(decimal)),
      )
    : text

const character = (code: number): string => (code <= 0x10ffff ? String.fromCodePoint(code) : '')
