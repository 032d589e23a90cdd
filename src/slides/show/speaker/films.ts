// Films and sounds on two screens: the class sees what the speaker plays. One of the two windows is heard, the speaker's:
// browsers let nobody else make a sound, and an echo helps nobody.
import { $$ } from '../../../shell/base/dom'
import { hear, type Show } from '../show'
import type { Message } from './messages'

type FilmMessage = Extract<Message, { t: 'film' }>

/** Screens may be apart by so many seconds before the second one jumps. */
const APART = 0.3

const playersIn = (stage: HTMLElement): HTMLMediaElement[] =>
  $$('.play-layer:last-child :is(video, audio)', stage) as HTMLMediaElement[]
const idOf = (film: Element): string => film.closest<HTMLElement>('.el')?.dataset.id ?? ''

const stateOf = (film: HTMLMediaElement): FilmMessage => ({
  t: 'film',
  el: idOf(film),
  at: film.currentTime,
  on: !film.paused && !film.ended,
})

/** Tells the second screen what is played, stopped and sought. */
export function tellOfFilms(show: Pick<Show, 'stage' | 'send' | 'onStop'>): void {
  // These events don't bubble.
  for (const type of ['play', 'pause', 'seeked'] as const)
    hear(
      show,
      show.stage,
      type,
      ({ target }) => target instanceof HTMLMediaElement && show.send(stateOf(target)),
      { capture: true },
    )
}

/** For a second screen that joins while something plays. */
export const filmsOnNow = (stage: HTMLElement): FilmMessage[] =>
  playersIn(stage)
    .filter(film => !film.paused)
    .map(stateOf)

/** Nobody presses buttons on the second screen. */
export function quietFilms(stage: HTMLElement): void {
  for (const film of playersIn(stage)) {
    film.muted = true
    film.controls = false
  }
}

export function followFilm(stage: HTMLElement, { el, at, on }: FilmMessage): void {
  const film = playersIn(stage).find(one => idOf(one) === el)
  if (!film) return
  if (Math.abs(film.currentTime - at) > APART) film.currentTime = at
  if (on) film.play().catch(error => console.warn('The film does not play here', error))
  else film.pause()
}
