// The dialogs that number pages and put a watermark behind their words.
import { parseRange } from '../../print/page-range'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { PdfScreen } from '../screen/screen'
import { today } from '../tools/today'
import { acrossPage, type NumberKind, type NumberPlace, numberPlace, numberText } from './numbers'
import { stampPages } from './stamp-pages'

/**
 * Both dialogs go on only when this gives true, the value of the second button.
 */
const ask = (title: string, body: HTMLElement) =>
  modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻllash'), value: true, primary: true },
  ])

const textField = (value: string, attributes = {}) => h('input', { class: 'inp', value, ...attributes })
const numberField = (value: number, min: number, max?: number) =>
  h('input', { class: 'inp', type: 'number', value, min, max })

/**
 * Starts with the whole document, such as 1-12 for twelve pages. The callers read it after the
 * dialog has closed, so a wrong range ends the work with a toast and the dialog has to be opened
 * again.
 */
function pagesField(screen: PdfScreen) {
  const count = screen.view.pages.length
  const input = textField(`1-${count}`)
  return {
    row: field(_t('Sahifalar'), input),
    /** Null after telling what is wrong. */
    read(): number[] | null {
      const pages = parseRange(input.value, count)
      if (!pages) toast(_t('Sahifalar notoʻgʻri kiritildi'), 3000)
      return pages
    },
  }
}

export async function numbersDialog(screen: PdfScreen): Promise<void> {
  const count = screen.view.pages.length
  const title = _t('Sahifa raqami va kolontitul')
  const kind = dropDown<NumberKind>([
    ['page', _t('Sahifa raqami')],
    ['document', _t('Bates raqamlash (hujjat raqami)')],
    ['own', _t('Oʻz matni (kolontitul)')],
  ])
  const named = _t('Sahifa {n} / {N}')
  // The value of each choice is the pattern itself and its label an example of it: with 12 pages
  // "{n} / {N}" is offered as "1 / 12". The pattern with a word in it is translated first, so that
  // word is stamped in the language of the user.
  const format = dropDown(
    ['{n}', '{n} / {N}', named, '- {n} -'].map(text => [
      text,
      text === '{n}' ? '1, 2, 3' : text.replace('{n}', '1').replace('{N}', `${count}`),
    ]),
  )
  const prefix = textField(`${_t('HUJJAT')}-`)
  const digits = numberField(6, 3, 10)
  const own = textField('', { placeholder: _t('Masalan: Shartnoma № 15 — {sana} — {n}-sahifa') })
  const place = dropDown<NumberPlace>([
    ['bc', _t('Pastda, oʻrtada')],
    ['br', _t('Pastda, oʻngda')],
    ['bl', _t('Pastda, chapda')],
    ['tc', _t('Tepada, oʻrtada')],
    ['tr', _t('Tepada, oʻngda')],
    ['tl', _t('Tepada, chapda')],
  ])
  const size = numberField(10, 6, 36)
  const start = numberField(1, 0)
  const pages = pagesField(screen)
  // The keys are the values of the kind field, and show relies on that: a kind without a list here
  // would hide all these rows.
  const rows = {
    page: [field(_t('Shakli##raqam'), format)],
    document: [field(_t('Old qoʻshimcha'), prefix), field(_t('Raqam uzunligi'), digits)],
    own: [field(_t('Matn ({n} — sahifa, {N} — jami, {sana} — bugungi sana)'), own)],
  }
  // Rows are hidden and not removed, so what was typed for one kind is still there after switching
  // to another and back.
  const show = () => {
    for (const [name, list] of Object.entries(rows)) for (const row of list) row.hidden = name !== kind.value
  }
  // Document numbers move to the lower right, but only from the lower middle, where the field
  // starts. Another place that the user has picked stays, and switching the kind back doesn't undo
  // the move.
  kind.addEventListener('change', () => {
    show()
    if (kind.value === 'document' && place.value === 'bc') place.value = 'br'
  })
  show()
  const body = h(
    'div',
    { class: 'stamp-form' },
    field(_t('Turi'), kind),
    Object.values(rows).flat(),
    field(_t('Joyi'), place),
    field(_t('Shrift oʻlchami'), size),
    field(_t('Boshlangʻich raqam'), start),
    pages.row,
  )
  if (!(await ask(title, body))) return
  const chosen = pages.read()
  if (!chosen) return
  // The limits of a number input don't stop typed values, so they are bounded again here. For the
  // digits an empty field or 0 gives 6, 15 gives 12 and -3 gives 1. For the start an empty field
  // or -5 gives 0.
  const numbering = {
    kind: kind.value as NumberKind,
    format: kind.value === 'own' ? own.value : format.value,
    prefix: prefix.value,
    digits: Math.min(12, Math.max(1, Number.parseInt(digits.value, 10) || 6)),
    start: Math.max(0, Number.parseInt(start.value, 10) || 0),
  }
  // An empty field gives 10, 50 becomes 36 and 3 becomes 6. Fractions such as 7.5 are kept, unlike
  // in the two numbers above.
  const points = Math.min(36, Math.max(6, Number(size.value) || 10))
  // Taken once before the pages are stamped, so that all of them bear the same date.
  const date = today()
  await stampPages(screen, title, chosen, {
    ink: { color: '#111827' },
    // The total is the number of chosen pages, not of the whole document: 5 when pages 3 to 7 are
    // chosen.
    textAt: at => numberText(numbering, at, chosen.length, date),
    // The width comes for letters of size 1 and is scaled here: 2.5 at 10 points makes 25.
    placeAt: (page, { width }) => ({
      ...numberPlace(place.value as NumberPlace, page, width * points, points),
      size: points,
    }),
  })
}

export async function watermarkDialog(screen: PdfScreen): Promise<void> {
  const title = _t('Suv belgisi')
  const text = textField(_t('NUSXA'))
  const color = dropDown([
    ['#64748b', _t('Kulrang')],
    ['#b91c1c', _t('Qizil')],
    ['#1d4ed8', _t('Koʻk')],
  ])
  const angle = dropDown([
    ['45', _t('Qiya (45°)')],
    ['0', _t('Gorizontal')],
  ])
  // In percent; it is divided by 100 below, so the first value of 18 becomes an opacity of 0.18.
  const opacity = h('input', { type: 'range', min: 5, max: 60, value: 18 })
  const pages = pagesField(screen)
  const body = h(
    'div',
    { class: 'stamp-form' },
    field(_t('Matn'), text),
    field(_t('Rangi'), color),
    field(_t('Burchagi'), angle),
    field(_t('Shaffoflik'), opacity),
    pages.row,
  )
  // Cancelling gives false and a blank text an empty string; both end here without a message. The
  // pages are read only after that, so a cancelled dialog doesn't complain about its range.
  const written = (await ask(title, body)) && text.value.trim()
  const chosen = written ? pages.read() : null
  if (!written || !chosen) return
  await stampPages(screen, title, chosen, {
    ink: { color: color.value, opacity: Number(opacity.value) / 100 },
    textAt: () => written,
    // The values of the list are strings, so the angle is compared as one: true for the slanted
    // text, false for the level one.
    placeAt: (page, { width }) => acrossPage(page, width, angle.value === '45'),
  })
}
