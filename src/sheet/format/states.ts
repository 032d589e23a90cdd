// The ribbon shows how the active cell looks and what is switched on for the sheet. Controls are found by their
// ids; one that isn't there is passed over.
import { $ } from '../../shell/ui/dom'
import { fmtKind } from '../model/values/display'
import type { CellStyle } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'
import { activeStyle } from './style-selection'

export function switchControl(id: string, on: boolean): void {
  const control = $(`#${id}`)
  control?.classList.toggle('on', on)
  control?.setAttribute('aria-pressed', String(on))
}

export function startStates(screen: SheetScreen): void {
  screen.on('states', () => showStates(screen))
}

export function showStates(screen: SheetScreen): void {
  const style = activeStyle(screen)
  const { sheet, active, showFormulas } = screen
  const { b, i, u, st, al, va, wrap, ff = 'Calibri', fs = 11 } = style
  const merged = sheet.merges.some(({ r1, c1 }) => r1 === active.r && c1 === active.c)
  const states: Record<string, unknown> = {
    bBold: b,
    bItalic: i,
    bUnder: u,
    bStrike: st,
    bAL: al === 'left',
    bAC: al === 'center',
    bAR: al === 'right',
    bVTop: va === 't',
    bVMid: va === 'm',
    bVBot: va !== 't' && va !== 'm',
    bWrap: wrap,
    bMerge: merged,
    bFilter: sheet.filter,
    bGrid: !sheet.gridOff,
    bShowF: showFormulas,
    bProtect: sheet.protect?.on,
    qFreeze: sheet.freezeR || sheet.freezeC,
  }
  for (const [id, on] of Object.entries(states)) switchControl(id, Boolean(on))
  showChoice('fontFamily', ff)
  showChoice('fontSize', String(fs))
  showChoice('numFmt', listedKind(style))
}

/** A code of its own shows as the kind that comes closest. */
function listedKind(style: CellStyle): string {
  const kind = fmtKind(style)
  return style.nf && (kind === 'number' || kind === 'general') ? 'number' : kind
}

/** Chooses a value in a list; one that a file brought joins it. */
export function showChoice(id: string, value: string): void {
  const list = $<HTMLSelectElement>(`#${id}`)
  if (!list) return
  if (![...list.options].some(option => option.value === value)) list.add(new Option(value, value))
  list.value = value
}
