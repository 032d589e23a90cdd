// The fields of the print dialog, and what the user chose in them.
import { PAPER_MM, type PaperName } from '../../office/paper-sizes'
import { h } from '../../shell/base/dom'
import type { NativePrint } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { PER_SIDE, type PerSide, type Size } from '../layout/sides'
import { parseRange } from '../page-range'
import type { PrintRequest } from './request'

type Printers = Awaited<ReturnType<NonNullable<NativePrint['printers']>>>

/** One side, both sides turned by the printer like a book or a notepad, or both sides with sheets put back by hand. */
export type BothSides = 'one' | 'book' | 'notepad' | 'hand'

export interface Choices {
  deviceName: string
  copies: number
  color: boolean
  /** Counted from 0; null when the typed text names none. */
  pages: number[] | null
  perSide: PerSide
  sides: BothSides
  /**
   * In points; undefined keeps the paper of the document.
   */
  paper: Size | undefined
  /**
   * Undefined leaves the direction to the page.
   */
  lying: boolean | undefined
  safeEdge: boolean
}

export interface ChoiceFields {
  element: HTMLElement
  scope: HTMLSelectElement
  read(): Choices
  /** The pages that there are now, and the one that the user is on. */
  setPages(count: number, current: number | undefined): void
  focusRange(): void
}

/**
 * A point is 1/72 inch, and an inch is 25.4 mm.
 */
const POINTS_PER_MM = 72 / 25.4
const MOST_COPIES = 999

/**
 * For 210 by 297 mm this gives about 595.28 by 841.89 points.
 */
export const paperPoints = (name: PaperName): Size => {
  const [width, height] = PAPER_MM[name]
  return [width * POINTS_PER_MM, height * POINTS_PER_MM]
}

/**
 * Builds the controls once and keeps the choices in them: `read` works them out afresh at each
 * call. Until `setPages` has told the number of pages, "all" means an empty list.
 */
