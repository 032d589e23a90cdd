// What a file brings along beside its text: texts of hints, sources of citations, and data in which the values of its
// fields stand. Word shows such a value in place of the text, and other programs read it there: a field that was filled
// brings its new text along.
import { partCopier } from '../../../../office/package/kept-parts'
import { relatedPart, relationshipsOf } from '../../../../office/package/package'
import type { PackageDraft } from '../../../../office/package/package-draft'
import { attr } from '../../../../office/xml'
import { MAIN_PART } from '../story'
import { PROPERTIES, type Source } from './source'

export interface DataStores {
  /** The texts of hints go along. */
  readonly hasHints: boolean
  /** Whether a control may stay tied to its value. `text` is what it shows now where that has changed. */
  tie(binding: Element, text: string | undefined): boolean
  /** Puts everything into the new file. */
  add(file: PackageDraft): void
}

/** The properties of the document are such a store as well. */
const CORE = '{6C3C8BC8-F283-45AE-878A-BAB7291924A1}'

/** Of what belongs to the file as a whole, such as how secret it is, these are written anew or hold no longer. */
const ABOUT = /^(?:officeDocument|(?:core|extended|custom)-?properties|thumbnail|origin)$/i

const KINDS = ['glossaryDocument', 'customXml']

export function dataStores({ office, relationships }: Source): DataStores {
  const changed = new Map<string, Document>()
  /** The parts with data by their ids. */
  let stores: Map<string, string> | undefined
  const storesById = () =>
    new Map(
      [...relationships.values()]
        .filter(({ type }) => type === 'customXml')
        .map(({ target }) => {
          const properties = relatedPart(relationshipsOf(office, target), 'customXmlProps')
          const item = properties === undefined ? undefined : office.xml(properties)
          return [(attr(item, 'ds:itemID') ?? '').toUpperCase(), target]
        }),
    )

  return {
    hasHints: relatedPart(relationships, 'glossaryDocument') !== undefined,
    tie(binding, text) {
      const id = (attr(binding, 'w:storeItemID') ?? '').toUpperCase()
      const path = attr(binding, 'w:xpath') ?? ''
      if (id === CORE)
        return text === undefined && PROPERTIES.some(name => path.includes(`:${name.split(':')[1]}[`))
      stores ??= storesById()
      const part = stores.get(id)
      if (!part || text === undefined) return part !== undefined
      const data = changed.get(part) ?? office.xml(part)?.ownerDocument
      const value = data && valueAt(data, path, attr(binding, 'w:prefixMappings') ?? '')
      if (!data || !value) return false
      value.textContent = text
      changed.set(part, data)
      return true
    },
    add(file) {
      const copy = partCopier(file, office)
      for (const { type, address, target, external } of relationships.values()) {
        const name = KINDS.includes(type) && !external ? copy(target) : undefined
        if (!name) continue
        file.relate(MAIN_PART, address, name)
        const data = changed.get(target)
        if (data) file.add(name, new XMLSerializer().serializeToString(data))
      }
      for (const { type, address, target, external } of relationshipsOf(office, '').values()) {
        const name = ABOUT.test(type) || external ? undefined : copy(target)
        if (name) file.relate('', address, name)
      }
    },
  }
}

/** A way through elements by their names and places, as programs write it. */
const PATH = /^(\/[\w.:-]+(\[\d+\])?)+(\/@[\w.:-]+)?$/

function valueAt(data: Document, path: string, mappings: string): Node | null {
  if (!PATH.test(path)) return null
  const names = new Map(
    [...mappings.matchAll(/xmlns:([\w.-]+)\s*=\s*(['"])(.*?)\2/g)].map(([, name = '', , address = '']) => [
      name,
      address,
    ]),
  )
  const found = data.evaluate(
    path,
    data,
    name => names.get(name ?? '') ?? null,
    XPathResult.FIRST_ORDERED_NODE_TYPE,
  )
  const node = found.singleNodeValue
  return node instanceof Element && node.firstElementChild ? null : node
}
