// Lists of old programs, and of simple ones to this day: a paragraph says itself how it is numbered, and so do all behind it
// until one is plain again.
import { symbolSign } from '../../../office/binary/code-pages'
import type { Reading } from './reading'

export interface OldList {
  format: string
  start: number
  font?: string | undefined
  /** What stands before the number, or the bullet, and what behind it. */
  before: string
  after: string
}

export const newOldList = (): OldList => ({ format: 'none', start: 1, before: '', after: '' })

const FORMATS = new Map([
  ['pnlvlblt', 'bullet'],
  ['pndec', 'decimal'],
  ['pnlcltr', 'lowerLetter'],
  ['pnucltr', 'upperLetter'],
  ['pnlcrm', 'lowerRoman'],
  ['pnucrm', 'upperRoman'],
])

export function oldListWord({ oldList, fonts }: Reading, name: string, value = 0): void {
  if (!oldList) return
  oldList.format = FORMATS.get(name) ?? oldList.format
  if (name === 'pnstart') oldList.start = value
  const font = fonts.get(value)
  if (name === 'pnf') oldList.font = font?.page === 'symbol' ? font.name : undefined
}

/** Gives the paragraph its list: that of the one before, where it says the same. */
export function useOldList(reading: Reading): void {
  const { oldList, listTables, paragraph, previous } = reading
  if (!oldList || oldList.format === 'none') return
  const { format, start, font, before, after } = oldList
  const isBullet = format === 'bullet'
  const sign = font
    ? before.replace(/[\u00a0-\u00ff]/g, letter => symbolSign(font, letter.charCodeAt(0)))
    : before
  const text = isBullet ? sign : `${before}%1${after}`
  const last = listTables.uses.get(previous?.list ?? 0)?.levels.get(0)
  const goesOn = previous?.isOldList && last?.fmt === format && last.text === text && last.start === start
  paragraph.isOldList = true
  // The numbers of other lists rise from 1.
  paragraph.list = goesOn ? previous.list : -1 - listTables.uses.size
  if (goesOn) return
  const level = { fmt: format, start, text, place: {}, isLegal: false }
  listTables.uses.set(paragraph.list ?? 0, {
    levels: new Map([[0, level]]),
    series: `old${listTables.uses.size}`,
    restarts: new Map(),
  })
}
