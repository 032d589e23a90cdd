// Tracked changes: inserted and deleted text, ends of paragraphs and rows. Text that was moved is deleted in one place
// and inserted in the other.

import { attr, kids } from '../../../../office/xml'
import { type ChangeKind, endOf, endsOf, lastLines } from '../../../../richtext/model/changed-ends'
import { isUnseenBreak } from '../../../../richtext/model/lines'
import { nameOfMove, signOfMoved } from '../../moves'
import { make, type Story } from '../story'

const KINDS = new Map([
  ['w:ins', 'ins'],
  ['w:moveTo', 'ins'],
  ['w:del', 'del'],
  ['w:moveFrom', 'del'],
] as const)

const kindOf = ({ nodeName }: Element) => KINDS.get(nodeName as 'w:ins')

function changeOf({ docx, moves }: Story, source: Element): HTMLElement {
  const [, way] = /^w:move(From|To)$/.exec(source.nodeName) ?? []
  return make(docx, kindOf(source) ?? 'ins', {
    data: {
      a: attr(source, 'w:author'),
      d: attr(source, 'w:date'),
      move: way && `${moves.get(way) ?? nameOfMove(source)}:`,
    },
  })
}

/** The element for a change that goes on at the end of `target`; programs divide one change into many. */
export function changeIn(story: Story, target: Element, source: Element): HTMLElement {
  const change = changeOf(story, source)
  const last = target.lastChild
  return last instanceof HTMLElement && isSame(last, change) ? last : change
}

const isSame = (one: HTMLElement, other: HTMLElement): boolean =>
  one.localName === other.localName &&
  one.dataset['a'] === other.dataset['a'] &&
  one.dataset['d'] === other.dataset['d'] &&
  moveOf(one) === moveOf(other)

const moveOf = ({ dataset }: HTMLElement): string | undefined => dataset['move']?.split(':')[0]

/** One half of a move remembers what it says, once it holds all of it. */
export function signMove(change: HTMLElement): void {
  const move = moveOf(change)
  if (move !== undefined) change.dataset['move'] = `${move}:${signOfMoved(change)}`
}

/** Whether the mark of a paragraph with these properties came or goes. */
export const changesEnd = (properties: Element | undefined): boolean =>
  kids(properties).some(source => kindOf(source) !== undefined)

/** Lets changes reach over the end of a line, as the properties of its mark or of its row say. */
export function readEnd(story: Story, line: Element, properties: Element | undefined): void {
  for (const source of kids(properties)) {
    const kind = kindOf(source)
    if (!kind || endOf(line, kind)) continue
    const change = changeIn(story, line, source)
    change.dataset['end'] = '1'
    signMove(change)
    if (change.parentNode === line) continue
    // The break that keeps an empty line open stays the last in it.
    const last = line.lastChild
    if (isUnseenBreak(last)) last.before(change)
    else line.append(change)
  }
}

/** The text of a row goes with it, also where a file marks nothing but the row. */
function strikeText(story: Story, row: Element, source: Element): void {
  const texts = row.ownerDocument.createTreeWalker(row, NodeFilter.SHOW_TEXT)
  const live: ChildNode[] = []
  for (let text = texts.nextNode(); text instanceof Text; text = texts.nextNode())
    if (text.data.trim() && !text.parentElement?.closest('del'))
      live.push(text.parentElement?.closest('span[class],sup[class]') ?? text)
  for (const node of new Set(live)) {
    const change = changeOf(story, source)
    node.replaceWith(change)
    change.append(node)
  }
}

/** The ends of cells come and go with their row alone. */
export function readRowChange(story: Story, row: HTMLTableRowElement, properties: Element | undefined): void {
  const kinds = kids(properties).map(kindOf)
  const deletion = kids(properties).find(source => kindOf(source) === 'del')
  if (deletion) strikeText(story, row, deletion)
  for (const line of lastLines(row)) {
    for (const end of endsOf(line))
      if (!kinds.includes(end.localName as ChangeKind)) end.removeAttribute('data-end')
    readEnd(story, line, properties)
  }
}
