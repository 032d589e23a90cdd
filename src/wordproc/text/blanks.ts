// Forms have blanks of underscores, and fields of Word files with a hint or with nothing but spaces. A click on one selects it whole, so that the next letter fills it, and Tab goes on to
// the next one. The space before an ending goes with the blank: "____ ga" becomes "Karimovga".
import { isPainting } from '../../richtext/format/painter'
import { showRange } from '../../richtext/selection/show-range'
import { isCommentStore } from '../../richtext/selection/text-runs'
import type { Editor } from '../editing/editor'

/** A phone number is written at one go: "+998 (__) ___-__-__", "+998 __ ___ __ __". */
const PHONE = '(?:\\(_{2,3}\\)|_{2,3})(?:(?:(?<=\\))|[ \\u00A0\\u2011-])_{2,3}){2,}(?!_)'

const BLANK = new RegExp(`${PHONE}|_{2,}(?:[ \\u00A0](?=(?:ga|dan|ning|ni|га|дан|нинг|ни)(?!\\p{L})))?`, 'gu')

interface Blank {
  readonly node: Text
  readonly start: number
  readonly end: number
}

const FIELD = '[data-hint],data:not([value^="#"])'

/** The text of a field that waits to be filled. */
const isOpenField = ({ parentElement, data }: Text): boolean => {
  const field = parentElement?.closest(FIELD)
  return field?.textContent === data && (field.hasAttribute('data-hint') || /^\s{2,}$/.test(data))
}

const blanksIn = (node: Text): Blank[] =>
  isOpenField(node)
    ? [{ node, start: 0, end: node.length }]
    : [...node.data.matchAll(BLANK)].map(({ 0: text, index }) => ({
        node,
        start: index,
        end: index + text.length,
      }))

function rangeOf({ node, start, end }: Blank): Range {
  const range = document.createRange()
  range.setStart(node, start)
  range.setEnd(node, end)
  return range
}

const allBlanks = (root: HTMLElement): Blank[] => {
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_ALL, node =>
    isCommentStore(node)
      ? NodeFilter.FILTER_REJECT
      : node instanceof Text && (node.data.includes('__') || isOpenField(node))
        ? NodeFilter.FILTER_ACCEPT
        : NodeFilter.FILTER_SKIP,
  )
  const blanks: Blank[] = []
  while (texts.nextNode()) if (texts.currentNode instanceof Text) blanks.push(...blanksIn(texts.currentNode))
  return blanks
}

function isInLastCell({ startContainer }: Range): boolean {
  const cell = startContainer.parentElement?.closest('td,th')
  return cell !== null && cell === [...(cell?.closest('table')?.querySelectorAll('td,th') ?? [])].at(-1)
}

const KQ: Readonly<Record<string, string>> = { k: 'k', q: 'q', к: 'к', қ: 'қ' }

const ENDING = /^(?:[gkq]a|[гкқ]а|dan|ning|ni|дан|нинг|ни)(?!\p{L})/u

/**
 * Behind k and q the ending is -ka and -qa: Otabekka, Sodiqqa; behind a figure it stands apart: soat 9 dan. True when it had
 * to change.
 */
function mendEnding(editor: Editor): boolean {
  const { startContainer: node, startOffset: at, collapsed } = editor.lastRange ?? {}
  if (!(node instanceof Text) || !collapsed || at === undefined || editor.edits.keeps) return false
  const [ending = ''] = ENDING.exec(node.data.slice(at)) ?? []
  const name = node.data.charAt(at - 1)
  if (ending && /\d/.test(name)) {
    node.insertData(at, '\u00A0')
    return true
  }
  if (ending.length !== 2 || !/[aа]$/.test(ending) || !/\p{L}/u.test(name)) return false
  const right = KQ[name.toLowerCase()] ?? (ending.endsWith('a') ? 'g' : 'г')
  if (ending.startsWith(right)) return false
  node.replaceData(at, 1, right)
  return true
}

/** An amount, and a surname with its initials before or behind it. */
const TOGETHER = [
  /(?<!\d)\d{1,3}(?:[ \u00A0]\d{3})+(?:,\d*)?$/,
  /(?<!\p{L})(?:\p{Lu}\p{Ll}?\.[ \u00A0]?)+\p{Lu}$/u,
  /\p{Lu}\p{L}+(?:[oe]va?|[ое]ва?)(?:[ \u00A0]?\p{Lu}\p{Ll}?\.)+$/u,
]

/** What belongs together stays in one line. True when something had to change. */
function joinWritten({ lastRange }: Editor): boolean {
  const { startContainer: node, startOffset: end = 0 } = lastRange ?? {}
  if (!(node instanceof Text)) return false
  const written = node.data.slice(0, end)
  const found = TOGETHER.map(pattern => pattern.exec(written)).find(match => match !== null)
  const spaces = [...(found?.[0] ?? '').matchAll(/ /g)]
  for (const { index } of spaces) node.replaceData((found?.index ?? 0) + index, 1, '\u00A0')
  return spaces.length > 0
}

export function startBlanks(editor: Editor): void {
  const { root, signal } = editor
  /** The line in which a blank was chosen last. While the caret stays there, Tab means the next blank. */
  let line: Element | null | undefined
  let chosen: Blank | undefined

  const choose = (blank: Blank) => {
    chosen = blank
    line = blank.node.parentElement?.closest('p,li,td,th,div')
    editor.lastRange = rangeOf(blank)
    editor.restoreSel()
  }

  root.addEventListener(
    'click',
    event => {
      const node = getSelection()?.anchorNode
      if (event.ctrlKey || event.metaKey || event.shiftKey || !root.isContentEditable || isPainting(editor))
        return
      const blank =
        node instanceof Text && event.detail < 3
          ? blanksIn(node).find(one =>
              [...rangeOf(one).getClientRects()].some(
                ({ left, right, top, bottom }) =>
                  event.clientX >= left &&
                  event.clientX <= right &&
                  event.clientY >= top &&
                  event.clientY <= bottom,
              ),
            )
          : undefined
      // A second click, after a while, puts the caret into the blank.
      const again = event.detail === 1 && blank && chosen?.node === blank.node && chosen.start === blank.start
      if (blank && !again) choose(blank)
      else {
        chosen = undefined
        line = undefined
      }
    },
    { signal },
  )

  editor.on('change', ({ fromHistory }) => {
    const isFilling = chosen !== undefined && line?.contains(editor.lastRange?.startContainer ?? null)
    if (!isFilling || fromHistory) return
    const isMended = [mendEnding(editor), joinWritten(editor)].includes(true)
    if (isMended) editor.changed()
  })

  editor.onKey('Tab', ({ shiftKey }) => {
    const caret = editor.lastRange
    if (!caret || !root.isContentEditable) return false
    const isAtStart = () => {
      const before = document.createRange()
      before.setStart(root, 0)
      before.setEnd(caret.startContainer, caret.startOffset)
      return caret.collapsed && !before.toString()
    }
    if (!line?.contains(caret.startContainer) && !isAtStart()) return false
    const blanks = allBlanks(root)
    const isBehind = (blank: Blank) => caret.comparePoint(blank.node, blank.start) > 0
    const isBefore = (blank: Blank) => caret.comparePoint(blank.node, blank.start) < 0
    const next = shiftKey
      ? (blanks.findLast(isBefore) ?? blanks.at(-1))
      : (blanks.find(isBehind) ?? blanks[0])
    // Behind the last one a table would get another row.
    if (!next) return isInLastCell(caret)
    choose(next)
    showRange(editor, rangeOf(next))
    return true
  })
}
