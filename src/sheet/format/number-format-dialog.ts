// The dialog for number formats: a category, a few options, and a sample that follows every change.
import { NumFmt } from '../../formula/number-format'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { DEC, TH } from '../../workbook/values/display'
import type { SheetScreen } from '../screen/screen'
import { type Category, choiceOf, codeFor, type FormatChoice, LISTS, usedCodes } from './format-codes'
import { activeStyle, applyFormatCode } from './style-selection'

const categories = (): readonly (readonly [Category, string])[] => [
  ['general', _t('Umumiy##fmt')],
  ['number', _t('Son')],
  ['currency', _t('Pul')],
  ['date', _t('Sana')],
  ['time', _t('Vaqt')],
  ['percent', _t('Foiz')],
  ['fraction', _t('Kasr')],
  ['sci', _t('Ilmiy')],
  ['text', _t('Matn')],
  ['custom', _t('Oʻz formatim')],
]

/**
 * Long enough to show grouping, and with three decimals, so that rounding is visible as well.
 */
const NUMBER_SAMPLE = 1_234_567.891
/** 1 January 2026, 13:30. */
const MOMENT_SAMPLE = 46_023.5625

/**
 * Everything turns on one `choice`, read from the active cell. The controls write into it,
 * refresh() turns it into a code for the sample, and showOptions() rebuilds the controls when the
 * category changes. The sheet is touched only after OK, when the code made from the choice is
 * applied; cancelling just drops the choice.
 */
