// What the speaker wants to remember, under the slide. Its upper edge is dragged to give it more room.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'

const [LOWEST, HIGHEST] = [40, 400]

export function startNotes(stage: Stage, below: HTMLElement): CommandTable {
  const label = _t('Maʼruzachi eslatmalarini shu yerga yozing')
  const field = h('textarea', { id: 'notes', placeholder: label, 'aria-label': label })
  const edge = h('div', { id: 'notesSplit' })
  const pane = h('section', { id: 'notesPane' }, edge, field)
  below.append(pane)

  let shown: string | undefined
  const show = () => {
    const { master, deck, cur } = stage
    const slide = master ? undefined : deck.slides[cur]
    const text = slide?.notes ?? ''
    // What is typed next is meant for the other slide, and not for its notes.
    if (slide?.id !== shown && document.activeElement === field) stage.focus()
    shown = slide?.id
    field.disabled = master
    // The caret stays where it is while one types.
    if (field.value !== text) field.value = text
  }
  stage.on('slide', show)
  show()
  field.addEventListener('input', () => {
    const slide = stage.deck.slides[stage.cur]
    if (!slide || stage.master) return
    if (stage.hooks.readOnly()) return show()
    slide.notes = field.value
    stage.changed([], { typing: true })
  })

  edge.addEventListener('pointerdown', event => {
    event.preventDefault()
    const start = pane.offsetHeight + event.clientY
    const move = ({ clientY }: PointerEvent) => {
      pane.style.height = `${Math.min(HIGHEST, Math.max(LOWEST, start - clientY))}px`
    }
    edge.setPointerCapture(event.pointerId)
    edge.addEventListener('pointermove', move)
    edge.addEventListener('lostpointercapture', () => edge.removeEventListener('pointermove', move), {
      once: true,
    })
  })

  return {
    toggleNotes: {
      label: 'Eslatmalar',
      icon: 'note',
      inReadOnly: true,
      duringEdit: true,
      on: () => !pane.hidden,
      run() {
        pane.hidden = !pane.hidden
        stage.showStates()
      },
    },
  }
}
