// The tables of lists. A list has nine levels; the lists that paragraphs name are uses of one, which may begin anew or
// have levels of their own.
import { symbolSign } from '../../../office/binary/code-pages'
import type { Numbering, NumLevel } from '../../docx/read/parts/numbering'
import type { RunProps } from '../../docx/read/parts/properties'
import { NUMBER_FORMATS } from '../../number-formats'
import type { Reading } from './reading'

type Level = { -readonly [Name in keyof NumLevel]: NumLevel[Name] }

interface Use {
  list?: number
  /** The level that it is saying something of. */
  level: number
  readonly restarts: Map<number, number>
  readonly own: Map<number, Level>
}

export interface ListTables {
  readonly lists: Map<number, Map<number, Level>>
  /** By the number that paragraphs name. */
  readonly uses: Map<number, Numbering>
  levels: Map<number, Level>
  level?: Level
  use?: Use
}

export const noLists = (): ListTables => ({ lists: new Map(), uses: new Map(), levels: new Map() })

const UNSEEN = new Set(['levelnumbers', 'listname', 'liststylename', 'listpicture'])

/** A word of the tables; the first of its group may say what that is. */
export function listWord(reading: Reading, name: string, value = 0): void {
  const { group, listTables: tables } = reading
  const { level, use } = tables
  if (UNSEEN.has(name)) group.to = 'skip'
  else if (name === 'leveltext') group.to = 'levelText'
  else if (name === 'list') Object.assign(tables, { levels: new Map(), use: undefined })
  else if (name === 'listoverride') {
    const { own, ...next }: Use = { level: -1, restarts: new Map(), own: new Map() }
    Object.assign(tables, { use: { ...next, own }, levels: own })
  } else if (name === 'lfolevel' && use) {
    use.level++
    tables.level = undefined
  } else if (name === 'listlevel') startLevel(reading)
  else if (name === 'listid') {
    if (use) use.list = value
    else tables.lists.set(value, tables.levels)
  } else if (name === 'ls' && use) tables.uses.set(value, numberingOf(tables, use))
  else if (name === 'levelstartat' && use && !level) use.restarts.set(use.level, value)
  else if (level) LEVEL_WORDS.get(name)?.(level, value)
}

function startLevel({ group, fonts, listTables: tables }: Reading): void {
  const level: Level = { fmt: 'decimal', start: 1, text: '', place: {}, isLegal: false }
  tables.levels.set(tables.use?.level ?? tables.levels.size, level)
  tables.level = level
  group.look = {}
  group.end = () => {
    const { b, i, color }: RunProps = group.look
    level.look = { b, i, color }
    // The font of a bullet is told behind it.
    const font = fonts.get(group.font ?? -1)?.name
    level.text = level.text?.replace(/[\uf000-\uf0ff]/g, code => symbolSign(font, code.charCodeAt(0)))
    tables.level = undefined
  }
}

const LEVEL_WORDS = new Map<string, (level: Level, value: number) => void>([
  ['levelnfc', (level, value) => void (level.fmt = NUMBER_FORMATS.get(value) ?? 'decimal')],
  ['levelstartat', (level, value) => void (level.start = value)],
  [
    'levelfollow',
    (level, value) => void (level.gap = value === 1 ? 'space' : value === 2 ? 'none' : undefined),
  ],
  ['leveljc', (level, value) => void (level.isRight = value === 2)],
  ['levellegal', (level, value) => void (level.isLegal = value === 1)],
  ['levelnorestart', (level, value) => void (level.under = value === 1 ? 0 : undefined)],
  ['li', (level, value) => void (level.place = { ...level.place, left: value / 20 })],
  ['fi', (level, value) => void (level.place = { ...level.place, first: value / 20 })],
])

/** Its first sign is its length; small codes stand for the numbers of levels. */
export function addLevelText({ listTables: { level } }: Reading, text: string): void {
  if (!level) return
  level.text += [...text]
    .map(letter => ((letter.codePointAt(0) ?? 0) < 9 ? `%${(letter.codePointAt(0) ?? 0) + 1}` : letter))
    .join('')
}

function numberingOf({ lists }: ListTables, { list = 0, restarts, own }: Use): Numbering {
  const levels = new Map<number, NumLevel>()
  for (const [at, level] of [...(lists.get(list) ?? []), ...own]) levels.set(at, withSign(level))
  return { levels, series: `l${list}`, restarts }
}

/** Without the length, which is told like a number, and without the semicolon that ends it. */
const withSign = (level: Level): NumLevel => ({
  ...level,
  text: (level.text ?? '').replace(/^(%\d|.)/s, '').replace(/;$/, ''),
})