export async function numberFormatDialog(screen: SheetScreen): Promise<void> {
  const { active, evaluation, current, workbook } = screen
  const value = evaluation.value(current, active.r, active.c)
  const choice = choiceOf(activeStyle(screen))
  const first = choice.category

  // The sample is the cell's own value where it suits the category. For dates and times it has to
  // be a number above 1, so a cell with 0.5 shows the fixed moment instead. Elsewhere numbers,
  // zero included, and texts that aren't empty are used; an empty cell gets NUMBER_SAMPLE.
  const sampleOf = (category: Category): number | string => {
    if (category === 'date' || category === 'time')
      return typeof value === 'number' && value > 1 ? value : MOMENT_SAMPLE
    return typeof value === 'number' || (typeof value === 'string' && value) ? value : NUMBER_SAMPLE
  }
  const formatted = (code: string) => {
    try {
      return NumFmt.format(sampleOf(choice.category), code, { dec: DEC, th: TH })
    } catch {
      // A code that is half typed.
      return { text: '?', color: null }
    }
  }

  const preview = h('output', { class: 'nf-sample' })
  const options = h('div', { class: 'nf-options' })
  const list = dropDown(categories(), first, { class: 'nf-list', size: 10, 'aria-label': _t('Son formati') })
  list.addEventListener('change', () => {
    choose(list.value as Category)
    showOptions()
  })

  function choose(category: Category): void {
    // Taken while the choice still has its old category. From a grouped number with two decimals,
    // changing to "custom" therefore starts with "#,##0.00". Assigning the category any earlier
    // would lose that.
    const code = codeFor(choice)
    // The category that the dialog opened with never resets the decimals, as they came from the
    // cell. Entering another one starts at 2 for numbers and exponents and at 0 for the rest.
    if (category !== choice.category && category !== first)
      choice.decimals = category === 'number' || category === 'sci' ? 2 : 0
    // What was put together can be gone on with by hand.
    choice.code = category === 'custom' ? code : ''
    choice.category = category
  }

  function refresh(): void {
    const { text, color } = formatted(codeFor(choice))
    preview.textContent = text || ' '
    // An empty string takes away the colour that an earlier sample, such as a red one, left
    // behind.
    preview.style.color = color ?? ''
  }

  // Only a new category comes through here. Options call refresh() alone, so the field somebody is
  // typing in is not replaced under the cursor.
  function showOptions(): void {
    options.replaceChildren(...optionsFor(choice, formatted, usedCodes(workbook), refresh))
    refresh()
  }

  showOptions()
  const body = h(
    'div',
    { class: 'nf-dialog' },
    list,
    h('div', null, h('div', { class: 'nf-head' }, _t('Namuna')), preview, options),
  )
  const ok = await modal(_t('Son formati'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  if (ok) applyFormatCode(screen, codeFor(choice))
  screen.focus()
}

/** The controls of a category. Each writes what it says into the choice. */
function optionsFor(
  choice: FormatChoice,
  formatted: (code: string) => { text: string },
  used: readonly string[],
  refresh: () => void,
): HTMLElement[] {
  // The choice has to be written before the refresh, which reads it to make the sample.
  const listen = <T extends HTMLElement>(control: T, take: () => void): T => {
    control.addEventListener('input', () => {
      take()
      refresh()
    })
    return control
  }

  const decimals = () => {
    const input = h('input', { type: 'number', class: 'inp', min: 0, max: 15, value: choice.decimals })
    return field(
      _t('Kasr xonalari'),
      listen(input, () => {
        // An emptied field gives NaN. codeFor takes that as 0 and keeps other numbers between 0
        // and 15, so the choice may hold what was typed, even 99.
        choice.decimals = input.valueAsNumber
      }),
    )
  }
  const grouping = () => {
    const { box, element } = tick(_t('Xonalarni ajratish (1 000)'), choice.grouped)
    listen(box, () => {
      choice.grouped = box.checked
    })
    return element
  }
  const negatives = () => {
    const list = dropDown(
      [
        ['minus', '-1 234'],
        ['red', _t('Qizil: 1 234')],
        ['redminus', _t('Qizil: -1 234')],
        ['paren', '(1 234)'],
      ],
      choice.negative,
    )
    return field(
      _t('Manfiy sonlar'),
      listen(list, () => {
        choice.negative = list.value as FormatChoice['negative']
      }),
    )
  }
  const signs = () => {
    const known = ['soʻm', '$', '€', '₽', '₸'].map(sign => [sign, sign] as const)
    // A sign that isn't in the list, such as "£", is added to it. Otherwise the list could not
    // show what the cell has.
    const other = choice.sign && !known.some(([sign]) => sign === choice.sign)
    const list = dropDown(
      [...known, ...(other ? [[choice.sign, choice.sign] as const] : []), ['', _t('Belgisiz')]],
      choice.sign,
    )
    return field(
      _t('Belgi'),
      listen(list, () => {
        choice.sign = list.value
      }),
    )
  }
  // `picked` runs after the choice has the new code; the custom category uses it to bring its text
  // field up to date.
  const codes = (picked = () => {}) => {
    const custom = choice.category === 'custom'
    // Codes used in the workbook are offered only for "custom". The set drops those that the fixed
    // list has already.
    const offered = [...new Set([...(LISTS[choice.category] ?? []), ...(custom ? used : [])])]
    // Browsers run plain spaces in an option together, so they are replaced by ones that don't
    // break.
    const shown = (code: string) =>
      custom ? code : `${formatted(code).text}   ·   ${code}`.replaceAll(' ', '\u00a0')
    // After a change of category the code is empty, and codeFor then gives the first of the list.
    // For dates "dd.mm.yyyy" is selected.
    const list = dropDown(
      offered.map(code => [code, shown(code)]),
      codeFor(choice),
      { class: 'nf-list', size: 7, 'aria-label': _t('Format kodi') },
    )
    return listen(list, () => {
      choice.code = list.value
      picked()
    })
  }

  switch (choice.category) {
    case 'number':
      return [decimals(), grouping(), negatives()]
    case 'currency':
      return [signs(), decimals(), negatives()]
    case 'percent':
    case 'sci':
      return [decimals()]
    case 'date':
    case 'time':
    case 'fraction':
      return [codes()]
    case 'custom': {
      // Field and list follow each other. Setting a value from a script fires no "input" event, so
      // neither sets off the other's listener. A typed code that the list doesn't have leaves
      // nothing selected there.
      const input = h('input', { class: 'inp', value: choice.code, spellcheck: 'false' })
      const list = codes(() => {
        input.value = choice.code
      })
      listen(input, () => {
        choice.code = input.value
        list.value = input.value
      })
      const hint = _t(
        '0 — raqam, # — boʻlsa raqam, . — kasr, , — xona, "matn", [Red], dd.mm.yyyy, hh:mm, ; — musbat;manfiy;nol;matn',
      )
      return [field(_t('Format kodi'), input), h('p', { class: 'nf-hint' }, hint), list]
    }
    case 'general':
      return [
        h('p', { class: 'nf-hint' }, _t('Maxsus formatsiz: son qanday kiritilgan boʻlsa shunday koʻrinadi.')),
      ]
    default:
      return []
  }
}
