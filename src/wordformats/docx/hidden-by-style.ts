// Letters can be hidden by themselves or by their style. Those of the second kind are made like the first as soon as the
// file is open: so they are found again, and go back, in the same way.

import { parseXml } from '../../office/parse-xml'
import { textOfPart } from '../../office/part-text'
import { attr, deep, kid, kids } from '../../office/xml'
import type { ZipPackage } from '../../shell/zip/read'

const TEXTS = /^word\/(document|footnotes|endnotes|header|footer)\d*\.xml$/

/** Properties that stand before the one that hides letters. */
const BEFORE =
  /^w:(rStyle|rFonts|bC?s?|iC?s?|caps|smallCaps|d?strike|outline|shadow|emboss|imprint|noProof|snapToGrid)$/

export function sayHidden(parts: ZipPackage): ZipPackage {
  const sheet = parts.get('word/styles.xml')
  const styles = sheet && new TextDecoder('latin1').decode(sheet)
  // Few files have such a style.
  if (!sheet || !styles?.includes('<w:vanish')) return parts
  const hides = hidingStyles(parseXml(textOfPart(sheet)))
  if (![...hides.values()].includes(true)) return parts
  const said: ZipPackage = new Map(parts)
  for (const [name, part] of parts) {
    const text = TEXTS.test(name) && parseXml(textOfPart(part))
    if (text && sayInRuns(text, hides)) said.set(name, new TextEncoder().encode(serialize(text)))
  }
  return said
}

const serialize = (root: Element): string => new XMLSerializer().serializeToString(root.ownerDocument)

/** Whether styles hide their text, for those that say so, or whose ancestors do. */
function hidingStyles(sheet: Element | undefined): ReadonlyMap<string | undefined, boolean> {
  const styles = new Map(kids(sheet, 'w:style').map(style => [attr(style, 'w:styleId'), style]))
  const hides = new Map<string | undefined, boolean>()
  for (const [id, style] of styles) {
    const line = new Set<Element>()
    let said: boolean | undefined
    for (let next: Element | undefined = style; next && said === undefined && !line.has(next); ) {
      line.add(next)
      said = isHidden(kid(next, 'w:rPr'))
      next = styles.get(attr(kid(next, 'w:basedOn'), 'w:val'))
    }
    if (said !== undefined) hides.set(id, said)
  }
  return hides
}

function isHidden(properties: Element | undefined): boolean | undefined {
  const vanish = kid(properties, 'w:vanish')
  return vanish && !/^(0|false|off)$/.test(attr(vanish, 'w:val') ?? '')
}

function sayInRuns(text: Element, hides: ReadonlyMap<string | undefined, boolean>): boolean {
  let isChanged = false
  for (const run of deep(text, 'w:r')) {
    const own = kid(run, 'w:rPr')
    const around = run.closest('p')
    const style = (properties: Element | undefined, name: string) =>
      hides.get(attr(kid(properties, name), 'w:val'))
    const isHiding = style(own, 'w:rStyle') ?? style(kid(around, 'w:pPr'), 'w:pStyle')
    if (!isHiding || kid(own, 'w:vanish')) continue
    const make = (name: string) => text.ownerDocument.createElementNS(text.namespaceURI, name)
    const properties = own ?? make('w:rPr')
    if (!own) run.prepend(properties)
    const next = kids(properties).find(({ nodeName }) => !BEFORE.test(nodeName))
    properties.insertBefore(make('w:vanish'), next ?? null)
    isChanged = true
  }
  return isChanged
}
