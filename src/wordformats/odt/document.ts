// What holds for the whole document: its settings, and what it says of itself.
import type { OpenDocument } from '../../office/open-document/source'
import type { Styles } from '../../office/open-document/styles'
import { attr, deep, kid, points } from '../../office/open-document/xml'
import { LAYOUT } from '../docx/write/parts/settings'
import { element as said, twips } from './looks/rules'

/** A setting of the program that wrote the file; undefined where it says nothing. */
export function settingOf(file: OpenDocument, name: string): string | undefined {
  // A document in a single file has no part for settings; they are looked for in its content then.
  const root = file.part('settings.xml') ?? file.content
  return deep(root, 'config-item').find(item => attr(item, 'name') === name)?.textContent ?? undefined
}

/**
 * In points: half an inch.
 */
const USUAL_TAB_STOP = 36

/**
 * The order of the elements is fixed by the schema of Word's settings: mirrored margins, tracking,
 * tab stop, even headers, compatibility. A new one has to go to its own place among them.
 */
export function settingsXml(file: OpenDocument, styles: Styles, hasEvenHeaders: boolean): string {
  // A distance that is missing or zero falls back to the usual one.
  const { 'tab-stop-distance': stop } = styles.usual('paragraph', 'paragraph')
  const isTracked = deep(file.content, 'tracked-changes').some(
    changes => attr(changes, 'track-changes') === 'true',
  )
  // Word knows mirrored margins for the whole document only, so one such layout in either part
  // turns them on.
  const isMirrored = [file.styles, file.content]
    .flatMap(root => deep(root, 'page-layout'))
    .some(layout => attr(layout, 'page-usage') === 'mirrored')
  // Spaces between paragraphs are added up.
  const addsSpaces = settingOf(file, 'AddParaTableSpacing') === 'true'
  return (
    `${isMirrored ? '<w:mirrorMargins/>' : ''}${isTracked ? '<w:trackRevisions/>' : ''}` +
    `${said('defaultTabStop', twips(points(stop) || USUAL_TAB_STOP))}${hasEvenHeaders ? '<w:evenAndOddHeaders/>' : ''}` +
    `<w:compat><w:doNotExpandShiftReturn/>${addsSpaces ? '<w:doNotUseHTMLParagraphAutoSpacing/>' : ''}${LAYOUT}</w:compat>`
  )
}

/**
 * Two names lead to `dc:creator`, and the first one with text wins. The order therefore puts who
 * began the document before who saved it last.
 */
const PROPERTIES = [
  ['title', 'dc:title'],
  ['subject', 'dc:subject'],
  ['initial-creator', 'dc:creator'],
  ['creator', 'dc:creator'],
  ['keyword', 'cp:keywords'],
  ['description', 'dc:description'],
] as const

/** Title, subject, author and the like. */
export function propertiesOf(file: OpenDocument): Record<string, string> {
  const meta = kid(file.part('meta.xml') ?? file.content, 'meta')
  const found: Record<string, string> = {}
  for (const [name, own] of PROPERTIES) {
    // Elements that occur several times are joined: the keywords `tax` and `2020` become `tax,
    // 2020`. Blank ones are left out first, so no stray commas appear.
    const text = deep(meta, name)
      .map(({ textContent }) => textContent?.trim())
      .filter(Boolean)
      .join(', ')
    // A property without text is not set at all, which leaves room for the next name with the same
    // target.
    if (text) found[own] ??= text
  }
  return found
}
