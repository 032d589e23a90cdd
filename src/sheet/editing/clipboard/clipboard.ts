// Copy, cut and paste. A copy stays in the page as a clip with formulas and looks, and goes to the clipboard as
// texts; a paste takes the clip as long as the clipboard holds what belongs to it.

import { tellPasteKeys } from '../../../richtext/paste/paste-keys'
import { COMMON } from '../../../shell/frame/common-commands'
import { isReading } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { editCell, forCells, isFormula } from '../../../workbook/cells'
import { type Clip, copyArea, isFromClip } from '../../../workbook/clipboard/clip'
import { parseTabText } from '../../../workbook/clipboard/delimited'
import { readTables } from '../../../workbook/clipboard/html-table'
import {
  cutSource,
  fits,
  meetsItself,
  moveClip,
  overHidden,
  type PasteMode,
  pasteClip,
  pasteRules,
  pasteSpecial,
  pasteTarget,
  pasteTyped,
  plainCells,
  sheetOf,
  specialTarget,
  typedTarget,
} from '../../../workbook/clipboard/paste'
import { CELLS_TYPE, packCells, unpackCells } from '../../../workbook/clipboard/travelling'
import { takeFormat } from '../../../workbook/values/formula-format'
import { changeCells, selectArea } from '../../screen/change'
import type { CommandTable } from '../../screen/commands'
import type { SheetScreen } from '../../screen/screen'
import { changeTable } from '../into-table'

