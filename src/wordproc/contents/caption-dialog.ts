// Puts a caption to a figure, a table or an equation.
import { tellNewLine } from '../../richtext/input/new-line'
import { anchorEl, blockOf, curCell } from '../../richtext/surface/primitives'
import { $, h } from '../../shell/base/dom'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'
import { renumber } from './captions'

/**
 * These are also the values of the options in the dialog, which lets `askCaption` cast the chosen
 * value.
 */
type CaptionKind = 'fig' | 'tbl' | 'eq'

/** The word by which the numbers are counted, and what stands before and behind the number. */
type Pattern = readonly [word: string, before: string, after: string]

/**
 * A first figure reads "1-rasm. " in Uzbek and "Figure 1. " in English. The word itself is not
 * shown; it goes into `data-seq`.
 */
const PATTERNS: Readonly<Record<CaptionKind, Readonly<Record<'uz' | 'ru' | 'en', Pattern>>>> = {
  fig: { uz: ['Rasm', '', '-rasm. '], ru: ['Рисунок', 'Рисунок ', ' – '], en: ['Figure', 'Figure ', '. '] },
  tbl: { uz: ['Jadval', '', '-jadval. '], ru: ['Таблица', 'Таблица ', ' – '], en: ['Table', 'Table ', '. '] },
  eq: {
    uz: ['Formula', '', '-formula. '],
    ru: ['Формула', 'Формула ', ' – '],
    en: ['Equation', 'Equation ', '. '],
  },
}

export async function askCaption(editor: Editor): Promise<void> {
  editor.restoreSel()
  // Found before the dialog opens, because the focus then moves to the name field.
  const object = captionedObject(editor)
  const kind = choice(_t('Turi'), [
    ['fig', _t('Rasm##caption')],
    ['tbl', _t('Jadval##caption')],
    ['eq', _t('Formula##caption')],
  ])
  const place = choice(_t('Joylashuvi'), [
    ['below', _t('Obyekt ostida')],
    ['above', _t('Obyekt ustida')],
  ])
  const name = h('input', { class: 'inp', placeholder: _t('Nomi (masalan: Tizim sxemasi)') })
  // Tables have their caption above, the rest below. A change of kind sets the place anew, even if
  // it was picked by hand.
  const usualPlace = () => {
    place.field.value = kind.field.value === 'tbl' ? 'above' : 'below'
  }
  kind.field.value = object?.matches('table') ? 'tbl' : 'fig'
  // Setting a value from code fires no change event, so the first place has to be set here.
  usualPlace()
  kind.field.addEventListener('change', usualPlace)
  const body = h(
    'div',
    { class: 'caption-form' },
    kind.row,
    place.row,
    h('label', { class: 'field' }, h('span', null, _t('Nomi')), name),
    h(
      'p',
      { class: 'muted small' },
      _t('Raqam avtomatik qoʻyiladi va hujjatdagi tartib oʻzgarsa yangilanadi'),
    ),
  )
  const asked = modal(_t('Rasm yoki jadval nomi'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻshish##btn'), value: true, primary: true },
  ])
  // The kind and the place are mostly right as they are.
  name.focus()
  // Nothing in the document has been touched up to here, so cancelling needs no undoing.
  if (!(await asked)) return
  const caption = newCaption(kind.field.value as CaptionKind, name.value.trim())
  putCaption(editor, caption, object, place.field.value === 'above')
}

function choice(label: string, options: readonly (readonly [value: string, label: string])[]) {
  const field = h(
    'select',
    { class: 'sel' },
    options.map(([value, text]) => h('option', { value }, text)),
  )
  return { field, row: h('label', { class: 'field' }, h('span', null, label), field) }
}

/**
 * Builds the caption outside the document, always with the number 1; the count is settled by
 * `renumber` once `putCaption` has inserted it. An Uzbek figure named "Tizim" starts as "1-rasm.
 * Tizim".
 */
export function newCaption(kind: CaptionKind, name: string): HTMLElement {
  const language = currentLanguage()
  const [word, before, after] = PATTERNS[kind][language]
  const align = kind === 'tbl' ? (language === 'uz' ? 'right' : 'left') : 'center'
  return h(
    'p',
    { class: 'caption', style: `text-align: ${align};` },
    before,
    h('span', { class: 'seq', 'data-seq': word, contenteditable: 'false' }, '1'),
    // A space that ends a line is gone with the next typed letter, unless it doesn't break.
    name ? after + name : after.replace(/ $/, '\u00a0'),
  )
}

/** The selected picture, the table around the caret, or the caret's paragraph. */
function captionedObject(editor: Editor): Element | null {
  // The selected picture comes first, so one inside a table gets a caption of its own rather than
  // the table's.
  const picture = $('img.selected', editor.root)
  return picture ?? curCell(editor)?.closest('table') ?? blockOf(editor, anchorEl(editor))
}

export function putCaption(
  editor: Editor,
  caption: HTMLElement,
  object: Element | null,
  above: boolean,
): void {
  const { root } = editor
  // Climbs until the parent is the root, a cell or a list item. From a picture in a paragraph of a
  // cell it stops at that paragraph, so the caption stays in the cell.
  let place = object
  // Beside the list that holds it, and inside the cell that does.
  while (place?.parentElement && place.parentElement !== root && !place.parentElement.matches('td,th,li'))
    place = place.parentElement
  // Has to come before the insertion, so that the state without the caption is the one kept.
  editor.checkpoint()
  const notes = $(':scope > .notes', root)
  // Without a usable object, or if it has left the document meanwhile, the caption ends the text,
  // but stays before the notes.
  if (!place || place === root || !root.contains(place)) {
    if (notes) notes.before(caption)
    else root.append(caption)
  } else if (above) place.before(caption)
  else place.after(caption)
  // Numbers follow the order in the document, so the caption must already be in its place.
  renumber(editor)
  tellNewLine(editor, caption)
  const range = document.createRange()
  range.selectNodeContents(caption)
  range.collapse(false)
  // The caret goes behind the caption's text. `restoreSel` works from `lastRange`, so that is set
  // first.
  editor.lastRange = range
  editor.restoreSel()
  editor.changed()
}
