// Trying out the new alphabet: whatever is typed, pasted or was selected is shown converted at once, with the
// changed letters marked. The document itself changes only by the ribbon's own commands.

import { h } from '../../shell/base/dom'
import { whenNeeded } from '../../shell/base/when-needed'
import { ribbonControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { PAIRS } from './letter-chips'
import { toNewAlphabet } from './new-alphabet'
import { fromNewAlphabet } from './new-letters'

/**
 * Holds all four old spellings, Oʻ, gʻ, sh and ch, so that each pair of the legend turns up in the
 * result.
 */
const sample = 'Oʻzbekiston — choʻl va togʻlar yurti. Bogʻda shaftoli, gʻoʻza va choy bor.'
/**
 * Cuts only the selection taken from the document; the textarea has no limit, and `show` converts
 * its whole text at each input.
 */
const longestSource = 4000

type Direction = 'new' | 'old'

/**
 * `changed` is searched in the result of `convert`, not in the source: the new letters one way,
 * oʻ, gʻ, sh and ch the other. The sample for `old` is made from `sample`, so each direction's
 * example turns into the other's.
 */
const ways = whenNeeded(
  (): Readonly<
    Record<Direction, { convert: (text: string) => string; changed: RegExp; sample: string; command: string }>
  > => ({
    new: { convert: toNewAlphabet, changed: /[ÖöĞğŞşÇç]/g, sample, command: 'toNew' },
    old: {
      convert: fromNewAlphabet,
      changed: /[og][ʻ‘’']|[sc]h/gi,
      sample: toNewAlphabet(sample),
      command: 'fromNew',
    },
  }),
)

const commandButton = (command: string) => ribbonControl(`[data-cmd="${command}"]`)

function pairList(): HTMLElement {
  const pairs = PAIRS.map(([old, letter]) =>
    h('span', null, old, h('span', { 'aria-hidden': 'true' }, ' → '), h('mark', null, letter)),
  )
  return h('div', { class: 'abc-legend' }, pairs)
}

/** The text with its changed letters marked, as nodes: nothing in it is read as markup. */
function marked(text: string, changed: RegExp): (string | Node)[] {
  // `matchAll` works on a copy of the expression, so the shared global `changed` keeps its
  // `lastIndex` at 0 between calls. `done` is the end of the last match: Boğda gives Bo, a marked
  // ğ, then the rest, da.
  const parts: (string | Node)[] = []
  let done = 0
  for (const { 0: letters, index } of text.matchAll(changed)) {
    parts.push(text.slice(done, index), h('mark', null, letters))
    done = index + letters.length
  }
  return [...parts, text.slice(done)]
}

function applyLabel(): string {
  const { classList } = document.body
  if (classList.contains('theme-sheet')) return _t('Jadvalga qoʻllash')
  return classList.contains('theme-slides') ? _t('Taqdimotga qoʻllash') : _t('Hujjatga qoʻllash')
}

/** Opens the dialog for the selected text or a sample; resolves when it has closed. */
export async function open(): Promise<void> {
  const selected = document.getSelection()?.toString() ?? ''
  const directions = ways()
  let direction: Direction = 'new'
  let result = ''

  const source = h('textarea', { class: 'inp', rows: '5', spellcheck: 'false', 'aria-label': _t('Matn') })
  // With nothing selected the slice is empty and the sample is used; selected white space alone is
  // kept.
  source.value = selected.slice(0, longestSource) || sample
  const outputLabel = h('span')
  const output = h('div', { class: 'abc-output', role: 'status', 'aria-label': _t('Natija') })

  // The one place that sets `result`, which `copy` takes up. It must run after each change of the
  // source or the direction.
  const show = () => {
    const { convert, changed } = directions[direction]
    result = convert(source.value)
    outputLabel.textContent = direction === 'new' ? _t('Yangi alifboda') : _t('Amaldagi lotinda')
    if (result) output.replaceChildren(...marked(result, changed))
    else output.replaceChildren(h('span', { class: 'hint' }, _t('Matn yozing yoki qoʻying')))
  }
  const turn = (to: Direction) => {
    if (to === direction) return
    const samples = Object.values(directions).map(one => one.sample)
    // An untouched sample is swapped for that of the other direction, while the user's own text
    // stays and is converted the other way. The comparison is exact: one edited letter makes the
    // sample the user's text.
    if (samples.includes(source.value)) source.value = directions[to].sample
    direction = to
    // Position 0 is `new` and 1 is `old`, as `choices` lists them. That constant is declared
    // further down, which works because `turn` runs only on a click, after it is set.
    choices.forEach((button, index) => {
      button.setAttribute('aria-checked', String(index === (to === 'new' ? 0 : 1)))
    })
    show()
  }
  const copy = async () => {
    // Converts again without waiting, so the copy matches the field and `writeText` is still
    // called within the click.
    show()
    try {
      await navigator.clipboard.writeText(result)
      toast(_t('Natija nusxalandi'))
    } catch {
      toast(_t('Nusxalab boʻlmadi')) // Refused by the browser or the user.
    }
  }
  source.addEventListener('input', show)
  show()

  const choice = (value: Direction, label: string) =>
    h(
      'button',
      {
        type: 'button',
        role: 'radio',
        'aria-checked': String(value === direction),
        onclick: () => turn(value),
      },
      label,
    )
  const choices = [choice('new', _t('Yangi alifboga')), choice('old', _t('Amaldagi lotinga'))]
  const body = h(
    'div',
    { class: 'abc-dialog' },
    h('div', { class: 'abc-switch', role: 'radiogroup', 'aria-label': _t('Yoʻnalish') }, choices),
    h(
      'div',
      { class: 'abc-panes' },
      h('label', { class: 'abc-pane' }, h('span', { class: 'abc-head' }, _t('Matn')), source),
      h(
        'div',
        { class: 'abc-pane' },
        h(
          'div',
          { class: 'abc-head' },
          outputLabel,
          h('button', {
            type: 'button',
            class: 'btn',
            title: _t('Natijani nusxalash'),
            'aria-label': _t('Natijani nusxalash'),
            html: icon('copy'),
            onclick: copy,
          }),
        ),
        output,
      ),
    ),
    pairList(),
    h(
      'p',
      { class: 'hint' },
      _t(
        'Hujjatda matn belgilangan boʻlsa, faqat oʻsha qism oʻgiriladi. Havola, pochta manzili va chet soʻzlar (Windows, Excel) oʻzgarmaydi.',
      ),
    ),
  )
  const apply = await modal(_t('Yangi alifbo'), body, [
    { label: _t('Yopish'), value: false },
    ...(commandButton('toNew') ? [{ label: applyLabel(), value: true, primary: true }] : []),
  ])
  // The direction is read after the dialog has closed, so the last choice counts: `old` presses
  // fromNew. Only the command is started; what was typed in the textarea isn't handed to it.
  if (apply) commandButton(directions[direction].command)?.click()
}
