// A table of contents is one field over several paragraphs. Other programs bring it up to date from the headings;
// until then they show the entries written here.
import { xmlText } from '../../../../office/xml-text'
import { v } from '../../markup'
import { type Story, twips } from '../story'
import { placeIn, runPropertiesOf } from './looks'
import { spaceOf } from './paragraphs'
import { fieldXml, run, textXml } from './runs'

const text = (content: string): string => run('', textXml(content))
const mark = (type: string): string => run('', `<w:fldChar w:fldCharType="${type}"/>`)

const TAB = run('', '<w:tab/>')
const END = mark('end')

interface Entry {
  element: HTMLElement
  level: number
  title: string
  page: string
  bookmark?: string
}

export function writeContents(story: Story, box: HTMLElement): string[] {
  const { draft } = story
  const paragraphs: string[] = []
  const title = box.querySelector<HTMLElement>('.toc-title')
  if (title?.textContent) {
    const style = draft.sheet.id('TOCHeading')
    const own = wordsOf(story, title, style)
    const look = own?.look ?? draft.sheet.letters(placeIn(draft, title, title).look, style)
    const properties = own?.properties ?? v('pStyle', style) + spaceOf(story, title)
    paragraphs.push(`<w:p><w:pPr>${properties}</w:pPr>${run(look, textXml(title.textContent))}</w:p>`)
  }

  const entries = [...box.children].flatMap(child => (child instanceof HTMLElement ? readEntry(child) : []))
  // As deep as was asked for, also when no heading is yet
  const deepest = Number(box.dataset['levels']) || Math.max(1, ...entries.map(({ level }) => level))
  const begin =
    draft.contentsCode(box.dataset['levels']) ??
    mark('begin') +
      run('', `<w:instrText xml:space="preserve"> TOC \\o "1-${deepest}" \\h \\z \\u </w:instrText>`) +
      mark('separate')
  if (entries.length === 0) {
    const hint = box.querySelector('.toc-empty')
    // Some files have the title of their contents apart from these.
    if (!hint && paragraphs.length > 0) return paragraphs
    const style = `<w:pPr>${v('pStyle', draft.sheet.id('TOC1'))}</w:pPr>`
    return [...paragraphs, `<w:p>${style}${begin}${hint ? text(hint.textContent) : ''}${END}</w:p>`]
  }

  const edge = Math.max(1000, twips(draft.column) - 10)
  const tabs = `<w:tabs><w:tab w:val="right" w:leader="dot" w:pos="${edge}"/></w:tabs>`
  entries.forEach((entry, index) => {
    const first = index === 0 ? begin : ''
    const last = index === entries.length - 1 ? END : ''
    const style = draft.sheet.id(`TOC${entry.level}`)
    const own = wordsOf(story, entry.element, style)
    // New ones take as much room as on the page, whatever their style says: else all pages behind them shift.
    const properties = own?.properties ?? `${v('pStyle', style)}${tabs}${spaceOf(story, entry.element)}`
    paragraphs.push(`<w:p><w:pPr>${properties}</w:pPr>${first}${entryXml(entry, own?.look)}${last}</w:p>`)
  })
  return paragraphs
}

/** What the source says of a line that came from there. */
function wordsOf({ draft: { words } }: Story, { dataset }: HTMLElement, style: string) {
  const own = words.of('w:pPr', dataset['own'])
  const look = words.of('w:rPr', dataset['letters'])?.with('') ?? ''
  return own && { properties: own.with(v('pStyle', style)), look: runPropertiesOf(look) }
}

function readEntry(element: HTMLElement): Entry[] {
  const [, level] = element.className.match(/\btoc-(\d)\b/) ?? []
  const title = element.querySelector('.toc-t')
  // The title, and the hint that stands in a table without entries
  if (level === undefined && !title) return []
  return [
    {
      element,
      level: Math.max(1, Number(level ?? 1)),
      title: (title ?? element).textContent ?? '',
      page: element.querySelector('.toc-n')?.textContent ?? '',
      bookmark: element.dataset['bm'],
    },
  ]
}

function entryXml({ title, page, bookmark }: Entry, look = ''): string {
  const name = title
    .split('\t')
    .map(part => run(look, textXml(part)))
    .join(TAB)
  if (!bookmark) return name + TAB + text(page)
  const content = name + TAB + fieldXml('', `PAGEREF ${bookmark} \\h`, page)
  return `<w:hyperlink w:anchor="${xmlText(bookmark)}" w:history="1">${content}</w:hyperlink>`
}
