// The bar over the grid that finds and replaces, in the sheet or in the whole workbook. The focus stays in its fields
// while it goes from cell to cell.

import { MAXC, MAXR } from '../../formula/addresses'
import { createFindBar, findOption } from '../../richtext/find/bar'
import { COMMON } from '../../shell/frame/common-commands'
import { isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt, columnWidth, rowHeight } from '../../workbook/cells'
import { shownText } from '../../workbook/values/shown-text'
import type { SheetModel } from '../../workbook/workbook'
import { oneCell } from '../grid/places/merges'
import { changeCells, changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { Place, SheetScreen } from '../screen/screen'
import { findCells, type Matcher, matcherFor, replacedIn, replacementsIn, writeReplacements } from './search'

/** Builds the bar and returns the commands that open it. `keep` stores a version of the workbook. */
export function startFind(screen: SheetScreen, keep: (reason: string) => Promise<unknown>): CommandTable {
  const everywhere = findOption('findAll', _t('Butun kitobda'))
  const matchCase = findOption('findCase', _t('Katta-kichik harf'))
  const wholeCell = findOption('findWhole', _t('Butun katak'))
  const bar = createFindBar([everywhere, matchCase, wholeCell], { next, replaceOne, replaceAll, close })
  const { text, replacement, count } = bar
  /** Nothing was typed in the bar since the last replacement: that is what an undo means there. */
  let hasReplaced = false

  // Built from the fields at each call; null means that there is nothing to look for.
  const matcher = (): Matcher | null =>
    text.value
      ? matcherFor({
          text: text.value,
          matchCase: matchCase.box.checked,
          wholeCell: wholeCell.box.checked,
        })
      : null

  /** What was found by sheets, as long as it holds: on a large one every step would wait for a new search. */
  let known: { state: object; wish: string; cells: Map<number, Place[]> } | undefined
  // The finds of one sheet, searched only when they are not known yet. They hold while the
  // evaluation has the same state object and the wish is the same; when either differs, the finds
  // of all sheets are dropped together.
  function cellsOn(si: number, matches: Matcher): Place[] {
    const { state } = screen.evaluation
    // One string for everything else that decides what is found. Whether formulas are shown
    // belongs to it, because the search then reads other texts.
    const wish = JSON.stringify([
      text.value,
      matchCase.box.checked,
      wholeCell.box.checked,
      screen.showFormulas,
    ])
    if (known?.state !== state || known.wish !== wish) known = { state, wish, cells: new Map() }
    const found = known.cells.get(si) ?? search(si, matches)
    known.cells.set(si, found)
    return found
  }
  const search = (si: number, matches: Matcher): Place[] => {
    const sheet = screen.workbook.sheets[si]
    if (!sheet) return []
    const valueAt = (r: number, c: number) => screen.evaluation.value(si, r, c)
    const shownAt = (r: number, c: number): string => {
      const cell = cellAt(sheet, r, c)
      // While formulas are shown, a formula is searched as it was typed; otherwise the text counts
      // that the cell shows.
      return screen.showFormulas && cell?.v?.startsWith('=') ? cell.v : shownText(sheet, valueAt, r, c)
    }
    const isSeen = seenOn(si, sheet)
    return findCells(sheet, matches, shownAt).filter(({ r, c }) => isSeen(r, c))
  }
  /** Nobody sees what is found in hidden rows and columns, or what becomes of it. */
  const seenOn = (si: number, sheet: SheetModel) => {
    // Asked once for the sheet and not for each cell. A height or width of 0 counts as hidden too.
    const filtered = screen.evaluation.filteredRows(si)
    return (r: number, c: number): boolean =>
      !filtered.has(r) && rowHeight(sheet, r) > 0 && columnWidth(sheet, c) > 0
  }

  /** The next cell after the active one; behind the last one the search begins anew. */
  function next(): void {
    const matches = matcher()
    if (!matches) return
    const { current, active, workbook } = screen
    const { length } = workbook.sheets
    // Starts with the sheet on the screen and goes round: from index 2 of 4 sheets the order is 2,
    // 3, 0, 1. Hidden sheets are passed over unless one is the current sheet itself.
    const order = everywhere.box.checked
      ? workbook.sheets
          .map((_, i) => (current + i) % length)
          .filter(si => si === current || !workbook.sheets[si]?.hidden)
      : [current]
    // Every sheet in the order is searched, even when the first has a find ahead, because the bar
    // shows the total.
    const found = order
      .map(si => ({ si, cells: cellsOn(si, matches) }))
      .filter(({ cells }) => cells.length > 0)
    const total = found.reduce((sum, { cells }) => sum + cells.length, 0)
    count.textContent = total > 0 ? _t('{n} ta##found', { n: total }) : _t('Topilmadi')
    const isAfter = ({ r, c }: Place) => r > active.r || (r === active.r && c > active.c)
    const [first] = found
    if (!first) return
    // Only on the current sheet does the active cell matter. If the first sheet with finds is
    // another one, its first find is the next.
    const ahead = first.si === current ? first.cells.find(isAfter) : first.cells[0]
    // With nothing ahead, the next sheet with finds follows, or the same sheet from its top: with
    // finds in A1 and C5 and C5 active, A1 is next.
    const other = ahead ? first : (found[1] ?? first)
    const target = ahead ?? other.cells[0]
    // Remembered before the sheet or the cell changes, since either may take the focus away from
    // the bar.
    const field = document.activeElement
    if (!target || (other.si !== current && !screen.showSheet(other.si))) return
    screen.goTo(target)
    if (field instanceof HTMLElement && bar.element.contains(field)) field.focus()
  }

  /** Nothing can be replaced before somebody has said what. */
  function askText(): void {
    count.textContent = _t('Nima topilsin?')
    text.focus()
  }

  function replaceOne(): void {
    if (!text.value) {
      askText()
      return
    }
    const matches = matcher()
    if (!matches || isReading()) return
    const { sheet, active } = screen
    // Only the active cell is replaced, and only if it matches. When it doesn't, the button just
    // goes on to the next find, so the first press often shows what the second will replace.
    const input = replacedIn(cellAt(sheet, active.r, active.c), matches, replacement.value)
    if (input)
      hasReplaced = changeCells(screen, oneCell(active), () =>
        writeReplacements(sheet, [{ ...active, input }]),
      )
    // Comes after the writing, so the search already sees the new content and goes on behind the
    // active cell.
    next()
  }

  function replaceAll(): void {
    if (!text.value) {
      askText()
      return
    }
    const matches = matcher()
    if (!matches || isReading() || screen.hooks.readOnly()) return
    const all = everywhere.box.checked
    // For a single sheet the whole area has to be editable. For the whole workbook, protected
    // sheets are left out one by one instead.
    if (!all && !screen.canEdit({ r1: 0, c1: 0, r2: MAXR, c2: MAXC })) return
    const sheets = all ? screen.workbook.sheets.filter(({ protect }) => !protect?.on) : [screen.sheet]
    // Everything is collected before anything is written, so the number is known and nothing is
    // stored or changed when it is 0.
    const found = sheets.map(sheet => {
      // The position has to come from the workbook, as the filtered list may be shorter: with the
      // second of three sheets protected, the third stands at 1 here but at 2 there.
      const isSeen = seenOn(screen.workbook.sheets.indexOf(sheet), sheet)
      return replacementsIn(sheet, matches, replacement.value).filter(({ r, c }) => isSeen(r, c))
    })
    const n = found.reduce((sum, { length }) => sum + length, 0)
    if (n > 0) {
      // The version is asked for before the change but not waited for. If storing it fails, the
      // error is logged and the replacing goes on.
      keep('Hammasini almashtirishdan oldin').catch(error => console.error('No version was kept', error))
      // One change for all sheets, so a single undo takes everything back.
      hasReplaced = changeWorkbook(screen, () => {
        for (const [i, sheet] of sheets.entries()) writeReplacements(sheet, found[i] ?? [])
      })
    }
    // The old total no longer holds after replacing; the toast tells the number instead.
    count.textContent = ''
    toast(_t('{n} ta katakda almashtirildi', { n }))
  }

  /** Who reads only looks for things. */
  const showReplacing = () => {
    bar.replaceRow.hidden = isReading()
  }
  function open(field: HTMLInputElement): void {
    showReplacing()
    bar.element.hidden = false
    field.focus()
    field.select()
  }
  function close(): void {
    bar.element.hidden = true
    count.textContent = ''
    screen.focus()
  }

  screen.grid.box.before(bar.element)
  // Reading can begin or end while the bar is open, so the row for replacing has to follow.
  document.addEventListener('kelvara:view', showReplacing)
  text.addEventListener('input', () => {
    count.textContent = ''
  })
  // Typing hands Ctrl+Z back to the field, where it undoes the typing again.
  bar.element.addEventListener('input', () => {
    hasReplaced = false
  })
  bar.element.addEventListener('keydown', event => {
    // `code` names the place of the key, so the shortcut also works with a layout that has another
    // letter there.
    const isUndo = (event.ctrlKey || event.metaKey) && !event.shiftKey && event.code === 'KeyZ'
    // The focus stays in the bar after a replacement, so the field would take Ctrl+Z for itself.
    // Only in the two text fields, and only right after replacing, does it go to the workbook.
    if (!isUndo || !hasReplaced || (event.target !== text && event.target !== replacement)) return
    event.preventDefault()
    screen.undo()
  })
  return {
    find: {
      ...COMMON.find,
      label: 'Topish va almashtirish',
      short: 'Topish',
      inReadOnly: true,
      run: () => open(text),
    },
    replace: {
      label: 'Almashtirish',
      keys: 'Ctrl+H',
      keysIn: 'page',
      // With a text to look for already there, the replacement is what is still to be typed.
      run: () => open(text.value ? replacement : text),
    },
  }
}