export function startClipboard(screen: SheetScreen): CommandTable {
  const frame = screen.grid.frame('copy-box')
  let clip: Clip | null = null
  /** Since the clip was made the clipboard may have got something else: from another window, or from a field of this one. */
  let mayBeOld = false

  function hold(next: Clip | null): void {
    clip = next
    showFrame()
  }

  function showFrame(): void {
    if (clip && sheetOf(screen.workbook, clip) === screen.sheet) frame.show(clip.area)
    else frame.hide()
  }

  /** By a button: the browser answers with the event that the keys bring, which alone takes all forms of the cells. */
  function copyByCommand(cut: boolean): void {
    screen.focus()
    if (!document.execCommand(cut ? 'cut' : 'copy')) copy(cut)
  }

  function copy(cut: boolean, data?: DataTransfer | null): void {
    // What is locked can't leave its place.
    if (cut && !screen.canEdit()) return
    const { workbook, evaluation, current, selection, showFormulas } = screen
    try {
      const {
        clip: made,
        text,
        html,
      } = copyArea(workbook, evaluation, current, selection, {
        cut,
        showFormulas,
      })
      hold(made)
      mayBeOld = false
      data?.setData('text/plain', text)
      data?.setData('text/html', html)
      const packed = data && packCells(made)
      if (packed) data.setData(CELLS_TYPE, packed)
      // A browser may refuse it; inside the workbook the clip is enough.
      if (!data) navigator.clipboard?.writeText(text).catch(() => {})
    } catch (problem) {
      toast(problem instanceof Error ? problem.message : String(problem), 3500)
    }
  }

  /** False when nothing could be pasted. */
  function pasteHeld(held: Clip): boolean {
    const { workbook, evaluation, current, sheet, selection } = screen
    const whole = pasteTarget(held, selection, evaluation.extent(current), sheet.merges)
    if (!hasRoom(fits(held, whole))) return false
    const hidden = screen.grid.filtered
    const target = overHidden(whole, held.rows.length, hidden)
    const from = cutSource(workbook, held)
    const source = from === sheet && meetsItself(held, target) ? null : from
    const copy = () => {
      pasteClip(sheet, target, held, hidden)
      pasteRules(workbook, sheet, target, held, hidden)
    }
    const pasted = source
      ? changeCells(screen, target, () => moveClip(workbook, source, sheet, target, held, hidden), {
          names: true,
          layout: true,
        })
      : changeTable(screen, target, copy, { layout: true })
    if (!pasted) return false
    if (source) hold(null)
    selectArea(screen, target)
    return true
  }

  function pasteTexts(text: string, html = ''): void {
    const table = readTables(html)
    // Pictures and files have no text at all.
    if (!table && !text) return
    const cells = table ?? plainCells(parseTabText(text))
    const hidden = screen.grid.filtered
    const whole = typedTarget(cells, screen.active.r, screen.active.c)
    const target = overHidden(whole, cells.rows.length, hidden)
    const write = () => {
      pasteTyped(screen.sheet, target, cells, hidden)
      const { sheet, current, workbook, evaluation } = screen
      forCells(sheet, target, (cell, r, c) => {
        if (isFormula(cell.v)) editCell(sheet, r, c, own => takeFormat(own, current, workbook, evaluation))
      })
    }
    if (changeTable(screen, target, write, { layout: true })) selectArea(screen, target)
  }

  /** The other forms are asked for only when they are needed: to hand over a large table takes a browser seconds. */
  function paste(data: DataTransfer): void {
    const text = data.getData('text/plain')
    if (clip && isFromClip(clip, text)) {
      pasteHeld(clip)
      return
    }
    const { r1: r, c1: c } = screen.selection
    const packed = data.getData(CELLS_TYPE)
    const foreign = packed && unpackCells(packed, { r, c })
    if (foreign) {
      if (pasteHeld(foreign) && foreign.asValues > 0)
        toast(
          _t('{n} ta formulaning faqat qiymati qoʻyildi: ular nusxa olinmagan kataklarga bogʻliq', {
            n: foreign.asValues,
          }),
          8000,
        )
    } else pasteTexts(text, data.getData('text/html'))
  }

  /** Without the event of the keys: what was copied last counts here too. */
  async function pasteByCommand(pasteOwn: (held: Clip) => unknown): Promise<void> {
    if (clip && !mayBeOld) {
      pasteOwn(clip)
      return
    }
    const text = await navigator.clipboard.readText().catch(() => null)
    if (text === null) tellPasteKeys(_t('Qoʻyish uchun Ctrl+V bosing'))
    else if (clip && isFromClip(clip, text)) pasteOwn(clip)
    else pasteTexts(text)
  }

  function pastePart(mode: PasteMode): void {
    if (!clip) {
      toast(_t('Avval kataklardan nusxa oling (Ctrl+C)'))
      return
    }
    const held = clip
    const whole = specialTarget(held, screen.selection, mode)
    if (!hasRoom(fits(held, whole, mode))) return
    const hidden = screen.grid.filtered
    const target = overHidden(whole, whole.r2 - whole.r1 + 1, hidden)
    const write = () => pasteSpecial(screen.sheet, target, held, mode, hidden)
    if (changeTable(screen, target, write, { layout: true })) selectArea(screen, target)
  }

  /** Elsewhere on the page a text field or a dialog has the clipboard to itself. */
  const isOurs = (): boolean => {
    const { activeElement, body } = document
    const { edit, grid } = screen
    return (
      !edit.open && (activeElement === edit.field || activeElement === grid.box || activeElement === body)
    )
  }
  const listen = (type: 'copy' | 'cut' | 'paste', take: (data: DataTransfer | null) => void) =>
    document.addEventListener(type, event => {
      if (!isOurs()) return
      event.preventDefault()
      take(event.clipboardData)
    })
  // Without a selected text browsers think that there is nothing to copy, unless they are told.
  for (const type of ['beforecopy', 'beforecut'])
    document.addEventListener(type, event => isOurs() && event.preventDefault())
  window.addEventListener('blur', () => {
    mayBeOld = true
  })
  for (const type of ['copy', 'cut'])
    document.addEventListener(type, () => {
      mayBeOld ||= !isOurs()
    })
  listen('copy', data => copy(false, data))
  listen('cut', data => copy(!isReading(), data))
  listen('paste', data => {
    if (!isReading() && data) paste(data)
  })
  screen.on('drawn', showFrame)
  screen.on('sheets', showFrame)
  screen.onKey('Escape', () => {
    hold(null)
    return false
  })

  return {
    copy: { ...COMMON.copy, inReadOnly: true, run: () => copyByCommand(false) },
    cut: { ...COMMON.cut, run: () => copyByCommand(true) },
    paste: { ...COMMON.paste, run: () => pasteByCommand(pasteHeld) },
    pasteValues: {
      label: 'Faqat qiymatlarni qoʻyish',
      icon: 'paste',
      keys: 'Ctrl+Shift+V',
      run: () => pasteByCommand(() => pastePart('values')),
    },
    pasteFormats: { label: 'Faqat formatlar', icon: 'brush', run: () => pastePart('formats') },
    pasteFormulas: { label: 'Formulalar (formatsiz)', icon: 'fx', run: () => pastePart('formulas') },
    pasteTransposed: {
      label: 'Transpozitsiya (qator ↔ ustun)',
      icon: 'replace',
      run: () => pastePart('transpose'),
    },
    pasteSpecial: {
      label: 'Maxsus qoʻyish...',
      tip: 'Maxsus qoʻyish: qiymatlar, formatlar, transpozitsiya',
      menu: () => ['pasteValues', 'pasteFormats', 'pasteFormulas', 'pasteTransposed'],
    },
  }
}

function hasRoom(fitting: boolean): boolean {
  if (!fitting) toast(_t('Bu yerga sigʻmaydi — varaq chetidan uzoqroq katakni tanlang'), 3500)
  return fitting
}
