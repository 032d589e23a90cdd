// The speaker's own screen: the slide with its tools, what comes next, the notes, and the time.

import { h } from '../../../shell/base/dom'
import { _t, currentLanguage } from '../../../shell/texts/translate'
import { icon } from '../../../shell/ui/icons'
import { createPlayer } from '../player/player'
import type { Show } from '../show'
import { clockText, createClock } from './clock'

export interface SpeakerConsole {
  element: HTMLElement
  /** The show moved. */
  update(): void
  /**
   * Passed straight on to the player of the preview; the main slide isn't touched by it.
   */
  fit(): void
}

/**
 * In ms. The clock shows whole seconds, so two looks in each keep it from lagging visibly or
 * skipping one.
 */
const TICK = 500
/** Of the notes, in px and as factors of it. */
const LETTERS = { size: 20, step: 0.15, least: 0.6, most: 3 }

/**
 * Takes the show's stage and the finished toolbar into its own layout: appending the stage here
 * moves it from wherever it stood. The caller then calls update() after each move.
 */
export function createConsole(show: Omit<Show, 'tools'>, tools: HTMLElement): SpeakerConsole {
  const { deck, player, stage } = show
  const clock = createClock()
  const elapsed = h('span', { class: 'console-clock', role: 'timer' })
  const time = h('time')
  const pause = button('pause', _t('Pauza'), () => {
    clock.toggle()
    tick()
  })
  const restart = button('restart', _t('Qaytadan'), () => {
    clock.restart()
    tick()
  })
  const position = h('h2')
  const preview = h('div', { class: 'console-preview' })
  const nothing = h('p', { class: 'console-end' }, _t('Namoyish oxiri'))
  const notes = h('div', { class: 'console-notes', tabindex: '0' })
  // A second player over the same deck, so that the preview can stand one step ahead without
  // moving the real one.
  const ahead = createPlayer(preview, deck, { static: true, noAuto: true, showHidden: true })
  preview.append(nothing)

  function tick(): void {
    elapsed.textContent = clockText(clock.elapsed())
    elapsed.classList.toggle('paused', clock.paused)
    pause.ariaPressed = String(clock.paused)
    time.textContent = wallTime()
  }
  const timer = setInterval(tick, TICK)
  // Without this the interval would go on ticking after the show has stopped.
  show.onStop(() => clearInterval(timer))
  tick()

  let letters = 1
  // Makes a press handler for one change of size. The factor is held between 0.6 and 3, so the
  // letters stay between 12 and 60 px; one press of A+ from the start gives 20 × 1.15 = 23 px.
  const sizeNotes = (by: number) => () => {
    letters = Math.min(LETTERS.most, Math.max(LETTERS.least, letters + by))
    notes.style.fontSize = `${LETTERS.size * letters}px`
  }
  // A change of 0, run at once, only to set the first size.
  sizeNotes(0)()

  const element = h(
    'div',
    { class: 'console' },
    h(
      'header',
      { class: 'console-head' },
      elapsed,
      pause,
      restart,
      h('span', { class: 'console-space' }),
      time,
      button('', _t('Namoyishni tugatish'), () => show.stop(), 'console-stop'),
    ),
    h('section', { class: 'console-main' }, position, stage, tools),
    h(
      'aside',
      { class: 'console-side' },
      h('h2', null, _t('Keyingi')),
      preview,
      h(
        'h2',
        null,
        _t('Eslatmalar'),
        h('span', { class: 'console-space' }),
        button('', 'A−', sizeNotes(-LETTERS.step), '', _t('Kichikroq harflar')),
        button('', 'A+', sizeNotes(LETTERS.step), '', _t('Kattaroq harflar')),
      ),
      notes,
    ),
  )

  /** What the next press shows: a further step of this slide, or the next slide that isn't hidden. */
  function nextStop(): [at: number, step: number] | undefined {
    // Step 1 of 3 gives the same slide at step 2. At step 3 of 3 the search goes on to the next
    // slide that isn't hidden, at step 0, passing over hidden ones between. Undefined means that
    // nothing follows.
    if (player.ended) return undefined
    if (player.step < player.steps) return [player.at, player.step + 1]
    const next = deck.slides.findIndex((slide, at) => at > player.at && !slide.hidden)
    return next < 0 ? undefined : [next, 0]
  }

  return {
    element,
    update() {
      const { at, step, steps } = player
      const place = _t('{n}-slayd, jami {total}', { n: at + 1, total: deck.slides.length })
      // False on a slide without steps, and then filtered out, so no lone separator remains.
      const moves = steps > 0 && _t('animatsiya {a}/{b}', { a: step, b: steps })
      position.textContent = [place, moves].filter(Boolean).join(' · ')
      // Notes of nothing but spaces trim to an empty string and count as none.
      const written = deck.slides[at]?.notes.trim()
      notes.textContent = written || _t('Bu slayd uchun eslatma yoʻq.')
      notes.classList.toggle('empty', !written)
      notes.scrollTop = 0
      const next = nextStop()
      nothing.hidden = next !== undefined
      if (next) void ahead.go(...next)
      else ahead.clear()
    },
    fit: ahead.fit,
  }
}

/**
 * The title doubles as the spoken name, for labels such as "A+" that say little when read aloud.
 * Without a title both attributes are null and the label speaks for itself.
 */
function button(drawing: string, label: string, press: () => void, more = '', title = ''): HTMLButtonElement {
  return h(
    'button',
    {
      type: 'button',
      class: `console-button ${more}`.trim(),
      title: title || null,
      'aria-label': title || null,
      // The keys stay with the show.
      onmousedown: (event: Event) => event.preventDefault(),
      onclick: press,
    },
    drawing && h('span', { class: 'show-icon', html: icon(drawing) }),
    label,
  )
}

const LOCALES = { en: 'en-GB', ru: 'ru-RU', uz: 'uz-UZ' } as const

const wallTime = (): string =>
  new Date().toLocaleTimeString(LOCALES[currentLanguage()], { hour: '2-digit', minute: '2-digit' })
