// Turns the texts of cells into another alphabet. People may type on while a service is asked: a cell whose text changed
// meanwhile is left as it is.

import { MAXC, MAXR } from '../../formula/addresses'
import { isSeries } from '../../language/scripts/codes'
import { conversionCommands, foreignStays } from '../../language/scripts/conversion-commands'
import { convertTogether, type Target, type Via } from '../../language/scripts/convert'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { cellAt, forCells, isFormula, setText } from '../../workbook/cells'
import { turnTextsBeside } from '../../workbook/references/turned-texts'
import { literal } from '../../workbook/values/literal'
import { plainText } from '../../workbook/values/typed-value'
import type { CellArea } from '../../workbook/workbook'
import { isSingle } from '../grid/places/merges'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { otherResults, resultsOf } from './formula-results'

/** Whoever keeps the workbook and tells in the title bar how it is kept. */
interface Keeping {
  snapshot(reason: string): Promise<unknown>
  status(): void
}

export const textConversion = (keeping: Keeping): CommandTable =>
  conversionCommands((screen, target) => convertTexts(screen, target, keeping))

async function convertTexts(screen: SheetScreen, target: Target, keeping: Keeping): Promise<void> {
  const { sheet, selection } = screen
  const area: CellArea = isSingle(sheet.merges, selection) ? { r1: 0, c1: 0, r2: MAXR, c2: MAXC } : selection
  const found: { r: number; c: number; v: string; text: string }[] = []
  const hidden = screen.evaluation.filteredRows(screen.current)
  forCells(sheet, area, ({ v }, r, c) => {
    if (hidden.has(r)) return
    const text = isFormula(v) ? null : literal(v)
    if (
      v &&
      typeof text === 'string' &&
      text &&
      !isSeries(text, cellAt(sheet, r, c - 1)?.v, cellAt(sheet, r, c + 1)?.v)
    )
      found.push({ r, c, v, text })
  })
  const beside = new Set<string>()
  turnTextsBeside(screen.workbook, sheet, area, text => {
    beside.add(text)
    return text
  })
  if (found.length === 0 && beside.size === 0) {
    toast(_t('Oʻgiriladigan matn topilmadi'))
    return
  }
  if (!screen.canEdit(area)) return
  showText('saveStatus', _t('Oʻgirilmoqda...'))
  keeping
    .snapshot('Lotin/kirill oʻgirishdan oldin')
    .catch(error => console.error('No version was kept', error))
  // The cells above and below tell the language of a short one, then those beside it. A word is the same in all its column.
  const words = new Map(
    found.map(({ r, c, text }) => [`${c} ${text}`, { text, near: [`column ${c}`, `row ${r}`] }]),
  )
  const { texts, via, keepsForeign } = await convertTogether(
    [...words.values(), ...[...beside].map(text => ({ text }))],
    target,
  )
  const answers = new Map([...words.keys()].map((key, at) => [key, texts[at]]))
  const inCell = ({ c, text }: { c: number; text: string }) => answers.get(`${c} ${text}`) ?? text
  const turned = new Map([...beside].map((text, at) => [text, texts[words.size + at] ?? text]))
  // Formulas name what the cells say; where a word stands in two languages, they follow the one that turns.
  for (const cell of found) turned.set(cell.text, cell.text)
  for (const cell of found) if (inCell(cell) !== cell.text) turned.set(cell.text, inCell(cell))
  const turn = (text: string): string => turned.get(text) ?? text
  // Undo may have put another sheet in the place of this one.
  const now = screen.workbook.sheets.find(({ name }) => name === sheet.name)
  const changed = found.flatMap(cell => {
    const { r, c, v, text } = cell
    const converted = inCell(cell)
    const same = now && cellAt(now, r, c)?.v === v
    return same && converted !== text
      ? [{ r, c, v: v.startsWith("'") ? `'${converted}` : plainText(converted) }]
      : []
  })
  if (now && (changed.length > 0 || beside.size > 0)) {
    const before = resultsOf(screen)
    const isMade = changeWorkbook(screen, () => {
      for (const { r, c, v } of changed) setText(now, r, c, v)
      turnTextsBeside(screen.workbook, now, area, turn)
    })
    const other = isMade ? otherResults(before, resultsOf(screen), turned) : []
    if (other.length > 0 && !(await accepts(other))) {
      screen.undo()
      keeping.status()
      return
    }
  }
  keeping.status()
  toast(done(target, via, changed.length) + (keepsForeign ? `. ${foreignStays()}` : ''))
}

/** Formulas may compare with texts that stay as they are, in other sheets or files. */
const accepts = (places: readonly string[]): Promise<boolean> =>
  confirm(
    _t('Formulalar natijasi oʻzgardi'),
    _t(
      '{n} ta formula endi boshqa natija beradi, chunki oʻgirilmagan matnlar bilan solishtiradi: {places}. Oʻgirilgani qolsinmi?',
      { n: places.length, places: places.slice(0, 5).join(', ') + (places.length > 5 ? '…' : '') },
    ),
    _t('Qolsin'),
  )

function done(target: Target, via: Via, n: number): string {
  if (target === 'new') return _t('{n} ta katak yangi alifboga oʻgirildi', { n })
  if (target === 'old') return _t('{n} ta katak amaldagi lotin alifbosiga oʻgirildi', { n })
  const text =
    target === 'cyr'
      ? _t('{n} ta katak kirillga oʻgirildi', { n })
      : _t('{n} ta katak lotinga oʻgirildi', { n })
  return `${text} (${via === 'api' ? _t('onlayn xizmat') : _t('internetsiz')})`
}
