// Files know numbered paragraphs, the editor has lists as well. Where paragraphs stand exactly as the items of the
// editor's own lists do, they become such a list. All others stay what they are: clauses, each with its own place and
// look, counted on through whatever stands between them.
import { type Clause, clauseOf, countClauses, NUMBERS } from '../richtext/model/clauses'
import { BLOCKS } from '../richtext/model/pieces'
import { parseSign } from '../richtext/model/signs'
import { multilevelIndent } from './docx/markup'

interface Item {
  readonly block: HTMLElement
  readonly clause: Clause
  readonly number: number
  /** Indents in points. */
  readonly left: number
  readonly first: number
}

interface List {
  readonly level: number
  readonly items: Entry[]
}

interface Entry extends Item {
  /** What it holds below its own line: paragraphs and lists. */
  readonly below: (HTMLElement | List)[]
}

/** A paragraph that belongs to the item before it, and has no number of its own. */
const MORE = 'more'

/** Makes lists of the paragraphs in a text that can be items. */
export function gatherLists(root: ParentNode): void {
  dropSilent(root)
  const trees = treesOf(itemsIn(root))
  // A list that counts is one thing: either all of it becomes lists, or nothing.
  const free = new Set<string>()
  const isFree = (tree: List): boolean =>
    !fits(tree) || entriesOf(tree).some(({ clause }) => free.has(clause.list) && counts(clause))
  let left = trees
  for (let before = -1; before !== free.size; ) {
    before = free.size
    left = left.filter(tree => {
      if (!isFree(tree)) return true
      for (const { clause } of entriesOf(tree)) if (counts(clause)) free.add(clause.list)
      return false
    })
  }
  for (const tree of left) build(tree)
  for (const { dataset } of root.querySelectorAll<HTMLElement>(`[data-${MORE}]`)) delete dataset[MORE]
}

/** The same for markup. */
export function gathered(html: string): string {
  if (!html.includes('data-list=')) return html
  const page = document.implementation.createHTMLDocument('')
  page.body.innerHTML = html
  gatherLists(page.body)
  return page.body.innerHTML
}

const counts = ({ sign }: Clause): boolean => parseClause(sign).numbers.length > 0 || !sign

function itemsIn(root: ParentNode): (Item | HTMLElement)[] {
  const count = countClauses()
  return [...root.querySelectorAll<HTMLElement>(`[data-list],[data-${MORE}]`)].map(block => {
    const clause = clauseOf(block)
    if (!clause) return block
    const points = (length: string) => Number.parseFloat(length) || 0
    const { marginLeft, textIndent } = block.style
    return {
      block,
      clause,
      number: count(clause).number,
      left: points(marginLeft),
      first: points(textIndent),
    }
  })
}

/** Paragraphs that follow each other directly, deeper ones below those before them. */
function treesOf(items: readonly (Item | HTMLElement)[]): List[] {
  const trees: List[] = []
  let open: List[] = []
  let last: HTMLElement | undefined
  for (const item of items) {
    const block = item instanceof HTMLElement ? item : item.block
    if (last !== block.previousElementSibling) open = []
    last = block
    const level = item instanceof HTMLElement ? Number(item.dataset[MORE]) : item.clause.level
    while ((open.at(-1)?.level ?? -1) > level) open.pop()
    if (item instanceof HTMLElement) {
      const around = open.at(-1)?.level === level ? open.at(-1)?.items.at(-1) : undefined
      if (around && standsBelow(item, around)) around.below.push(item)
      else open = []
      continue
    }
    if (!canBeItem(item)) open = []
    if (open.at(-1)?.level === level && !isOfOneList(open.at(-1)?.items.at(-1), item)) open.pop()
    let list = open.at(-1)
    if (list?.level !== level) {
      const inner: List = { level, items: [] }
      ;(list?.items.at(-1)?.below ?? trees).push(inner)
      open.push(inner)
      list = inner
    }
    list.items.push({ ...item, below: [] })
  }
  return trees
}

/** A paragraph begins where the text of the item does. */
const standsBelow = ({ style }: HTMLElement, { left }: Item): boolean =>
  Math.abs((Number.parseFloat(style.marginLeft) || 0) - left) < CLOSE && !Number.parseFloat(style.textIndent)