export function choiceFields({ kind, scopes = [] }: PrintRequest, printers: Printers): ChoiceFields {
  let count = 0
  let here: number | undefined
  // Slides and PDFs start out on A4 with the edges kept free, other kinds on the paper of the
  // document.
  const fitted = kind === 'slides' || kind === 'pdf'

  const printer = dropDown(
    printers.map(({ name, displayName }) => [name, displayName || name]),
    printers.find(({ isDefault }) => isDefault)?.name,
  )
  // The added option is only a text to read. Disabling the field is what makes `read` give '' as
  // the device name instead of that text.
  if (printers.length === 0) {
    printer.append(h('option', null, _t('Printer topilmadi')))
    printer.disabled = true
  }
  // The limits here guide the control but do not stop other values from being typed, so `read`
  // applies them again.
  const copies = h('input', { class: 'inp', type: 'number', min: 1, max: MOST_COPIES, value: 1 })
  const scope = dropDown(scopes.map(({ k, t }) => [k, t]))
  const which = dropDown<'all' | 'this' | 'range'>(
    [
      ['all', _t('Hamma sahifalar')],
      ['this', _t('Shu sahifa')],
      ['range', _t('Tanlangan sahifalar')],
    ],
    undefined,
    { 'aria-label': _t('Sahifalar') },
  )
  const range = h('input', {
    class: 'inp',
    placeholder: _t('masalan: 1-3, 7'),
    'aria-label': _t('Tanlangan sahifalar'),
    autocomplete: 'off',
    spellcheck: 'false',
  })
  const perSide = dropDown<PerSide>(
    PER_SIDE.map(n => [n, n === 'booklet' ? _t('Kitobcha') : _t('{n} sahifa', { n: Number(n) })]),
  )
  const sides = dropDown<BothSides>([
    ['one', _t('Bir tomoniga')],
    ['book', _t('Ikki tomoniga, kitobdek ochiladi')],
    ['notepad', _t('Ikki tomoniga, bloknotdek ochiladi')],
    ['hand', _t('Ikki tomoniga, qogʻoz qoʻlda agʻdariladi')],
  ])
  const paper = dropDown<PaperName | 'own'>(
    [['own', _t('Hujjatdagidek')], ...Object.keys(PAPER_MM).map(name => [name as PaperName, name] as const)],
    fitted ? 'A4' : 'own',
  )
  const way = dropDown<'auto' | 'upright' | 'lying'>([
    ['auto', _t('Sahifaga qarab')],
    ['upright', _t('Kitob (tik)')],
    ['lying', _t('Albom (yotiq)')],
  ])
  const safeEdge = tick(_t('Chetlari qirqilmasin'), fitted, {
    'data-tip': _t('Printer yeta olmaydigan chetlar boʻsh qoladi'),
  })
  const color = tick(_t('Rangli'), true)

  const element = h(
    'div',
    { class: 'print-choices' },
    h(
      'div',
      { class: 'print-pair narrow-second' },
      field(_t('Printer'), printer),
      field(_t('Nusxalar'), copies),
    ),
    scopes.length > 0 && field(_t('Nima chop etiladi'), scope),
    field(_t('Sahifalar'), which, range),
    h('div', { class: 'print-pair' }, field(_t('Qogʻoz'), paper), field(_t('Yoʻnalish##page'), way)),
    field(_t('Varaqning bir tomonida'), perSide),
    field(_t('Qogʻoz tomonlari'), sides),
    h('div', { class: 'print-ticks' }, safeEdge.element, color.element),
  )

  /** Shows only what counts with the rest. */
  const settle = () => {
    range.hidden = which.value !== 'range'
    const isBooklet = perSide.value === 'booklet'
    // A direction cannot be chosen for a booklet, nor for single pages on the document's own
    // paper. `read` looks at this flag and then gives undefined, whatever the field still shows.
    way.disabled = isBooklet || (perSide.value === '1' && paper.value === 'own')
  }
  // Settles first, because a field that is still hidden cannot take the focus.
  which.addEventListener('input', () => {
    settle()
    if (!range.hidden) range.focus()
  })
  // Folded sheets are printed on both sides.
  perSide.addEventListener('input', () => {
    // By hand is also both sides, so that choice is left alone. This runs before the event bubbles
    // up to `element`, so `settle` sees the result.
    if (perSide.value === 'booklet' && sides.value !== 'hand') sides.value = 'book'
  })
  // Input events bubble, so one listener serves all the fields. Values set by code raise no event,
  // hence the direct calls of `settle`.
  element.addEventListener('input', settle)
  settle()

  // The list counts from 0 while `here` counts from 1: on page 3, "this" gives [2]. A range is
  // read against the current count.
  function pages(): number[] | null {
    if (which.value === 'range') return parseRange(range.value, count)
    if (which.value === 'this' && here) return [here - 1]
    return Array.from({ length: count }, (_, at) => at)
  }

  return {
    element,
    scope,
    setPages(now, current) {
      count = now
      // A page beyond the new end is forgotten. This happens when another part with fewer pages is
      // chosen.
      here = current && current <= now ? current : undefined
      const choice = which.querySelector<HTMLOptionElement>('[value="this"]')
      // With a single page "this" would say the same as "all", so it is offered from two pages on.
      if (choice) choice.hidden = choice.disabled = !here || now < 2
      // The option may go away while it is chosen; the choice then falls back to all pages.
      if (which.value === 'this' && choice?.disabled) which.value = 'all'
      settle()
    },
    focusRange: () => range.focus(),
    // Copies are rounded and held between 1 and 999: '2.6' gives 3, an empty field 1, and 5000
    // gives 999.
    read: () => ({
      deviceName: printer.disabled ? '' : printer.value,
      copies: Math.min(MOST_COPIES, Math.max(1, Math.round(Number(copies.value)) || 1)),
      color: color.box.checked,
      pages: pages(),
      perSide: perSide.value as PerSide,
      sides: sides.value as BothSides,
      paper: paper.value === 'own' ? undefined : paperPoints(paper.value as PaperName),
      lying: way.disabled || way.value === 'auto' ? undefined : way.value === 'lying',
      safeEdge: safeEdge.box.checked,
    }),
  }
}
