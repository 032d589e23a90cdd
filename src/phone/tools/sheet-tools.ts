// The spreadsheet in the hand.

import { chartButtons } from '../../charts/kinds'
import { $ } from '../../shell/base/dom'
import { published } from '../../shell/base/publish'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import type { EditorTools } from '../bars/editor-bars'
import { sheetEntry } from '../bars/entry-bar'
import { aboutTool, alphabetCategories, fileTools } from './shared-tools'

/** In percent. */
const ZOOM_STEP = 20
/**
 * Taken only in place of exactly 100: a sheet that stands at 90 when ready runs stays at 90.
 */
const PHONE_ZOOM = 120

/** The control keeps within its limits, 50 and 200. */
function zoomTo(wanted: (now: number) => number): void {
  // Looked up at each call, so the tools can be built before the control exists. Without it,
  // zooming does nothing.
  const range = $<HTMLInputElement>('#zoomRange')
  if (!range) return
  // The range input itself clamps what it is given: 190 and a step of 20 ask for 210 and get 200,
  // 60 less 20 asks for 40 and gets 50. Callers can add and subtract without a check.
  range.valueAsNumber = wanted(range.valueAsNumber)
  // A value set by a script fires no event, so whoever listens to the control would not hear of
  // the new zoom. It bubbles, as a real input does, to reach listeners further up.
  range.dispatchEvent(new Event('input', { bubbles: true }))
}

/**
 * sheetEntry runs as soon as this is called, while ready and the act functions wait for their
 * caller. ready does nothing outside the phone's layout. With pdf false, fileTools leaves out the
 * row that sends a PDF and gives five. fnCat stands four times and is told apart by value, so cmd
 * alone doesn't identify a row. The chart tools come from chartButtons: a kind added there appears
 * here by itself, and its label is translated only at this point.
 */
export const phoneSheetTools = (): EditorTools => ({
  kind: 'sheet',
  moreTitle: _t('Jadval'),
  more: [
    ...fileTools(_t('Excel fayli sifatida saqlash (.xlsx)'), { pdf: false }),
    '-',
    { cmd: 'find', label: _t('Topish') },
    { cmd: 'addSheet', label: _t('Yangi varaq'), edits: true },
    { cmd: 'pageSetup', label: _t('Sahifa sozlamalari'), edits: true },
    '-',
    aboutTool(),
  ],
  tip: _t(
    '**Katakka bir marta bosing** — tanlanadi. **Yana bir marta bosing** — yozishni boshlaysiz (yoki yuqoridagi qatorga yozing).\nPastdagi tugmalar: rang, yigʻindi, saralash, diagramma. **⋮** — saqlash va yuborish.',
  ),
  entry: sheetEntry(),
  // Cells at 100 % are small for a finger.
  ready: () => isPhone() && zoomTo(now => (now === 100 ? PHONE_ZOOM : now)),
  categories: [
    {
      name: _t('Katak'),
      tools: [
        {
          // The hook is asked for at the press, so the editor may publish it after these tools are
          // built. Until it does, the button does nothing.
          act: () => published<() => void>('KelvaraEditCell')?.(),
          icon: 'pen',
          label: _t('Yozish##cell'),
        },
        { cmd: 'bold', label: _t('Qalin') },
        { cmd: 'italic', label: _t('Kursiv') },
        { cmd: 'underline', label: _t('Tagiga chiziq') },
        { cmd: 'fillMenu', label: _t('Katak rangi') },
        { cmd: 'colorMenu', label: _t('Harf rangi') },
        { cmd: 'alignLeft', label: _t('Chapga') },
        { cmd: 'alignCenter', label: _t('Markazga') },
        { cmd: 'alignRight', label: _t('Oʻngga') },
        { cmd: 'wrap', label: _t('Koʻchirish##wrap') },
        { cmd: 'merge', label: _t('Birlashtirish') },
        { cmd: 'borderMenu', label: _t('Chegara') },
        { list: 'fontSize', title: _t('Harf oʻlchami'), sign: 'A', label: _t('Oʻlcham') },
      ],
    },
    {
      name: _t('Son'),
      tools: [
        { list: 'numFmt', title: _t('Son formati'), sign: '123', label: _t('Format') },
        { cmd: 'currencyMenu', label: _t('Soʻm / pul') },
        { cmd: 'fmtPercent', label: _t('Foiz') },
        { cmd: 'fmtThousand', label: _t('Xonalar') },
        { cmd: 'decInc', label: _t('Kasr +') },
        { cmd: 'decDec', label: _t('Kasr −') },
        { cmd: 'numFormat', sign: '#,0', label: _t('Son formati...') },
      ],
    },
    {
      name: _t('Formula'),
      tools: [
        { cmd: 'autoSum', label: _t('Yigʻindi') },
        { cmd: 'sumMenu', label: _t('Oʻrtacha, max...') },
        { cmd: 'insertFn', label: _t('Funksiya') },
        { cmd: 'insertDate', label: _t('Bugungi sana') },
        { cmd: 'namesMgr', label: _t('Nomlar') },
        { cmd: 'fnCat', value: 'math', label: _t('Matematik') },
        { cmd: 'fnCat', value: 'logic', label: _t('Mantiqiy') },
        { cmd: 'fnCat', value: 'text', label: _t('Matn##functions') },
        { cmd: 'fnCat', value: 'date', label: _t('Sana##functions') },
      ],
    },
    {
      name: _t('Qator, ustun'),
      tools: [
        { cmd: 'insertMenu', label: _t('Qoʻshish##rows') },
        { cmd: 'deleteMenu', label: _t('Oʻchirish') },
        { cmd: 'clearMenu', label: _t('Tozalash') },
        { cmd: 'freezeMenu', label: _t('Qotirish') },
      ],
    },
    {
      name: _t('Maʼlumotlar'),
      tools: [
        { cmd: 'cfMenu', label: _t('Shartli formatlash') },
        { cmd: 'dvMenu', label: _t('Tekshirish##dv') },
        { cmd: 'pivot', label: _t('Yigʻma jadval') },
        { cmd: 'pivotRefresh', label: _t('Yigʻma jadvalni yangilash') },
        { cmd: 'protect', label: _t('Varaqni himoyalash') },
        { cmd: 'unlockCells', label: _t('Himoyasiz kataklar') },
      ],
    },
    {
      name: _t('Saralash'),
      tools: [
        { cmd: 'sortAsc', label: _t('A → Z') },
        { cmd: 'sortDesc', label: _t('Z → A') },
        { cmd: 'sortDialog', label: _t('Saralash...') },
        { cmd: 'filter', label: _t('Filtr') },
        { cmd: 'dedupe', label: _t('Takrorlar') },
        { cmd: 'find', label: _t('Topish') },
      ],
    },
    {
      name: _t('Diagramma'),
      tools: chartButtons.map(({ cmd, label }) => ({ cmd, label: _t(label) })),
    },
    ...alphabetCategories(),
    {
      name: _t('Koʻrinish'),
      tools: [
        { act: () => zoomTo(now => now + ZOOM_STEP), icon: 'plus', label: _t('Kattalashtirish') },
        { act: () => zoomTo(now => now - ZOOM_STEP), icon: 'minus', label: _t('Kichraytirish') },
        { cmd: 'gridlines', label: _t('Setka') },
        { cmd: 'showFormulas', label: _t('Formulalar') },
      ],
    },
  ],
})
