// The dialog of everything that shapes a paragraph: alignment, indents, spacing, and what happens at page ends.
// Where the selected paragraphs differ a field is empty, and leaves them as they are until something is chosen.

import { CM, lineMul, PT_CM, selectedBlocks, styleBlocks } from '../../richtext/surface/primitives'
import { type Child, h } from '../../shell/base/dom'
import { showDecimal } from '../../shell/texts/decimals'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'
import { decimalField, readDecimal, round, type Steps } from './decimal-field'
import { lineHeightOf, MULTIPLES } from './spacing'

/**
 * Nothing in the document changes before OK. The selected blocks supply the values shown at first,
 * and the fields are read only when the form is applied to each block. Without a block there is
 * nothing to show, so no dialog opens.
 */
export async function paraDialog(editor: Editor): Promise<void> {
  const blocks = selectedBlocks(editor)
  if (blocks.length === 0) return
  const form = buildForm(blocks)
  const ok = await modal(_t('Paragraf sozlamalari'), form.element, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  if (ok) styleBlocks(editor, form.apply)
}

/** How a paragraph looks now, in the units of the dialog. */
function lookOf(block: HTMLElement) {
  // Computed values take in what style sheets set, not just inline styles, and come in px: 16px of
  // margin shows as 16 × 0.75 = 12pt. An alignment of "end" counts as right, and "start" falls
  // through to left.
  const { textAlign, marginLeft, marginRight, marginTop, marginBottom, textIndent } = getComputedStyle(block)
  const px = (value: string) => Number.parseFloat(value) || 0
  // Up to half a pixel either way counts as no indent, and a negative one is a hanging line. The
  // amount loses its sign, and 1.25 cm is offered where it would be 0.
  const firstLine = px(textIndent)
  return {
    align: /^(center|right|justify)$/.exec(textAlign.replace('end', 'right'))?.[0] ?? 'left',
    left: round(px(marginLeft) / CM),
    right: round(px(marginRight) / CM),
    indent: firstLine > 0.5 ? 'first' : firstLine < -0.5 ? 'hang' : 'none',
    amount: round(Math.abs(firstLine) / CM) || 1.25,
    before: round(px(marginTop) * 0.75, 1),
    after: round(px(marginBottom) * 0.75, 1),
    lines: lineMul(block),
  }
}

type Look = ReturnType<typeof lookOf>

/**
 * These limits bind the arrows alone. Of typed numbers only the line spacing is limited, when the
 * form is applied.
 */
const CENTIMETRES: Steps = { step: 0.05, min: -5, max: 20 }
const POINTS: Steps = { step: 1, min: 0, max: 200 }

function buildForm(blocks: readonly HTMLElement[]) {
  const looks = blocks.map(lookOf)
  // Undefined means that the paragraphs differ. Rounded values are compared, so margins of 56.6px
  // and 56.7px both count as 1.5 cm.
  const common = <Name extends keyof Look>(name: Name): Look[Name] | undefined => {
    const value = looks[0]?.[name]
    return looks.every(look => look[name] === value) ? value : undefined
  }
  const choice = (name: 'align' | 'indent', label: string, options: Readonly<Record<string, string>>) => {
    const select = h(
      'select',
      { class: 'sel' },
      Object.entries(options).map(([value, text]) => h('option', { value }, text)),
    )
    // No option has an empty value, so where the paragraphs differ nothing is selected, and
    // applying the form skips the property.
    select.value = common(name) ?? ''
    return { select, row: row(label, select) }
  }
  const number = (name: keyof Look, label: string, steps: Steps, list?: string) => {
    // Remembered for reading: a field that showed a number and was emptied gives 0, while one that
    // was empty from the start gives undefined and changes nothing.
    const value = common(name)
    const field = decimalField(steps, { 'aria-label': label, list })
    field.input.value = value === undefined ? '' : showDecimal(Number(value))
    /** Undefined where the paragraphs differ and nothing was entered. */
    const read = () =>
      value === undefined && !field.input.value ? undefined : readDecimal(field.input.value)
    return { ...field, read, row: row(label, field.element) }
  }
  const flag = (name: 'kwn' | 'kl' | 'pbb', label: string) => {
    const box = h('input', {
      type: 'checkbox',
      checked: blocks.every(block => block.classList.contains(name)),
    })
    return { name, box, row: h('label', { class: 'choice' }, box, label) }
  }

  // The first block decides for the form. List items further down the selection are guarded one by
  // one when the form is applied.
  const inList = blocks[0]?.closest('li') !== null
  const align = choice('align', _t('Tekislash'), {
    left: _t('Chapga'),
    center: _t('Markazga'),
    right: _t('Oʻngga'),
    justify: _t('Ikki tomonga'),
  })
  const left = number('left', _t('Chapdan'), CENTIMETRES)
  const right = number('right', _t('Oʻngdan'), CENTIMETRES)
  left.input.disabled = right.input.disabled = inList
  const indent = choice('indent', _t('Birinchi qator'), {
    none: _t('Yoʻq##indent'),
    first: _t('Birinchi qator'),
    hang: _t('Osilgan'),
  })
  const amount = number('amount', _t('Birinchi qator'), { step: 0.05, min: 0, max: 10 })
  const showAmount = () => {
    // Only "none" locks the amount; with no kind selected it stays open, but it is written only
    // once a kind is chosen.
    amount.input.disabled = indent.select.value === 'none'
  }
  indent.select.addEventListener('change', showAmount)
  // The change event comes only from the user's choice, so the first state is set by hand.
  showAmount()
  const before = number('before', _t('Paragrafdan oldin (pt)'), POINTS)
  const after = number('after', _t('Paragrafdan keyin (pt)'), POINTS)
  // The last argument is the id of the datalist below, which suggests the usual multiples; both
  // names must match.
  const lines = number(
    'lines',
    _t('Qatorlar oraligʻi (marta)'),
    { step: 0.05, min: 0.5, max: 5 },
    'lineMultiples',
  )
  const flags = [
    flag('kwn', _t('Keyingi paragraf bilan bir sahifada')),
    flag('kl', _t('Paragraf qatorlarini sahifalarga boʻlmaslik')),
    flag('pbb', _t('Yangi sahifadan boshlansin')),
  ]

  const element = h(
    'div',
    { class: 'para-form' },
    part(_t('Umumiy'), align.row),
    part(
      _t('Chekinish (sm)'),
      inList && h('p', null, _t('Roʻyxat bandida chekinish roʻyxat darajasi bilan belgilanadi')),
      left.row,
      right.row,
      h('div', { class: 'para-row' }, indent.row, amount.element),
    ),
    part(_t('Oraliq'), before.row, after.row, lines.row),
    h(
      'datalist',
      { id: 'lineMultiples' },
      MULTIPLES.map(value => h('option', { value: showDecimal(value) })),
    ),
    part(_t('Sahifalash'), ...flags.map(({ row }) => row)),
  )

  // Runs once for each block after OK, and every field that has a value is written, changed or
  // not.
  const apply = (block: HTMLElement) => {
    const { style, classList } = block
    // Zero removes the inline value and lets the style sheet decide. Otherwise centimetres become
    // points: 1.5 gives 42.52pt.
    const set = (property: 'marginLeft' | 'marginRight' | 'textIndent', centimetres: number | undefined) => {
      if (centimetres !== undefined)
        style[property] = centimetres === 0 ? '' : `${round(centimetres * PT_CM)}pt`
    }
    if (align.select.value) style.textAlign = align.select.value === 'left' ? '' : align.select.value
    // Both tests are needed: a selection may begin in a plain paragraph and run on into a list,
    // whose items keep their own indents.
    if (!inList && !block.closest('li')) {
      set('marginLeft', left.read())
      set('marginRight', right.read())
    }
    const firstLine = amount.read()
    // With no kind chosen neither branch runs and the indent stays. A hanging line is stored as a
    // negative indent, so 1.25 cm becomes -35.43pt.
    if (indent.select.value === 'none') set('textIndent', 0)
    else if (indent.select.value && firstLine !== undefined)
      set('textIndent', indent.select.value === 'hang' ? -firstLine : firstLine)
    const [top, bottom, multiple] = [before.read(), after.read(), lines.read()]
    // Unlike the indents, a zero is written out as 0pt, which overrides a margin from the style
    // sheet.
    if (top !== undefined) style.marginTop = `${top}pt`
    if (bottom !== undefined) style.marginBottom = `${bottom}pt`
    // A 0, from an emptied field or text that is no number, counts as single spacing; the rest is
    // held between 0.5 and 5.
    if (multiple !== undefined) style.lineHeight = lineHeightOf(Math.min(5, Math.max(0.5, multiple || 1)))
    for (const { name, box } of flags) classList.toggle(name, box.checked)
    // Taking away the last class leaves an empty attribute, which would end up in the HTML.
    if (!block.className) block.removeAttribute('class')
  }
  return { element, apply }
}

const row = (label: string, field: HTMLElement) =>
  h('label', { class: 'para-field' }, h('span', null, label), field)

const part = (title: string, ...children: Child[]) => h('fieldset', null, h('legend', null, title), children)
