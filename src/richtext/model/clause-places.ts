// The place of a clause in its list, as it changes while people write: taken from a clause that is there, made for a
// level that has none yet, or given up.
import { clauseOf, NUMBERS } from './clauses'
import { dropEmptyStyle } from './list-items'
import { NUMBER_LOOKS } from './vocabulary'

const OWN = ['list', 'level', 'num', 'starts', 'anew', 'under', 'gap', 'side'] as const
const INDENTS = ['margin-left', 'text-indent']

/** A paragraph with a place in a list; items of lists and older headings have none of their own. */
export const isClause = (block: Element): boolean => block.hasAttribute('data-list')

const clausesOf = (root: ParentNode, list: string | undefined): HTMLElement[] =>
  [...root.querySelectorAll<HTMLElement>('[data-list]')].filter(({ dataset }) => dataset['list'] === list)

/** The paragraph stays where its text stood, or goes back to the margin. */
export function leaveList(block: HTMLElement, toMargin = false): void {
  for (const name of OWN) delete block.dataset[name]
  for (const name of NUMBER_LOOKS.keys()) block.style.removeProperty(name)
  if (toMargin) for (const name of INDENTS) block.style.removeProperty(name)
  else if (Number.parseFloat(block.style.textIndent) < 0) block.style.textIndent = ''
  dropEmptyStyle(block)
}

/** Gives a paragraph the place of another one: its list and level, its sign and where it stands. */
export function placeLike(block: HTMLElement, clause: HTMLElement): void {
  for (const name of OWN) {
    const value = clause.dataset[name]
    if (value === undefined) delete block.dataset[name]
    else block.dataset[name] = value
  }
  for (const name of [...INDENTS, ...NUMBER_LOOKS.keys()])
    block.style.setProperty(name, clause.style.getPropertyValue(name))
  const { tabs } = clause.dataset
  if (tabs !== undefined) block.dataset['tabs'] = tabs
  dropEmptyStyle(block)
}

/** How much further in a level stands that has no clause yet, in points. */
const STEP = 18

/** Moves a clause to another level of its list. False where there is none. */
export function moveClause(root: ParentNode, block: HTMLElement, direction: 1 | -1): boolean {
  const clause = clauseOf(block)
  const level = (clause?.level ?? 0) + direction
  if (!clause || level < 0 || level > 8) return false
  const others = clausesOf(root, clause.list).filter(one => one !== block && clauseOf(one)?.level === level)
  // As the one before it, else as the next
  const isBefore = (one: Element) => one.compareDocumentPosition(block) & Node.DOCUMENT_POSITION_FOLLOWING
  const like = others.findLast(isBefore) ?? others[0]
  if (like) {
    placeLike(block, like)
    return true
  }
  block.dataset['level'] = String(level)
  delete block.dataset['anew']
  const sign = signAt(clause.sign, clause.level, level)
  if (sign) block.dataset['num'] = sign
  const left = Math.max(0, (Number.parseFloat(block.style.marginLeft) || 0) + STEP * direction)
  block.style.marginLeft = left ? `${left}pt` : ''
  dropEmptyStyle(block)
  return true
}

/** The sign of a neighbouring level: "1." and "1.1." have "1.1." and "1.1.1." below them, others keep their kind. */
function signAt(sign: string, from: number, to: number): string {
  const numbers = [...sign.matchAll(NUMBERS)]
  const joined = (level: number) => Array.from({ length: level + 1 }, (_, at) => `%${at + 1}1`).join('.')
  for (const end of ['.', '']) if (sign === joined(from) + end && (end || from)) return joined(to) + end
  const last = numbers.at(-1)
  if (!last) return sign
  const [, , kind = '1'] = last
  return sign.slice(last.index).replace(last[0], `%${to + 1}${kind}`)
}

/** Changes the kind of number of a level in all of its list; "ml" joins the numbers of all levels. */
export function renumber(root: ParentNode, clause: HTMLElement, kind: string): void {
  const own = clauseOf(clause)?.level ?? 0
  for (const block of clausesOf(root, clause.dataset['list'])) {
    const { level = 0, sign = '' } = clauseOf(block) ?? {}
    if (!sign.match(NUMBERS)) {
      if (block !== clause) continue
      block.dataset['num'] = `%${own + 1}${kind === 'ml' ? '1' : kind}${kind === 'a' ? ')' : '.'}`
    } else if (kind === 'ml')
      block.dataset['num'] = `${Array.from({ length: level + 1 }, (_, at) => `%${at + 1}1`).join('.')}.`
    else {
      const next = sign.replace(NUMBERS, (number, at: string) =>
        Number(at) === own + 1 ? `%${at}${kind}` : number,
      )
      block.dataset['num'] = next.replace(/^(%\d.)[.)]$/u, kind === 'a' ? '$1)' : '$1.')
    }
  }
}

/** Begins the count anew at a clause; the clauses behind it know it, too, and go on so when it is gone. */
export function beginAnew(root: ParentNode, clause: HTMLElement, number: number): void {
  const { list, level, anew: former } = clause.dataset
  const alike = clausesOf(root, list).filter(({ dataset }) => dataset['level'] === level)
  const used = new Set(alike.map(({ dataset }) => dataset['anew']?.split(':')[0]))
  let id = 1
  while (used.has(`k${id}`)) id++
  for (const block of alike.slice(alike.indexOf(clause))) {
    if (block.dataset['anew'] !== former) break
    block.dataset['anew'] = `k${id}:${number}`
  }
}
