// How a sheet is printed: paper, fitting, margins, repeated rows, header and footer.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { areaText, wholeLinesUsed } from '../../workbook/areas/areas'
import { PAPERS } from '../../workbook/print/paper'
import type { PageTexts, SheetPrintSettings } from '../../workbook/tool-records'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'
import { planSheet } from './paper-pages'

/**
 * Shows the print settings of the current sheet as a form and stores them as one change. The
 * fields start from sheet.print, and read() turns them back into a settings object. It serves both
 * the page count, where planSheet tries settings that aren't stored yet, and the final answer,
 * where entries it can't read become notices. The object is built anew and replaces the old one,
 * so a setting without a field must be carried over in read(), as heads is, or it gets lost.
 */
type Fit = 'width' | 'page' | 'scale' | 'none'

const MARGINS = {
  normal: { left: 0.7, right: 0.7, top: 0.75, bottom: 0.75, header: 0.3, footer: 0.3 },
  narrow: { left: 0.25, right: 0.25, top: 0.75, bottom: 0.75, header: 0.3, footer: 0.3 },
  wide: { left: 1, right: 1, top: 1, bottom: 1, header: 0.5, footer: 0.5 },
}
type MarginKind = keyof typeof MARGINS

/** So many selected rows at most are repeated. */
const MOST_TITLES = 20

/**
 * Scale wins over fit. With neither, a sheet that has a direction or margins was set up before and
 * keeps its own size, while one without them is offered one page in width: {} gives 'width', {
 * land: false } gives 'none'.
 */
const fitOf = ({ scale, fit, fitH, land, margins }: SheetPrintSettings): Fit => {
  if (scale) return 'scale'
  if (fit) return fitH ? 'page' : 'width'
  return land !== undefined || margins ? 'none' : 'width'
}

/**
 * The left margin alone decides: 0.25 is narrow, 0.7 normal, 1 wide. A file's 0.5 also shows as
 * normal, though its exact margins are kept while the choice isn't touched.
 */
const marginsOf = ({ margins }: SheetPrintSettings): MarginKind => {
  const left = margins?.left ?? MARGINS.normal.left
  return left <= 0.3 ? 'narrow' : left >= 1 ? 'wide' : 'normal'
}

