// The order in which tools are asked about what is typed, deleted and dropped.

/** Who is asked first. A tool takes the place that fits it, whenever it starts. */
export const INPUT_ORDER = [
  /** Only looks, and takes nothing: layout that rests while someone types. */
  'watch',
  /** The ways out of a list. */
  'lists',
  /** Tabs, marks of notes and other pieces beside the caret. */
  'pieces',
] as const

export type InputOrder = (typeof INPUT_ORDER)[number]
/** True when the tool has done what was asked for. */
export type TakeInput = (event: InputEvent, selected: Range) => unknown
