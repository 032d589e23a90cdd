// The presentation editor as every feature sees it: the deck, the slide that is being edited, what is selected on it,
// and the few services through which a feature changes them and hears of changes. A feature subscribes; nothing here
// knows any feature.
//
// A change is always: change the deck → changed(what looks different). Undo, drawing and saving follow from that.

import type { SlideElement } from '../../deck/elements'
import type { Deck, DeckMaster, Slide } from '../../deck/types'
import type { KeyTable } from '../../shell/input/key-table'
import type { Selection } from './selection'
import type { View } from './view'

/** A slide, or the master, whose elements lie under every slide. */
export type Holder = DeckMaster & Partial<Slide>

export interface Stage {
  readonly deck: Deck
  /** The position of the current slide, also while the master is edited. */
  readonly cur: number
  readonly master: boolean
  /** What is edited: the current slide, or the master. */
  readonly slide: Holder

  readonly selection: Selection
  readonly view: View
  readonly hooks: StageHooks

  /** Puts another deck on the stage. Undo begins here; nobody is told of a change. */
  open(deck: Deck): void
  /** Shows another slide; positions past the ends count as the ends. */
  goTo(position: number): void
  showMaster(on: boolean): void

  /**
   * Tells everyone that the deck changed, and records it for undo. Call it once, after the change, with what looks
   * different: some elements of the slide, the slide, the list of slides, or every slide.
   */
  changed(what: Extent, options?: ChangeOptions): void
  undo(): void
  redo(): void
  canUndo(): boolean
  canRedo(): boolean

  /** Gives the keyboard to the slide, or to the text that is being typed there. */
  focus(): void
  /** Hears of what happens. The answer ends it. */
  on<Name extends keyof StageEvents>(event: Name, listener: (detail: StageEvents[Name]) => void): () => void
  /** Asks for fresh states in ribbon and status bar. */
  showStates(now?: boolean): void
  /** Hears keys while neither a field nor a dialog has the focus. */
  onKey: KeyTable['add']
}

/** A slide by itself is one that doesn't stand on the stage. */
export type Extent = readonly SlideElement[] | Slide | 'slide' | 'slides' | 'deck'

export interface ChangeOptions {
  /** One of many small ones, such as a typed letter: half a second of quiet makes one step of them. */
  typing?: boolean
  /** The slide to show afterwards. */
  cur?: number
}

export interface StageEvents {
  change: Changed
  /** Another slide stands on the stage, or another deck. */
  slide: undefined
  select: undefined
  /** Time to show the states of the selection. */
  states: undefined
}

export interface Changed {
  /** The slides that look different. */
  slides: readonly Slide[] | 'all'
  /** Slides came, went or moved. */
  list: boolean
  typing: boolean
}

export interface Point {
  x: number
  y: number
}

/** What features add to the stage. Each entry does nothing until its feature replaces it. */
export interface StageHooks {
  /** Another window holds the document; tells the user. */
  readOnly(): boolean
  /** The element whose text is being typed. */
  editing(): string | null
  /** Lets the user type in an element: at a point of the window, with all text selected, or behind its text. */
  editText(el: SlideElement, at?: Point | 'all' | 'end'): void
  /** A letter comes to a selected element: behind its text, or where one was typing until a command broke in. */
  typeOn(el: SlideElement): void
  /** Remembers where one types. The answer puts the caret back there, when the same element is edited again. */
  keepCaret(): () => void
  /** Gives the keyboard to the text that is being typed; false when there is none. */
  focusText(): boolean
  /** Takes over what is being typed and ends it. */
  endText(): void
  /** Elements got another size: those that shall be as high as their text are made so. */
  fitBoxes(els: readonly SlideElement[]): void
  /** A double click on what has no text: a picture, a chart, a film. */
  openElement(el: SlideElement): void
}

export const noHooks = (): StageHooks => ({
  readOnly: () => false,
  editing: () => null,
  editText: () => {},
  typeOn: () => {},
  keepCaret: () => () => {},
  focusText: () => false,
  endText: () => {},
  fitBoxes: () => {},
  openElement: () => {},
})
