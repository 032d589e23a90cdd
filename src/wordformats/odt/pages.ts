// The pages of a text: paper, margins, and the places where others begin. The document shows all pages alike, the first ones or
// those of a long text; sections that are laid out otherwise go into a Word file that keeps them.
import type { Styles } from '../../office/open-document/styles'
import { attr, deep, kid, points } from '../../office/open-document/xml'
import { draftPackage } from '../../office/package/package-draft'
import { parseXml } from '../../office/xml'
import { freshSettings, pageDims } from '../../richtext/model/page-settings'
import { part } from '../docx/markup'
import { PAGE_OF_TEXT, sectionsOf, signsOfSections } from '../docx/read/parts/sections'
import type { ImportedPage, ImportResult } from '../import-result'
import { paperOf, twipsOfPaper } from '../paper'

/** The page that the first paragraph asks for. */
export function firstPageOf(body: Element | undefined, styles: Styles): string | undefined {
  const first = deep(body, '*').find(({ localName }) => localName === 'p' || localName === 'h')
  return styles.pageOf('paragraph', attr(first, 'style-name'))
}

/** The page of the document's usual text: a title page names the one that follows it. */
function masterOf(root: Element | undefined, first = 'Standard'): Element | undefined {
  const masters = deep(root, 'master-page')
  const named = (name: string | undefined) => masters.find(element => attr(element, 'name') === name)
  const begin = named(first) ?? named('Standard') ?? masters[0]
  return named(attr(begin, 'next-style-name')) ?? begin
}

function readPage(root: Element | undefined, master: Element | undefined): ImportResult['page'] {
  const name = attr(master, 'page-layout-name')
  const layout = deep(root, 'page-layout').find(element => attr(element, 'name') === name)
  const properties = kid(layout, 'page-layout-properties')
  if (!properties) return undefined
  const twips = (side: string, usual: number) => (points(attr(properties, side)) ?? usual) * 20
  const margin = (side: string) =>
    Math.round((points(attr(properties, `margin-${side}`) ?? attr(properties, 'margin')) ?? 0) / 0.75)
  const edges = [margin('top'), margin('bottom')] as const
  // Header and footer stand between the margins and the text.
  const room = (name: 'header' | 'footer') => {
    const own = kid(kid(layout, `${name}-style`), 'header-footer-properties')
    const height = attr(own, 'min-height') ?? attr(own, 'height')
    return kid(master, name) ? Math.round((points(height) ?? 0) / 0.75) : 0
  }
  const margins = [
    edges[0] + room('header'),
    margin('right'),
    edges[1] + room('footer'),
    margin('left'),
  ] as const
  return {
    ...paperOf(
      twips('page-width', 595),
      twips('page-height', 842),
      attr(properties, 'print-orientation') === 'landscape',
    ),
    ...(margins.some(side => side > 0) && { margins: [...margins], edges }),
  }
}

const BREAK = /<div class="page-break"(?: data-section="(\d+)")?><\/div>/

/** A page break; where it begins pages of another layout, their name is noted. */
export function pageBreak(pages: (string | undefined)[], page: string | undefined): string {
  return `<div class="page-break"${page ? ` data-section="${pages.push(page)}"` : ''}></div>`
}

interface Sections extends Pick<ImportResult, 'html' | 'page' | 'asDocx'> {
  readonly master: Element | undefined
}

/** `pages` are the names of the page layouts, the first of them before any break; breaks tell which comes. */
export function readSections(
  root: Element | undefined,
  text: string,
  pages: readonly (string | undefined)[],
): Sections {
  let html = text
  let [first] = pages
  // The first paragraph stands on a new page anyway.
  for (let found = BREAK.exec(html); found?.index === 0; found = BREAK.exec(html)) {
    first = pages[Number(found[1] ?? -1)] ?? first
    html = html.slice(found[0].length)
  }
  const [beginning = '', ...others] = html.split(/<div class="page-break" data-section="(\d+)"><\/div>/)
  const sections = [{ text: beginning, master: masterOf(root, first) }]
  for (let index = 0; index < others.length; index += 2)
    sections.push({ text: others[index + 1] ?? '', master: masterOf(root, pages[Number(others[index])]) })

  const layouts = sections.map(({ master }) => layoutXml(readPage(root, master)))
  const lengths = sections.map(section => section.text.replace(/<[^>]*>/g, '').length)
  const isPlain = layouts.every(layout => layout === layouts[0])
  const longest = Math.max(...lengths)
  const shown = isPlain || longest < PAGE_OF_TEXT ? 0 : lengths.indexOf(longest)
  // This file is only asked for its sections. The letters tell it which of them holds the text that is shown.
  const body = layouts
    .map((layout, index) => {
      const content = `<w:r><w:t>${index === shown ? 'a'.repeat(PAGE_OF_TEXT) : ''}</w:t></w:r>`
      return index < layouts.length - 1
        ? `<w:p><w:pPr>${layout}</w:pPr>${content}</w:p>`
        : `<w:p>${content}</w:p>${layout}`
    })
    .join('')
  const file = part('w:document', `<w:body>${body}</w:body>`, ['w'])
  const main = parseXml(file)
  const ends = main && !isPlain ? sectionsOf(main) : []
  const signs = signsOfSections(ends)
  const { master } = sections[shown] ?? {}
  return {
    html: sections
      .map(({ text }, index) => {
        const end = ends[index]
        const sign = end && signs.get(end)
        const mark = sign ? ` data-section="${sign}"` : ''
        return index < sections.length - 1 ? `${text}<div class="page-break"${mark}></div>` : text
      })
      .join(''),
    master,
    page: readPage(root, master),
    ...(signs.size > 0 && { asDocx: () => docxWith(file) }),
  }
}

function layoutXml(page: ImportedPage | undefined): string {
  const settings = { ...freshSettings(), ...page }
  const [width, height] = pageDims(settings)
  const [short, long] = twipsOfPaper(Math.min(width, height), Math.max(width, height))
  const paper =
    width > height ? `w:w="${long}" w:h="${short}" w:orient="landscape"` : `w:w="${short}" w:h="${long}"`
  const sides = ['top', 'right', 'bottom', 'left'].map(
    (side, index) => ` w:${side}="${(settings.margins[index] ?? 0) * 15}"`,
  )
  const [header = 47, footer = 47] = settings.edges ?? []
  return (
    `<w:sectPr><w:pgSz ${paper}/>` +
    `<w:pgMar${sides.join('')} w:header="${header * 15}" w:footer="${footer * 15}" w:gutter="0"/></w:sectPr>`
  )
}

function docxWith(main: string): Promise<Uint8Array<ArrayBuffer>> {
  const file = draftPackage()
  file.relate('', 'officeDocument', 'word/document.xml')
  file.add('word/document.xml', main)
  return file.write()
}
