// Every kind of mark. A new one is a file beside this, its name in `screen/mark.ts` and its row here.
import type { Mark, MarkType, WrittenMark } from '../../screen/mark'
import { check } from './check'
import { cross } from './cross'
import { date } from './date'
import { highlight } from './highlight'
import { image } from './image'
import { ink } from './ink'
import type { MarkButton, MarkKind } from './kind'
import { note } from './note'
import { redact } from './redact'
import { sign } from './sign'
import { stamp } from './stamp'
import { strike } from './strike'
import { text } from './text'
import { underline } from './underline'
import { white } from './white'

type MarkOf<T extends MarkType, M = Mark> = M extends { type: infer U } ? (T extends U ? M : never) : never

/** Buttons stand in this order. */
export const KINDS: { readonly [T in MarkType]: MarkKind<MarkOf<T>> } = {
  highlight,
  underline,
  strike,
  note,
  ink,
  text,
  check,
  cross,
  date,
  white,
  redact,
  sign,
  image,
  stamp,
}

export const TYPES = Object.keys(KINDS) as MarkType[]

export const kindOf = <M extends Mark>({ type }: M): MarkKind<M> => KINDS[type] as unknown as MarkKind<M>

export const isWritten = (mark: Mark): mark is WrittenMark => kindOf(mark).isWritten === true

/** The commands of the tools that stand together. */
export const toolsAmong = (group: MarkButton['among']): string[] =>
  Object.values(KINDS).flatMap(({ button }) => (button?.among === group ? button.command : []))
