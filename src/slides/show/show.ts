// A running show as its parts see it. Keys, toolbar, fingers and the other window all ask for actions by name, so that
// each means the same wherever it comes from.
import type { Deck } from '../../deck/types'
import type { Player } from './player/player'
import type { Ink } from './screen/ink'
import type { Tools } from './screen/tools'
import type { Message } from './speaker/messages'

/** The whole screen; the speaker's console; or the second screen, which shows what the speaker drives. */
export type Role = 'plain' | 'presenter' | 'audience'

const ACTIONS = ['next', 'prev', 'black', 'white', 'first', 'last', 'stop'] as const
/** The last goes to the slide at that position. */
export type Action = (typeof ACTIONS)[number] | `go${number}`

export const isAction = (text: unknown): text is Action =>
  typeof text === 'string' && (ACTIONS.some(name => name === text) || /^go\d{1,6}$/.test(text))

export interface Show {
  readonly role: Role
  readonly deck: Deck
  /** Covers the window. */
  readonly root: HTMLElement
  /** Shows the slide with all that lies over it, and hears the pointer. */
  readonly stage: HTMLElement
  readonly player: Player
  readonly ink: Ink
  readonly tools: Tools
  /** In the second window everything is asked of the speaker's. */
  act(action: Action): void
  /** Ends this window's show. */
  stop(): void
  send(message: Message): void
  /** Runs when the show stops. */
  onStop(undo: () => void): void
}

type Heard = WindowEventMap & DocumentEventMap

/** Listens for as long as the show runs. */
export function hear<Type extends keyof Heard>(
  show: Pick<Show, 'onStop'>,
  target: EventTarget,
  type: Type,
  listener: (event: Heard[Type]) => void,
  options?: AddEventListenerOptions,
): void {
  target.addEventListener(type, listener as EventListener, options)
  show.onStop(() => target.removeEventListener(type, listener as EventListener, options))
}
