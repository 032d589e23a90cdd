// Word processors put lists on the clipboard as plain paragraphs: the style names the list and the level, the
// number or bullet stands in the text. Where a list of the editor's own shows the same signs they become one; others are
// clauses, which keep what was seen through whatever stands between them.
import { symbol } from '../../office/binary/symbols'
import { setStart } from '../model/list-items'
import { markerOf } from '../model/list-markers'
import { keepCounting, readSign, type SeenSign, setClause } from './seen-signs'

interface Item {
  paragraph: HTMLElement
  list: string
  /** Counted from 0. */
  level: number
  /** The number or bullet as it was seen. */
  marker: string
  seen: SeenSign
}

/** `newName` names lists that the document doesn't have yet. */
export function readWordLists(root: HTMLElement, newName: () => string): void {
  const items = itemsIn(root)
  const clauses: Item[] = []
  for (const list of new Set(items.map(item => item.list))) {
    const own = items.filter(item => item.list === list)
    const isOneRun = own.every(
      ({ paragraph }, at) =>
        paragraph.localName === 'p' && (at === 0 || own[at - 1]?.paragraph.nextElementSibling === paragraph),
    )
    if (!(isOneRun && build(own))) clauses.push(...own)
  }
  const clauseFor = keepCounting(newName)
  for (const { paragraph, list, level, seen } of clauses) setClause(paragraph, clauseFor(list, level, seen))
}

function itemsIn(root: HTMLElement): Item[] {
  const last = new Map<string, SeenSign>()
  return [...root.querySelectorAll<HTMLElement>(':is(p,h1,h2,h3,h4,h5,h6)[style*="mso-list"]')].flatMap(
    paragraph => {
      const [, list, number] =
        /mso-list:\s*(l\d+)\s+level(\d)/.exec(paragraph.getAttribute('style') ?? '') ?? []
      const sign = paragraph.querySelector<HTMLElement>('[style*="mso-list"]')
      if (!list || !sign) return []
      const level = Number(number) - 1
      const marker = signIn(paragraph, sign)
      sign.remove()
      const place = `${list} ${level}`
      const seen = readSign(marker, level, last.get(place))
      last.set(place, seen)
      return [{ paragraph, list, level, marker, seen }]
    },
  )
}

/** Bullets are letters of symbol fonts; those of the first levels are the editor's own. */
function signIn(paragraph: HTMLElement, sign: HTMLElement): string {
  const marker = sign.textContent?.trim() ?? ''
  if (!/^[^\d–-]$/.test(marker)) return marker
  const fonts = [paragraph, ...paragraph.querySelectorAll<HTMLElement>('[style*="font"]')]
    .filter(one => one.contains(sign) || sign.contains(one))
    .map(({ style }) => style.fontFamily.split(',')[0]?.replace(/["']/g, '') ?? '')
  const font = fonts.findLast(name => /^(Symbol|Wingdings|Webdings|Courier New)/.test(name))
  if (marker === '·') return '•'
  if (marker === 'o' && font) return '○'
  return font ? symbol(font, marker.charCodeAt(0).toString(16)) : marker
}

interface Level {
  readonly level: number
  readonly list: HTMLElement
  number: number
}

/** Makes a list of paragraphs that follow each other; false where it would show other signs. */
function build(run: readonly Item[]): boolean {
  const [first] = run
  if (!first) return true
  const page = first.paragraph.ownerDocument
  const isMultilevel = run.some(({ marker }) => /^\d+\.\d/.test(marker))
  /** The lists open at this place, outermost first. */
  const open: Level[] = []
  const items: HTMLElement[] = []
  for (const item of run) {
    while (open.length > 1 && (open.at(-1)?.level ?? 0) > item.level) open.pop()
    let inner = open.at(-1)
    if (inner && inner.level >= item.level) inner.number++
    else {
      const number = item.seen.numbers[item.level] ?? 1
      const path = [...open.map(one => one.number), number]
      inner = { level: item.level, list: listFor(item, path, isMultilevel), number }
      items.at(-1)?.append(inner.list)
      open.push(inner)
    }
    const path = open.map(one => one.number)
    if (markerOf(inner.list, path) !== markerIn(item)) return false
    const element = page.createElement('li')
    inner.list.append(element)
    items.push(element)
  }
  first.paragraph.before(open[0]?.list ?? '')
  for (const [at, { paragraph }] of run.entries()) {
    items[at]?.prepend(...paragraph.childNodes)
    paragraph.remove()
  }
  return true
}

/** A list whose first sign is that of the item. */
function listFor(item: Item, path: readonly number[], isMultilevel: boolean): HTMLElement {
  const { seen, paragraph, level } = item
  const isNumbered = seen.numbers[level] !== undefined
  const list = paragraph.ownerDocument.createElement(isNumbered ? 'ol' : 'ul')
  if (isMultilevel) list.className = 'ml'
  setStart(list, path.at(-1) ?? 1)
  if (isMultilevel) return list
  const sign = seen.sign.replace(/%\d([01aAiIаА])/gu, '$1')
  for (const type of ['', sign.charAt(0), sign]) {
    if (type && /^([aAiI]|1\))$/.test(type)) list.setAttribute('type', type)
    if (markerOf(list, path) === markerIn(item)) return list
  }
  list.removeAttribute('type')
  list.dataset['num'] = sign
  return list
}

/** Lists in lists have a circle and a square by themselves. */
const markerIn = ({ marker, level }: Item): string => (level > 0 && /^[○▪]$/.test(marker) ? '•' : marker)
