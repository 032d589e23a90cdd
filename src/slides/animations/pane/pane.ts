// The animations of the slide as a list beside it, in the order in which they play.

import type { AnimationStart, SlideAnimation } from '../../../deck/types'
import { $, $$, h } from '../../../shell/base/dom'
import { mod } from '../../../shell/input/keys'
import { _t } from '../../../shell/texts/translate'
import { icon } from '../../../shell/ui/icons'
import { nameOfTarget } from '../../drawing/names'
import type { Stage } from '../../stage/stage'
import type { ChosenAnimations } from '../chosen'
import { moveAnimation, pressNumbers, removeAnimations } from '../edit/animations'
import { FX_LABELS } from '../effects'

export interface AnimationPane {
  readonly element: HTMLElement
  draw(): void
}

/**
 * A function, so the hints are translated when a row is built and not when the module loads.
 */
const STARTS = (): Record<AnimationStart, readonly [sign: string, hint: string]> => ({
  click: ['▸', _t('Bosilganda')],
  with: ['∥', _t('Oldingisi bilan')],
  after: ['↳', _t('Oldingisidan keyin')],
})

/**
 * The list stays empty until `draw` is called. Edits from the rows go through `change`, which
 * reports to the stage but doesn't draw, so the owner has to draw again after a change of the
 * slide; only picking a row draws by itself.
 */
export function createPane(stage: Stage, chosen: ChosenAnimations, close: () => void): AnimationPane {
  const list = h('ol', { class: 'anim-list' })
  const element = h(
    'aside',
    { class: 'anim-pane', 'aria-label': _t('Animatsiyalar roʻyxati') },
    h(
      'header',
      null,
      h('h2', null, _t('Animatsiyalar roʻyxati')),
      h(
        'button',
        {
          type: 'button',
          class: 'btn',
          onclick: close,
          title: _t('Yopish'),
          'aria-label': _t('Yopish'),
        },
        '✕',
      ),
    ),
    list,
    h(
      'footer',
      null,
      h(
        'button',
        { type: 'button', class: 'btn', 'data-cmd': 'anPreview', html: icon('movePreview') },
        _t('Koʻrib chiqish'),
      ),
    ),
  )

  /** What the rows stand for. */
  let shown: SlideAnimation[] = []

  // Here plain keys mean the list: on the slide they would change the element whose row was pressed.
  element.addEventListener('keydown', event => {
    // Key combinations go on to whoever listens further out.
    if (mod(event) || event.altKey) return
    event.stopPropagation()
    const row = event.target instanceof Element ? event.target.closest('li') : null
    // A row is matched to its animation by position, so `shown` must be just what was drawn last.
    // The row that says there are none finds nothing here.
    const anim = row ? shown[[...list.children].indexOf(row)] : undefined
    if (event.key === 'Delete' && anim) change(() => removeAnimations(stage.slide, [anim]))
    if (event.key === 'Escape') stage.focus()
  })

  function row(anim: SlideAnimation, press: number): HTMLElement {
    const { els } = stage.slide
    const { start = 'click', cls, fx, el } = anim
    const [sign, hint] = STARTS()[start]
    // The tools run through `change`, so in read-only mode they do nothing.
    const tool = (text: string, title: string, work: () => unknown) =>
      h(
        'button',
        { type: 'button', class: 'btn', title, 'aria-label': title, onclick: () => change(work) },
        text,
      )
    return h(
      'li',
      { class: anim === chosen.one ? 'on' : null },
      h(
        'button',
        {
          type: 'button',
          class: 'anim-row',
          'aria-pressed': String(anim === chosen.one),
          onclick: () => pick(anim),
        },
        h('b', null, start === 'click' ? press : ''),
        h('span', { class: 'anim-start', title: hint }, sign),
        h('i', { class: `anim-dot fx-${cls}` }),
        h('span', { class: 'anim-name' }, nameOfTarget(els, el)),
        h('span', { class: 'anim-effect' }, _t(FX_LABELS[fx] ?? fx)),
      ),
      h(
        'span',
        { class: 'anim-tools' },
        tool('↑', _t('Yuqoriga'), () => moveAnimation(stage.slide, anim, -1)),
        tool('↓', _t('Pastga'), () => moveAnimation(stage.slide, anim, 1)),
        tool('✕', _t('Oʻchirish'), () => removeAnimations(stage.slide, [anim])),
      ),
    )
  }

  function change(work: () => unknown): void {
    // Read-only is asked first, so the work isn't even begun then. Only false means that nothing
    // happened, as when the first animation is moved up; a removal answers undefined and counts as
    // a change.
    if (!stage.hooks.readOnly() && work() !== false) stage.changed([])
  }

  function pick(anim: SlideAnimation): void {
    const { els } = stage.slide
    // For a group's key the first member stands in.
    const el = els.find(({ id }) => id === anim.el) ?? els.find(({ g }) => g === anim.el)
    // Picked before the selection changes, so that whatever reacts to the selection already finds
    // it chosen. The pick holds if the new selection includes its target.
    chosen.pick(anim)
    stage.selection.select(el)
    // Picking tells nobody, so the mark on the row has to be drawn from here.
    draw()
  }

  /** The keyboard stays with its animation when the list is drawn anew, wherever that goes. */
  function keepFocus(): (anims: readonly SlideAnimation[]) => void {
    // Has to run before the rows are replaced: it notes the focused button's place in its row and
    // the animation that the row stood for.
    const row = document.activeElement?.closest('li')
    if (!row || !list.contains(row)) return () => {}
    const at = [...list.children].indexOf(row)
    const button = $$('button', row).indexOf(document.activeElement as HTMLElement)
    const held = shown[at]
    return anims => {
      // If the animation is gone, the row now in its place gets the focus, or else the last: with
      // the third of three removed, min(2, 1) gives the second. With none left this is -1, and no
      // row is found.
      const now = held && anims.includes(held) ? anims.indexOf(held) : Math.min(at, anims.length - 1)
      const next = list.children[now]
      if (next) $$('button', next)[button]?.focus()
    }
  }

  function draw(): void {
    const anims = stage.slide.anims ?? []
    const presses = pressNumbers(anims)
    // Reads the old rows and the old `shown`, so it comes before both are replaced.
    const giveBack = keepFocus()
    list.replaceChildren(
      ...(anims.length > 0
        ? anims.map((anim, i) => row(anim, presses[i] ?? 0))
        : [
            h(
              'li',
              { class: 'anim-none' },
              _t('Bu slaydda animatsiya yoʻq. Elementni tanlang va «Animatsiya» boʻlimidan effekt tanlang.'),
            ),
          ]),
    )
    giveBack(anims)
    // A copy, because moveAnimation swaps within the slide's own array. If that were shared,
    // moving A down in A, B would make `shown` B, A before the next drawing, and the focus would
    // go to B.
    shown = [...anims]
    $('li.on', list)?.scrollIntoView({ block: 'nearest' })
  }
  return { element, draw }
}
