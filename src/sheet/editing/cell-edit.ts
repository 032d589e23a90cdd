// The one open edit: its cell, its text, and the ways it ends. The text stands alike over the cell and in the
// formula bar. An edit stays bound to the cell and the sheet where it began, wherever the user looks meanwhile.

import { withSheetRanges } from '../../formula/rewriting/sheet-ranges'
import type { Reading } from '../../formula/rewriting/typed-form'
import { $ } from '../../shell/base/dom'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt, isFormula } from '../../workbook/cells'
import { rawForEdit } from '../../workbook/values/typed-input'
import type { GridView } from '../grid/grid-view'
import { jumpFrom } from '../grid/places/jump'
import { areaBetween, isSeen } from '../grid/places/merges'
import type { Refusal } from '../screen/hooks'
import type { CellEdit, Place, SheetScreen } from '../screen/screen'
import { askReading, commaReadings } from './comma-question'
import { createFields } from './fields'
import { beyond, step } from './moves'
import { nextAbsolute, nextAbsoluteRange } from './references/absolute'
import { createPointing } from './references/pointing'
import { createReferenceBoxes } from './references/reference-boxes'
import { askAbout, refusalOf } from './refusals'
import { ownArea, writeSelection, writeTyped } from './write'

/** What the screen's own rooms need of the edit beyond the contract. */
export interface OpenCellEdit extends CellEdit {
  /** Arrows leave the cell, or point at others. */
  readonly typing: boolean
  /** A press on the grid or an arrow key points at cells for the formula. */
  readonly pointing: boolean
  /** Moves the cell that the arrow keys point at: `extend` makes a range of it, `far` goes to the edge of the data. */
  movePointer(rows: number, columns: number, how: { extend: boolean; far: boolean }): void
  /** F2: arrows leave the cell, or move the caret. */
  toggleTyping(): void
  /** The reference at the caret in its next absolute form. */
  cycleReference(): void
  /** Writes the text into every selected cell. */
  fillSelection(): void
  /** False when the shown sheet may not change, because the edit could not be committed. */
  leaveSheet(): boolean
  /** Gives the keyboard to the field of the edit, or to the grid. */
  focus(): void
}

/** How far an empty cell looks for one like it. */
const NEAR = 40

interface Open extends Place {
  /** The field with the caret. */
  where: 'cell' | 'bar'
  sheet: number
  /** The cell's own text as the editor opened with it: unchanged, it writes nothing. */
  original: string | null
}

