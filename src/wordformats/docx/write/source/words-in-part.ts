// The sets of properties in a part of the source, each once. To parse the whole part would take long.

import type { OfficePackage } from '../../../../office/package/package'
import { parseXml } from '../../../../office/parse-xml'
import { textOfPart } from '../../../../office/part-text'
import { deep, kids } from '../../../../office/xml'
import { joinBytes } from '../../../../shell/zip/join-bytes'
import { DRAWINGS, partsOf, SETS } from '../../own-words'
import { signsOf } from './plain-paragraphs'

/** Beginnings of sets that hold something, and of tables and rows. */
const BEGIN = new RegExp(`<(${SETS.join('|')})(?: [^>]*)?>`, 'g')
const ELEMENT = /\s*<(\w+:\w+)[^>]*>/y

/** The place behind an element that begins here. A tracked change in it holds others of its name. */
function endOf(xml: string, at: number): number {
  ELEMENT.lastIndex = at
  const [tag = '', name = ''] = ELEMENT.exec(xml) ?? []
  let end = at + tag.length
  if (!tag || tag.endsWith('/>')) return end
  const [open, close] = [`<${name}>`, `</${name}>`]
  for (let depth = 1; depth > 0; depth--) {
    const next = xml.indexOf(close, end)
    if (next < 0) return -1
    for (let inner = xml.indexOf(open, end); inner >= 0 && inner < next; inner = xml.indexOf(open, inner + 1))
      depth++
    end = next + close.length
  }
  return end
}

const known = new WeakMap<OfficePackage, Map<string, readonly Element[]>>()

/** They are only read: the next save of the document asks for the same ones. */
export function wordsInPart(office: OfficePackage, part: string): readonly Element[] {
  const ofPackage = known.get(office) ?? new Map<string, readonly Element[]>()
  known.set(office, ofPackage)
  const found = ofPackage.get(part) ?? readWords(office, part)
  ofPackage.set(part, found)
  return found
}

function readWords(office: OfficePackage, part: string): Element[] {
  const bytes = office.bytes(part)
  if (!bytes) return []
  const xml = signsOf(bytes)
  const [, root = ''] = /<(w:\w+\b[^>]*)>/.exec(xml) ?? []
  if (!/xmlns:w\s*=\s*["'][^"']*wordprocessingml/.test(root))
    return SETS.flatMap(name => deep(office.xml(part), name))
  const known = new Set<string>()
  const found: Uint8Array[] = []
  const text = (words: string) => new TextEncoder().encode(words)
  BEGIN.lastIndex = 0
  for (let begin = BEGIN.exec(xml); begin; begin = BEGIN.exec(xml)) {
    const [tag, name = ''] = begin
    const parts = partsOf(name)
    if (tag.endsWith('/>')) continue
    const from = parts ? BEGIN.lastIndex : begin.index
    let end = parts ? from : endOf(xml, from)
    for (; parts; end = endOf(xml, end)) {
      ELEMENT.lastIndex = end
      if (!parts.includes(ELEMENT.exec(xml)?.[1] ?? '')) break
    }
    if (end < 0) break
    BEGIN.lastIndex = DRAWINGS.has(name) ? begin.index + tag.length : end
    const words = xml.slice(from, end)
    if (!words || known.has(words)) continue
    known.add(words)
    const set = bytes.subarray(from, end)
    found.push(...(parts ? [text(`<${name}>`), set, text(`</${name}>`)] : [set]))
  }
  const [open, close] = [`<${root}>`, `</${root.split(/\s/)[0]}>`]
  const sets = parseXml(textOfPart(joinBytes([text(open), ...found, text(close)])))
  // Some files declare the prefix of a drawing only where it stands.
  return sets ? kids(sets) : SETS.flatMap(name => deep(office.xml(part), name))
}