const isOfOneList = (one: Item | undefined, { clause, number, left }: Item): boolean =>
  one?.clause.list === clause.list &&
  one.clause.sign === clause.sign &&
  (!counts(clause) || number === one.number + 1) &&
  // Bullets may show by their place alone what belongs below what.
  Math.abs(one.left - left) < CLOSE

const entriesOf = ({ items }: List): Entry[] =>
  items.flatMap(item => [item, ...listsIn(item).flatMap(list => entriesOf(list))])

const listsIn = ({ below }: Entry): List[] =>
  below.filter((part): part is List => !(part instanceof HTMLElement))

/** Points that nobody sees */
const CLOSE = 0.3
/** Room for numbers and bullets of the editor's own lists, and the least that a level stands further in. */
const HANGING = 18
const STEP = 12

const isClose = (one: number, other: number): boolean => Math.abs(one - other) < CLOSE

function fits(list: List, around?: Entry): boolean {
  const [first] = list.items
  if (!first || list.level !== (around ? around.clause.level + 1 : 0)) return false
  const { clause } = first
  const begins = clause.anew?.number ?? clause.starts[clause.level] ?? 1
  if (counts(clause) && first.number !== begins) return false
  if (isJoined(clause) && around && around.clause.list !== clause.list) return false
  return list.items.every(
    item =>
      canBeItem(item) &&
      standsAsItem(item, around) &&
      (!around || looksOf(around.block).every(name => looksOf(item.block).includes(name))) &&
      listsIn(item).length < 2 &&
      listsIn(item).every(inner => fits(inner, item)),
  )
}

function canBeItem({ block, clause: { sign, under, level } }: Item): boolean {
  const style = block.getAttribute('style') ?? ''
  return (
    block.localName === 'p' &&
    !block.matches('.caption,[data-gap],[data-side]') &&
    !block.querySelector(BLOCKS) &&
    under === undefined &&
    sign !== '' &&
    isUsualSign(sign, level) &&
    !/--number|border-/.test(style)
  )
}

interface ClauseSign {
  readonly texts: readonly string[]
  readonly numbers: readonly string[]
}

const parseClause = (sign: string): ClauseSign => ({
  texts: sign.split(/%[1-9][01aAiIаА]/u),
  numbers: sign.match(/%[1-9][01aAiIаА]/gu) ?? [],
})

/** One number, or "1.1." as multilevel lists have it; and the sign of a list can say it. */
function isUsualSign(sign: string, level: number): boolean {
  const { numbers } = parseClause(sign)
  if (numbers.length > 0 && !numbers.at(-1)?.startsWith(`%${level + 1}`)) return false
  if (numbers.length > 1) return /^(%[1-9]1\.)+$/.test(sign)
  return parseSign(signOfList(sign)).numbers.length === numbers.length && !sign.includes('%10')
}

/** As a list writes its sign: as the first one looks. */
const signOfList = (sign: string): string => sign.replace(/%[1-9]([01aAiIаА])/gu, '$1')

const isJoined = ({ sign, level }: Clause): boolean =>
  sign === Array.from({ length: level + 1 }, (_, at) => `%${at + 1}1.`).join('')

function standsAsItem({ block, clause, left, first }: Item, around: Item | undefined): boolean {
  if (/\d/.test(block.dataset['tabs'] ?? '') && !block.querySelector('.tab')) {
    const stops = (block.dataset['tabs'] ?? '').split(';').map(stop => Number.parseFloat(stop))
    if (stops.some(at => isBesideNumber(at, left, first))) return false
  }
  const [usualLeft, usualHanging] = multilevelIndent(clause.level).map(twips => twips / 20)
  if (isClose(left, usualLeft ?? 0) && isClose(-first, usualHanging ?? 0)) return isJoined(clause)
  return (
    parseClause(clause.sign).numbers.length < 2 &&
    isClose(-first, HANGING) &&
    left - (around?.left ?? 0) >= STEP - CLOSE
  )
}

/** Whether text behind a number begins at this stop, and not at the indent of its paragraph. All in points. */
export const isBesideNumber = (at: number, left: number, first: number): boolean =>
  at > left + first && at < left - CLOSE