/** Changes the settings of the current sheet; tells whether it is to be printed at once, null when nothing changed. */
export async function pageSetupDialog(screen: SheetScreen): Promise<'print' | 'ok' | null> {
  const { sheet, current, evaluation, selection } = screen
  const before = sheet.print ?? {}
  // The direction that the plan came to is offered when the sheet has none of its own; without a
  // plan it is upright.
  const automatic = planSheet(screen, current)?.plan.paper.land ?? false
  const land = dropDown(
    [
      ['0', _t('Kitob (tik)')],
      ['1', _t('Albom (yotiq)')],
    ],
    (before.land ?? automatic) ? '1' : '0',
  )
  const paper = dropDown(
    PAPERS.map(([number, name]) => [String(number), name]),
    String(before.paper ?? 9),
  )
  // A list left without a choice, as by a paper number that PAPERS lacks, falls back to 9.
  if (!paper.value) paper.value = '9'
  const fit = dropDown<Fit>(
    [
      ['width', _t('Kenglik boʻyicha 1 sahifaga')],
      ['page', _t('Hammasini 1 sahifaga')],
      ['scale', _t('Masshtab (%)')],
      ['none', _t('Oʻz oʻlchamida')],
    ],
    fitOf(before),
  )
  const scale = h('input', { class: 'inp', type: 'number', min: 10, max: 400, value: before.scale ?? 100 })
  const scaleField = field(_t('Masshtab (%)'), scale)
  const margins = dropDown<MarginKind>(
    [
      ['normal', _t('Oddiy##margins')],
      ['narrow', _t('Tor##margins')],
      ['wide', _t('Keng##margins')],
    ],
    marginsOf(before),
  )
  // read() compares with this to tell whether the margins were chosen anew.
  const marginsBefore = margins.value

  const text = (value = '', more: Record<string, unknown> = {}) =>
    h('input', { class: 'inp', value, spellcheck: 'false', ...more })
  const titles = text(before.titleRows, { placeholder: _t('masalan: 1:1') })
  const area = text(before.area, { placeholder: _t('butun varaq') })
  const button = (label: string, run: () => void) =>
    h('button', { type: 'button', class: 'pbtn', onclick: run }, label)
  const chosen = wholeLinesUsed(selection, evaluation.extent(current))
  const takeRows = () => {
    const { r1, r2 } = chosen
    // Rows count from 0 inside and from 1 in the text: rows 0 to 2 become 1:3. A value set by code
    // fires no change event, so the count is called by hand.
    titles.value = `${r1 + 1}:${Math.min(r2, r1 + MOST_TITLES) + 1}`
    count()
  }
  const takeArea = () => {
    area.value = areaText(chosen)
    count()
  }

  const header = edgeFields(_t('Yuqori kolontitul (chap · markaz · oʻng)'), before.header)
  const footer = edgeFields(_t('Pastki kolontitul (chap · markaz · oʻng)'), before.footer)
  // Until a field has had the focus, codes go into the middle of the footer.
  let last: HTMLInputElement | undefined = footer.inputs[1]
  for (const input of [...header.inputs, ...footer.inputs])
    input.addEventListener('focus', () => {
      // Pressing a code button moves the focus away, so the field has to be remembered before
      // that.
      last = input
    })
  const code = (label: string, sign: string) =>
    button(label, () => {
      // Replaces the selected text, or inserts at the cursor, and leaves the cursor behind the
      // code, so that several can be pressed in a row.
      last?.setRangeText(sign, last.selectionStart ?? 0, last.selectionEnd ?? 0, 'end')
      last?.focus()
    })
  const grid = tick(_t('Setka chiziqlarini chop etish'), before.grid === true)
  const centred = tick(_t('Sahifa oʻrtasiga joylash'), before.hc === true)
  const pages = h('p', { class: 'hint', role: 'status' })

  const body = h(
    'div',
    { class: 'tool-dialog page-setup' },
    field(_t('Yoʻnalish##page'), land),
    field(_t('Qogʻoz'), paper),
    field(_t('Sigʻdirish'), fit),
    scaleField,
    field(_t('Hoshiyalar'), margins),
    h(
      'div',
      { class: 'wide with-button' },
      field(_t('Har sahifada takrorlanadigan qatorlar'), titles),
      button(_t('Belgilangan qatorlar'), takeRows),
    ),
    h(
      'div',
      { class: 'wide with-button' },
      field(_t('Chop etish maydoni'), area),
      button(_t('Belgilangan qism'), takeArea),
    ),
    header.element,
    footer.element,
    h(
      'div',
      { class: 'wide page-codes' },
      _t('Qoʻshish:'),
      code(_t('Sahifa raqami'), '&P'),
      code(_t('Sahifalar soni'), '&N'),
      code(_t('Sana'), '&D'),
      code(_t('Varaq nomi'), '&A'),
      code(_t('Fayl nomi'), '&F'),
    ),
    h('div', { class: 'wide page-ticks' }, grid.element, centred.element),
    h('div', { class: 'wide' }, pages),
  )
  // Change events bubble, so one listener on the body hears every field in it.
  body.addEventListener('change', count)
  count()

  const answer = await modal<'print' | 'ok' | null>(_t('Sahifa sozlamalari'), body, [
    { label: _t('Bekor qilish'), value: null },
    { label: _t('Koʻrib chiqish'), value: 'print' },
    { label: 'OK', value: 'ok', primary: true },
  ])
  screen.focus()
  if (!answer) return null
  const wrong: string[] = []
  // The inputs keep their values after the dialog is closed, so reading them here still works.
  const settings = read(wrong)
  for (const notice of wrong) toast(notice, 3500)
  return changeWorkbook(screen, () => {
    sheet.print = settings
    delete sheet.luggage?.upright
  })
    ? answer
    : null

  /** Says how many pages it will be. */
  function count(): void {
    scaleField.hidden = fit.value !== 'scale'
    // The notices go into an array nobody reads: a half-typed entry shouldn't raise a toast at
    // each count.
    const n = planSheet(screen, current, read([]))?.plan.pages.length ?? 0
    pages.textContent = _t('{n} sahifa', { n })
  }

  /** What can't be read is told and stays as it was. */
  function read(wrong: string[]): SheetPrintSettings {
    // An empty field gives 0, which becomes 100 below; other values are held between 10 and 400,
    // so 5 becomes 10 and 900 becomes 400.
    const percent = Number(scale.value)
    // Dollar signs are dropped: $1:$2 reads as 1:2. A single row such as 3 is stored as 3:3.
    const rows = /^(\d+)(?::(\d+))?$/.exec(titles.value.trim().replaceAll('$', ''))
    const part = area.value.trim().replaceAll('$', '').toUpperCase()
    const isArea = /^[A-Z]{1,3}[1-9]\d*(?::[A-Z]{1,3}[1-9]\d*)?$/.test(part)
    if (!rows && titles.value.trim()) wrong.push(_t('Qatorlar notoʻgʻri: {v}', { v: titles.value }))
    if (!isArea && part) wrong.push(_t('Maydon notoʻgʻri: {v}', { v: area.value }))
    const titleRows = rows
      ? `${rows[1]}:${rows[2] ?? rows[1]}`
      : titles.value.trim()
        ? before.titleRows
        : undefined
    // Three cases, as for the rows above: a readable area is taken, an unreadable one leaves the
    // old, an empty field removes it.
    const printed = isArea ? part : part ? before.area : undefined
    const [top, bottom] = [header.texts(), footer.texts()]
    // Paper 9 and unticked boxes are left out, as missing keys read the same. For 'none' neither
    // fit nor scale is written; land and margins always are, and by them fitOf finds 'none' again.
    return {
      land: land.value === '1',
      ...(paper.value !== '9' && { paper: Number(paper.value) }),
      ...(fit.value === 'width' && { fit: true, fitW: 1, fitH: 0 }),
      ...(fit.value === 'page' && { fit: true, fitW: 1, fitH: 1 }),
      ...(fit.value === 'scale' && { scale: Math.min(400, Math.max(10, percent || 100)) }),
      // Margins of a file are kept to the hair.
      margins:
        before.margins && margins.value === marginsBefore
          ? before.margins
          : MARGINS[margins.value as MarginKind],
      ...(titleRows && { titleRows }),
      ...(printed && { area: printed }),
      ...(top && { header: top }),
      ...(bottom && { footer: bottom }),
      ...(grid.box.checked && { grid: true }),
      ...(centred.box.checked && { hc: true }),
      ...(before.heads && { heads: true }),
    }
  }
}

function edgeFields(label: string, texts: PageTexts = {}) {
  // The label names all three places.
  const [, edge = label, places = ''] = /^(.*?)\s*\((.*)\)$/.exec(label) ?? []
  const names = places.split(' · ')
  const inputs = [texts.l, texts.c, texts.r].map((value, i) =>
    h('input', { class: 'inp', value: value ?? '', 'aria-label': `${edge}: ${names[i] ?? i + 1}` }),
  )
  return {
    inputs,
    element: h('div', { class: 'wide page-edge' }, field(label, ...inputs)),
    texts(): PageTexts | undefined {
      const [l = '', c = '', r = ''] = inputs.map(({ value }) => value)
      // Three empty places give undefined, and read() then stores no header or footer at all.
      return l || c || r ? { l, c, r } : undefined
    },
  }
}
