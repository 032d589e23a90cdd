// The levels of a list: how far each is moved in, and how large its letters are. Files may say both for each level.
import type { TextSettings } from '../elements'
import { indentsOf, moveIn, ownIndents } from './indents'
import type { TextParagraph, TextRun } from './types'

const DEEPEST = 8

export interface LevelLooks extends Pick<TextSettings, 'levels'> {
  /** Of letters without a size of their own. */
  size: number
}

/** A paragraph that looks as its level does looks as the other one does then. */
export function changeLevel(paragraph: TextParagraph, step: 1 | -1, { levels, size }: LevelLooks): void {
  const before = paragraph.lvl ?? 0
  const lvl = Math.min(DEEPEST, Math.max(0, before + step))
  const [from, to] = [levels?.[before], levels?.[lvl]]
  const isLevels =
    from !== undefined &&
    indentsOf(paragraph).every((place, at) => Math.abs(place - (from[at + 1] ?? 0)) <= 1)
  if (lvl) paragraph.lvl = lvl
  else delete paragraph.lvl
  if (to && isLevels) {
    delete paragraph.ind
    Object.assign(paragraph, ownIndents(paragraph, to[1], to[2]))
  } else moveIn(paragraph, lvl - before)
  if (!from || !to || from[0] === to[0]) return
  if (!paragraph.runs.length) paragraph.runs = [{ t: '' }]
  for (const run of paragraph.runs) if ((run.sz ?? size) === from[0]) resize(run, to[0], size)
}

function resize(run: TextRun, size: number, usual: number): void {
  if (size === usual) delete run.sz
  else run.sz = size
}
