// The settings of the document and its fonts. Those of the source go back with all that they say; what the page knows better
// stands in its place.
import type { PackageDraft } from '../../../../office/package/package-draft'
import { TWIPS_PER_POINT } from '../../../../office/units'
import { attr, kid, kids, num } from '../../../../office/xml'
import { XML_DECLARATION, xmlText } from '../../../../office/xml-text'
import { v } from '../../markup'
import { copyOf, elementOf } from '../source/copied-parts'
import type { Source } from '../source/source'
import { placeIn } from '../source/tidy'

export interface KnownSettings {
  readonly track: boolean
  /** In points. */
  readonly tabStop?: number
  readonly footnotes: boolean
  readonly endnotes: boolean
  /** Each section counts its notes, and has its endnotes behind its text. */
  readonly countsAnew: boolean
  /** Pages with even numbers have headers of their own. */
  readonly evenAndOdd: boolean
}

/** Programs lay the file out as they do today. */
export const LAYOUT = Object.entries({
  compatibilityMode: 15,
  overrideTableStyleFontSizeAndJustification: 1,
  enableOpenTypeFeatures: 1,
  doNotFlipMirrorIndents: 1,
})
  .map(
    ([name, value]) =>
      `<w:compatSetting w:name="${name}" w:uri="http://schemas.microsoft.com/office/word" w:val="${value}"/>`,
  )
  .join('')

/** Those of a new document. */
const FRESH =
  '<w:zoom w:percent="100"/><w:characterSpacingControl w:val="doNotCompress"/>' +
  // A line that ends with a break isn't stretched to the margin.
  `<w:compat><w:doNotExpandShiftReturn/>${LAYOUT}</w:compat>`

const COUNTED_ANEW = {
  footnote: '<w:footnotePr><w:numRestart w:val="eachSect"/></w:footnotePr>',
  endnote: '<w:endnotePr><w:pos w:val="sectEnd"/><w:numRestart w:val="eachSect"/></w:endnotePr>',
}

/** They name sessions of writing and what a checker has seen: nothing of it holds any more. */
const PAST = ['w:rsids', 'w:proofState', 'w:revisionView']

/** What Word takes where a file says nothing, and what a new document has, in twips. */
const NO_TAB_STOP = 720
const DEFAULT_TAB_STOP = 708

export function settingsXml(file: PackageDraft, source: Source | undefined, known: KnownSettings): string {
  const root = source
    ? (copyOf(file, source, 'settings') ?? elementOf('w:settings'))
    : elementOf('w:settings', FRESH)
  for (const name of PAST) kid(root, name)?.remove()
  const zoom = kid(root, 'w:zoom')
  if (zoom && num(zoom, 'w:percent') === undefined) zoom.remove()

  const { tabStop, track, evenAndOdd } = known
  const stop = tabStop ? Math.round(tabStop * TWIPS_PER_POINT) : DEFAULT_TAB_STOP
  const given = num(kid(root, 'w:defaultTabStop'), 'w:val') ?? (source ? NO_TAB_STOP : 0)
  if (Math.abs(given - stop) > 1) say(root, 'w:defaultTabStop', v('defaultTabStop', stop))
  say(root, 'w:trackRevisions', track ? '<w:trackRevisions/>' : '')
  say(root, 'w:evenAndOddHeaders', evenAndOdd ? '<w:evenAndOddHeaders/>' : '')
  for (const kind of ['footnote', 'endnote'] as const) {
    if (known.countsAnew && !kid(root, `w:${kind}Pr`)) say(root, `w:${kind}Pr`, COUNTED_ANEW[kind])
    const said = kids(kid(root, `w:${kind}Pr`)).filter(({ nodeName }) => nodeName !== `w:${kind}`)
    // The lines between text and notes
    const lines = known[`${kind}s`] ? [-1, 0].map(id => `<w:${kind} w:id="${id}"/>`) : []
    say(
      root,
      `w:${kind}Pr`,
      lines.length > 0 || known.countsAnew ? `<w:${kind}Pr>${lines.join('')}</w:${kind}Pr>` : '',
    )
    kid(root, `w:${kind}Pr`)?.prepend(...said)
  }
  return XML_DECLARATION + new XMLSerializer().serializeToString(root)
}

export function fontTableXml(
  file: PackageDraft,
  source: Source | undefined,
  names: Iterable<string>,
): string {
  const root = (source && copyOf(file, source, 'fontTable')) ?? elementOf('w:fonts')
  const known = new Set(kids(root, 'w:font').map(font => attr(font, 'w:name')))
  for (const name of names)
    if (!known.has(name)) root.append(...kids(elementOf('w:fonts', `<w:font w:name="${xmlText(name)}"/>`)))
  return XML_DECLARATION + new XMLSerializer().serializeToString(root)
}

/** Says one thing in place of what was said of it before, in the order of the format. */
function say(root: Element, name: string, xml: string): void {
  const before = kid(root, name)
  const [now] = xml ? kids(elementOf('w:settings', xml)) : []
  if (now && before) before.replaceWith(now)
  else if (now) {
    const place = placeIn('settings', name)
    const next = kids(root).find(({ nodeName }) => placeIn('settings', nodeName) > place)
    root.insertBefore(now, next ?? null)
  } else before?.remove()
}
