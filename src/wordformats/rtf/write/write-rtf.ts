// Writes the document as an RTF file. The page itself is walked: the file gets what the user sees, as formatting
// of the text itself, for the file has no styles.

import { clauseNumbers } from '../../../richtext/model/clauses'
import type { ExportSettings } from '../../../richtext/model/page-settings'
import { h } from '../../../shell/base/dom'
import { gatherComments } from '../../docx/write/parts/comments'
import { firstFont, halfPoints, noPlaces } from '../../docx/write/text/looks'
import { numbersRtf } from '../page-numbers'
import { writeBlocks } from './blocks'
import { gatherBookmarks } from './bookmarks'
import { type Block, type Draft, escapeRtf, joinBlocks } from './draft'
import { headerFragments, headersRtf } from './headers'
import { draftLists, listTables } from './lists'
import { lossesOf } from './losses'
import { readPictures } from './pictures'

export interface WrittenRtf {
  readonly text: string
  /** What of the document the file doesn't hold, in words for the user. */
  readonly losses: string[]
}

/** `page` is the live page element, laid out as paper; it is only read. */
export async function writeRtf(page: HTMLElement, settings: ExportSettings): Promise<WrittenRtf> {
  // Headers exist only as HTML in the settings. They are parsed into templates, whose content is
  // inert, so that their pictures can be found without showing them. All pictures are awaited here
  // because the walk that follows is synchronous and can only look them up.
  const headers = headerFragments(settings).map(([, html]) => h('template', { html }).content)
  const pictures = await readPictures([page, ...headers])
  const { fontFamily, fontSize } = getComputedStyle(page)
  const font = firstFont(fontFamily) ?? 'Calibri'
  // One draft is shared by the body, the headers and the tables at the top of the file. Fonts,
  // colours and authors are called by their position, so the first entry of each is the default 0
  // and existing entries must keep their place. `scale` is the shown width against the paper's: a
  // page of 794 pixels zoomed to 1588 gives 2. A width of 0 falls back to 1.
  const draft: Draft = {
    page,
    places: noPlaces(),
    fonts: new Set([font]),
    colours: ['auto'],
    authors: ['Unknown'],
    pictures,
    numbers: clauseNumbers(page),
    lists: draftLists(),
    comments: gatherComments(page),
    bookmarks: gatherBookmarks(page),
    scale: page.getBoundingClientRect().width / settings.pw || 1,
    section: sectionRtf(settings),
    walk: writeBlocks,
  }
  const out: Block[] = []
  writeBlocks({ draft, out, depth: 0 }, page)
  // Body and headers must both be written before `headerOf` runs below, since its tables list what
  // the draft has gathered by then. In the file the headers still come before the body.
  const body = headersRtf(draft, settings) + joinBlocks(out)
  return {
    text: `{\\rtf1\\ansi\\ansicpg1252\\deff0\\uc1\n${headerOf(draft, settings)}\\fs${halfPoints(fontSize)}\n${body}}`,
    losses: lossesOf(page, settings, [...pictures.values()].includes(undefined)),
  }
}

/**
 * An inch has 96 pixels and 1440 twips, so a pixel is 15: a page 794 wide gives 11910.
 */
const twips = (px: number) => Math.round(px * 15)

/** What each section says again. */
const sectionRtf = ({ edges, columns }: ExportSettings): string =>
  (edges ? `\\headery${twips(edges[0])}\\footery${twips(edges[1])}` : '') +
  (columns
    ? `\\cols${columns.count}\\colsx${twips(columns.gap)}${columns.hasLine ? '\\linebetcol' : ''}`
    : '')

function headerOf({ fonts, colours, authors, lists }: Draft, settings: ExportSettings): string {
  const { pw, ph, mt, mr, mb, ml, orient, tabStop, firstPage, pageSigns = '1', hf } = settings
  const fontTable = [...fonts]
    .map((name, index) => `{\\f${index}\\fnil\\fcharset0 ${escapeRtf(name)};}`)
    .join('')
  // `auto` is left out because the lone semicolon after `\colortbl` already is entry 0, so the
  // colour at index 1 is also number 1 in the file. The others are six hex digits without a hash:
  // `ff0000` gives 255, 0, 0.
  const colourTable = colours.slice(1).map(colour => {
    const [red, green, blue] = [0, 2, 4].map(at => Number.parseInt(colour.slice(at, at + 2), 16))
    return `\\red${red}\\green${green}\\blue${blue};`
  })
  // `Unknown` alone means that no author was added, and then the table is left out. Otherwise it
  // is written along with the rest, so that positions stay right.
  const authorTable =
    authors.length > 1 ? `{\\*\\revtbl ${authors.map(name => `{${escapeRtf(name)};}`).join('')}}\n` : ''
  // Most lengths here are pixels, but `tabStop` is in points and is multiplied by 20: 36 gives 720
  // twips.
  return (
    `{\\fonttbl${fontTable}}\n{\\colortbl;${colourTable.join('')}}\n${authorTable}${listTables(lists)}{\\*\\generator Kelvara;}\n` +
    `\\paperw${twips(pw)}\\paperh${twips(ph)}` +
    `\\margl${twips(ml)}\\margr${twips(mr)}\\margt${twips(mt)}\\margb${twips(mb)}` +
    (orient === 'landscape' ? '\\landscape' : '') +
    (hf?.diffEven ? '\\facingp' : '') +
    (tabStop ? `\\deftab${Math.round(tabStop * 20)}` : '') +
    numbersRtf({ signs: pageSigns, start: firstPage }) +
    sectionRtf(settings)
  )
}