/** What an item would hand on to the lists in it, unless their items say the same of themselves. */
const looksOf = ({ style }: HTMLElement): string[] =>
  Array.from(style).filter(name => !/^(margin-(top|bottom|left)|text-indent)$/.test(name))

const OWN = ['list', 'level', 'num', 'starts', 'anew', 'under', 'gap', 'side']

function build(list: List, around?: Entry, inItem?: HTMLElement): void {
  const [first] = list.items
  if (!first) return
  const { clause, left, number, block } = first
  const page = block.ownerDocument
  const isMultilevel =
    isJoined(clause) && isClose(left, (multilevelIndent(clause.level)[0] ?? 0) / 20) && !isClose(left, 36)
  const isNumbered = counts(clause)
  const element = page.createElement(isNumbered ? 'ol' : 'ul')
  const sign = signOfList(clause.sign)
  if (isMultilevel) {
    element.className = 'ml'
    if (number !== 1) element.setAttribute('style', `counter-reset:ml ${number - 1}`)
  } else {
    const type = isNumbered && /^(?:([aAiI])\.|(1\)))$/.exec(sign)
    if (type) element.setAttribute('type', type[1] ?? type[2] ?? '')
    else if (sign !== '1.' && signInList(clause.sign, around !== undefined) !== undefined)
      element.dataset['num'] = sign
    if (isNumbered && number !== 1) element.setAttribute('start', String(number))
    const indent = Math.round((left - (around?.left ?? 0)) * 1000) / 1000
    element.setAttribute('style', `margin-top:0;margin-bottom:0;padding-left:${indent}pt`)
  }
  if (inItem) inItem.append(element)
  else block.before(element)
  for (const entry of list.items) {
    const item = itemOf(entry.block)
    element.append(item)
    for (const part of entry.below)
      if (part instanceof HTMLElement) {
        takeIndents(part)
        item.append(part)
      } else build(part, entry, item)
  }
  if (inItem) keepSpaceBefore(element, inItem)
}

/** Lists in lists have a circle and a square of their own. */
const USUAL_INSIDE = /^[○▪]$/

/** The sign of a clause as a list says it; nothing for the bullets that lists have by themselves. */
export function signInList(sign: string, isInside: boolean): string | undefined {
  const own = signOfList(sign)
  return own === '•' || (isInside && USUAL_INSIDE.test(own)) ? undefined : own
}

function itemOf(block: HTMLElement): HTMLLIElement {
  const item = block.ownerDocument.createElement('li')
  for (const name of OWN) delete block.dataset[name]
  if (!block.querySelector('.tab')) delete block.dataset['tabs']
  if (/^list paragraph$/i.test(block.dataset['style'] ?? '')) delete block.dataset['style']
  for (const { name, value } of block.attributes) item.setAttribute(name, value)
  takeIndents(item)
  // The number stands beside its text, not at the edge.
  if (/^(center|right)$/.test(item.style.textAlign))
    item.setAttribute('style', `${item.getAttribute('style')};list-style-position:inside`)
  item.append(...block.childNodes)
  block.remove()
  return item
}

/** The list indents what is in it. */
function takeIndents(block: HTMLElement): void {
  const style = (block.getAttribute('style') ?? '')
    .split(';')
    .filter(property => !/^(margin-left|text-indent):/.test(property))
  block.setAttribute('style', style.join(';'))
}

/** Space after an item stands before the list in it, too. */
function keepSpaceBefore(list: HTMLElement, item: HTMLElement): void {
  const space = /margin-bottom:([^;]+)/.exec(item.getAttribute('style') ?? '')?.[1] ?? '0'
  const css = (list.getAttribute('style') ?? '').replace(/^margin-top:0;/, '')
  list.setAttribute('style', `margin-top:${space};${css}`)
}

/** Clauses that show nothing count only where others of their list show numbers. */
function dropSilent(root: ParentNode): void {
  const blocks = [...root.querySelectorAll<HTMLElement>('[data-list]')]
  const numbered = new Set(
    blocks.filter(({ dataset }) => dataset['num']?.match(NUMBERS)).map(({ dataset }) => dataset['list']),
  )
  for (const { dataset } of blocks)
    if (!dataset['num'] && !numbered.has(dataset['list'])) for (const name of OWN) delete dataset[name]
}
