// What is named in the text, and what refers to it. A Word file knows one kind of names: bookmarks, whose names are short
// and hold no spaces.

import { attr, deep } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'

export interface References {
  /** The bookmark for something that the file names; undefined where it names nothing of the kind. */
  nameOf(kind: Named, name: string | undefined): string | undefined
  begin(kind: Named, name: string | undefined): string
  end(kind: Named, name: string | undefined): string
  /** Whether anything refers to numbers of series, such as those of captions. */
  readonly nameNumbers: boolean
  /** In which ways a number of a series is referred to. */
  formsOf(number: string | undefined): ReadonlySet<string>
}

/** Bookmarks and other marks in the text, notes, and the parts of a caption. */
export type Named = 'bookmark' | 'reference-mark' | 'note' | `caption ${string}`

const LONGEST = 40

export function readReferences(root: XmlElement | undefined, newId: () => number): References {
  const names = new Map<string, string>()
  const taken = new Set<string>()
  const ids = new Map<string, number>()
  const add = (kind: Named, name: string | undefined) => {
    const key = `${kind} ${name}`
    if (name === undefined || names.has(key)) return
    const plain = name.replace(/[^\p{L}\p{N}_]/gu, '_')
    const whole = kind === 'bookmark' && /^[\p{L}_]/u.test(plain) ? plain : `_Ref_${plain}`
    let own = whole.slice(0, LONGEST)
    for (let number = 1; taken.has(own.toLowerCase()); ) {
      const end = `_${++number}`
      own = whole.slice(0, LONGEST - end.length) + end
    }
    taken.add(own.toLowerCase())
    names.set(key, own)
  }
  for (const kind of ['bookmark', 'reference-mark'] as const)
    for (const name of [kind, `${kind}-start`])
      for (const mark of deep(root, name)) add(kind, attr(mark, 'name'))
  const forms = new Map<string, Set<string>>()
  const numbers = new Set(deep(root, 'sequence').map(number => attr(number, 'ref-name')))
  for (const reference of deep(root, 'sequence-ref')) {
    const name = attr(reference, 'ref-name') ?? ''
    const form = attr(reference, 'reference-format') ?? 'value'
    if (!numbers.has(name)) continue
    forms.set(name, (forms.get(name) ?? new Set()).add(form))
    add(`caption ${form}`, name)
  }
  const notes = new Set(deep(root, 'note-ref').map(reference => attr(reference, 'ref-name')))
  for (const note of deep(root, 'note')) if (notes.has(attr(note, 'id'))) add('note', attr(note, 'id'))

  const nameOf: References['nameOf'] = (kind, name) => names.get(`${kind} ${name}`)
  return {
    nameOf,
    begin(kind, name) {
      const own = nameOf(kind, name)
      if (own === undefined || ids.has(own)) return ''
      const id = newId()
      ids.set(own, id)
      return `<w:bookmarkStart w:id="${id}" w:name="${xmlText(own)}"/>`
    },
    end(kind, name) {
      const own = nameOf(kind, name) ?? ''
      const id = ids.get(own)
      if (id === undefined || id < 0) return ''
      ids.set(own, -1)
      return `<w:bookmarkEnd w:id="${id}"/>`
    },
    nameNumbers: forms.size > 0,
    formsOf: number => forms.get(number ?? '') ?? new Set(),
  }
}