export function createCellEdit(screen: SheetScreen, grid: GridView): OpenCellEdit {
  const fields = createFields(grid)
  const { cell, bar } = fields
  const pointing = createPointing()
  const boxes = createReferenceBoxes(screen, grid)
  let edit: Open | null = null
  let typing = false
  /** The edit's own sheet comes back to the screen. */
  let returning = false

  const field = () => (edit?.where === 'bar' ? bar : cell)
  const root = document.documentElement

  function opened(where: 'cell' | 'bar', byTyping: boolean, original: string | null): void {
    const { r, c } = screen.active
    edit = { where, r, c, sheet: screen.current, original }
    typing = byTyping
    root.classList.add('s-editing')
    textChanged()
    showMode()
    screen.emit('edit')
  }

  /** To be called after a field's text changed: the other one follows. */
  function textChanged(): void {
    const source = field()
    const other = source === cell ? bar : cell
    if (edit && other.value !== source.value) other.value = source.value
    fields.makeRoom()
    boxes.draw(edit ? source.value : '', edit?.sheet ?? screen.current)
    screen.emit('typing')
  }

  function showMode(): void {
    const mode = $('#stMode')
    if (!mode) return
    mode.textContent = edit ? (typing ? _t('Kiritish##mode') : _t('Tahrirlash##mode')) : _t('Tayyor')
  }

  /** Opens an edit unless something forbids it; whoever forbids it tells the user. */
  function mayOpen(): boolean {
    if (edit || isReading() || screen.hooks.readOnly()) return false
    if (!isSeen(screen, screen.active)) {
      toast(_t('Bu katak yashirin: avval uning qatori yoki ustunini koʻrsating'), 3500)
      return false
    }
    return screen.canEdit(ownArea(screen.sheet, screen.active))
  }

  function end(): void {
    edit = null
    pointing.forget()
    root.classList.remove('s-editing')
    boxes.draw('', 0)
    showMode()
    rest()
    // Another field that the user went to keeps the keyboard.
    const { activeElement } = document
    if (activeElement === bar || !activeElement?.matches('input, textarea, select')) takeKeys()
    screen.emit('edit')
  }

  /** Shows the sheet and the cell of the edit again, where the user went elsewhere to point. */
  function comeBack(): void {
    if (!edit || edit.sheet === screen.current) return
    returning = true
    screen.showSheet(edit.sheet)
    screen.goTo(edit)
    returning = false
  }

  function rest(): void {
    cell.value = ''
    fields.rest(screen.active)
    showText()
    if (isPhone()) cell.inputMode = 'none'
    else cell.removeAttribute('inputmode')
  }

  const takeKeys = () => cell.focus({ preventScroll: true })

  const ownText = ({ r, c }: Place): string => {
    const text = rawForEdit(cellAt(screen.sheet, r, c))
    const sheets = screen.workbook.sheets.map(({ name }) => name)
    return isFormula(text) ? withSheetRanges(text, sheets) : text
  }

  function showText(): void {
    if (!edit && document.activeElement !== bar) bar.value = ownText(screen.active)
  }

  /** The answer comes later: meanwhile the edit may have ended by other means. */
  async function ask(refusal: Refusal, asked: Open, moves: readonly [number, number]): Promise<void> {
    const answer = await askAbout(refusal)
    if (edit !== asked) return
    if (answer === 'cancel') self.cancel()
    else if (answer === 'keep' && writeTyped(screen, asked, field().value)) finish(moves)
    else self.focus()
  }

  /** Puts the text in the place of one that could be read in two ways, and goes on. */
  async function askComma(readings: Required<Reading>, asked: Open, goOn: () => unknown): Promise<void> {
    const text = await askReading(screen, asked, readings)
    if (edit !== asked) return
    if (text === null) {
      self.focus()
      return
    }
    self.setText(text)
    goOn()
  }

  function finish([rows, columns]: readonly [number, number]): void {
    end()
    if (rows || columns) step(screen, rows, columns)
  }

  const self: OpenCellEdit = {
    get typing() {
      return typing
    },
    get open() {
      return edit?.where ?? null
    },
    get target() {
      return edit && { r: edit.r, c: edit.c, sheet: edit.sheet }
    },
    get text() {
      return edit ? field().value : ''
    },
    get field() {
      return field()
    },
    get pointing() {
      return edit !== null && pointing.possible(field())
    },
    get pointed() {
      return edit && pointing.area
    },

    start(text, { typing: byTyping = false } = {}) {
      if (!mayOpen()) return
      const own = ownText(screen.active)
      grid.reveal(screen.active)
      cell.value = text ?? own
      openCell(byTyping, text === undefined ? own : null)
      cell.focus({ preventScroll: true })
      cell.setSelectionRange(cell.value.length, cell.value.length)
    },
    setText(text, caret = text.length) {
      if (!edit) return
      const target = field()
      target.value = text
      target.setSelectionRange(caret, caret)
      textChanged()
    },
    commit(rows = 0, columns = 0) {
      if (!edit) return true
      const text = field().value
      comeBack()
      if (text === edit.original) {
        finish([rows, columns])
        return true
      }
      const readings = commaReadings(text)
      if (readings) {
        void askComma(readings, edit, () => self.commit(rows, columns))
        return false
      }
      const problem = refusalOf(screen, edit, text)
      if (problem && problem.style !== 'information') {
        void ask(problem, edit, [rows, columns])
        return false
      }
      if (problem) toast(`${problem.title}: ${problem.message}`, 4000)
      if (!writeTyped(screen, edit, text)) {
        self.focus()
        return false
      }
      finish([rows, columns])
      return true
    },
    cancel() {
      if (!edit) return
      comeBack()
      end()
    },
    write: (place, text) => writeTyped(screen, place, text),
    fillSelection() {
      if (!edit) return
      comeBack()
      const readings = commaReadings(field().value)
      if (readings) {
        void askComma(readings, edit, () => self.fillSelection())
        return
      }
      const problem = refusalOf(screen, edit, field().value)
      if (problem?.style === 'stop') void ask(problem, edit, [0, 0])
      else if (writeSelection(screen, edit, field().value)) end()
      else self.focus()
    },

    pointAt(from, to = from) {
      if (!edit) return
      const elsewhere = edit.sheet === screen.current ? null : screen.sheet.name
      const { text, caret } = pointing.insert(field(), areaBetween(from, to), elsewhere)
      self.setText(text, caret)
    },
    movePointer(rows, columns, { extend, far }) {
      const at = pointing.cursor ?? screen.active
      const to = (far ? jumpFrom : beyond)(screen, at, rows, columns)
      const from = extend ? (pointing.from ?? at) : to
      self.pointAt(from, to)
      pointing.cursor = to
      pointing.from = from
      grid.reveal(to)
    },
    toggleTyping() {
      typing = !typing
      pointing.forget()
      showMode()
    },
    cycleReference() {
      const next =
        pointing.rewrite(field(), nextAbsoluteRange) ??
        nextAbsolute(field().value, field().selectionStart ?? 0)
      if (next) self.setText(next.text, next.caret)
    },
    leaveSheet() {
      if (returning || !edit) return true
      if (!self.pointing) return self.commit()
      // Over another sheet there is no cell to lie on: the text goes on in the formula bar.
      if (edit.where === 'cell') {
        const caret = cell.selectionStart
        const byTyping = typing
        fields.rest(screen.active)
        bar.focus({ preventScroll: true })
        bar.setSelectionRange(caret, caret)
        typing = byTyping
        showMode()
      }
      return true
    },
    focus() {
      if (edit) return field().focus({ preventScroll: true })
      rest()
      takeKeys()
    },
  }

  function openCell(byTyping: boolean, original: string | null): void {
    const { r, c } = screen.active
    const look = cellAt(screen.sheet, r, c)
    opened('cell', byTyping, original)
    fields.open({ r, c }, look?.s)
    if (isPhone()) cell.inputMode = wantsDigits({ r, c }) ? 'decimal' : 'text'
  }

  /** On a phone, cells of numbers open the keys for numbers; an empty one is like the nearest one above it or at its left. */
  function wantsDigits({ r, c }: Place): boolean {
    if (cell.value.startsWith('=')) return false
    const { evaluation, current, sheet } = screen
    const isFilled = (place: Place) => Boolean(cellAt(sheet, place.r, place.c)?.v)
    const isNumber = (place: Place) => typeof evaluation.value(current, place.r, place.c) === 'number'
    if (isFilled({ r, c })) return isNumber({ r, c })
    const near = (rows: number, columns: number): Place | undefined => {
      for (let away = 1; away <= NEAR && r - away * rows >= 0 && c - away * columns >= 0; away++) {
        const place = { r: r - away * rows, c: c - away * columns }
        if (isFilled(place)) return place
      }
      return undefined
    }
    return [near(1, 0), near(0, 1)].some(place => place !== undefined && isNumber(place))
  }

  // What is typed on the grid has already arrived in the resting field, also the beginning of a composition.
  cell.addEventListener('input', () => {
    if (edit) {
      pointing.forget()
      textChanged()
    } else if (mayOpen()) {
      grid.reveal(screen.active)
      openCell(true, null)
    } else cell.value = ''
  })
  cell.addEventListener('focus', () => {
    if (edit && fields.isOpen) edit.where = 'cell'
  })
  bar.addEventListener('focus', () => {
    if (edit) {
      // The caret is in the text now: arrows move it.
      edit.where = 'bar'
      typing = false
      showMode()
    } else if (mayOpen()) {
      bar.value = ownText(screen.active)
      opened('bar', false, bar.value)
    } else takeKeys()
  })
  bar.addEventListener('input', () => {
    pointing.forget()
    if (edit) textChanged()
  })
  bar.addEventListener('blur', () => {
    // A press on a cell while pointing takes the focus for a moment only.
    setTimeout(() => {
      const gone = edit?.where === 'bar' && document.activeElement !== bar && !grid.busy
      if (gone && !$('.modal-back, .menu')) self.commit()
    }, 150)
  })
  screen.on('selection', showText)
  screen.on('change', showText)
  screen.on('drawn', () => {
    if (edit) boxes.draw(field().value, edit.sheet)
    if (fields.isOpen) fields.makeRoom()
    else fields.rest(screen.active)
  })
  return self
}
