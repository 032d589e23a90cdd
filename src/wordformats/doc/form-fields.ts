// The settings of a field of a form: a blank for text, a box to tick or a list to choose from. They lie among the data of the
// file, behind a head of their own.
import type { Bytes } from '../../office/binary/bytes'
import { xmlText } from '../../office/xml-text'
import { v } from '../docx/markup'

const [TEXT, BOX, LIST] = [0, 1, 2]
const AS_USUAL = 25
/** In the order of their numbers. */
const TEXT_KINDS = ['regular', 'number', 'date', 'currentDate', 'currentTime', 'calculated']

/** Texts stand in a row, each with its length before it and a zero behind. */
function textReader(data: Bytes, start: number): () => string {
  let at = start
  return () => {
    const letters = Math.min(data.u16(at), 255)
    const text = data.text(at + 2, letters)
    at += 2 + letters * 2 + 2
    return text
  }
}

/** What a Word file of today says of the field whose settings lie at a place. */
export function formXml(data: Bytes, place: number): string {
  const at = place + data.u16(place + 4)
  const bits = data.u16(at + 4)
  const kind = bits & 3
  const state = (bits >> 2) & 31
  const next = textReader(data, at + 10)
  const name = next()
  const usualText = kind === TEXT ? next() : ''
  const numberAt = at + 10 + data.u16(at + 10) * 2 + 4
  const usual = kind === TEXT ? 0 : data.u16(numberAt)
  const others = kind === TEXT ? next : textReader(data, numberAt + 2)
  const [format = '', help = '', hint = '', entry = '', exit = ''] = Array.from({ length: 5 }, others)
  const isProtected = (bits & 0x200) !== 0
  const said = (element: string, text: string, more = '') =>
    text && `<w:${element}${more} w:val="${xmlText(text)}"/>`
  const common =
    `${said('name', name)}${isProtected ? v('enabled', 0) : '<w:enabled/>'}` +
    `${v('calcOnExit', (bits & 0x4000) >> 14)}${said('entryMacro', entry)}${said('exitMacro', exit)}` +
    said('helpText', help, ' w:type="text"') +
    said('statusText', hint, ' w:type="text"')
  if (kind === BOX) {
    const size = (bits & 0x400) === 0 ? '<w:sizeAuto/>' : v('size', data.u16(at + 8))
    const isTicked = state === AS_USUAL ? '' : v('checked', state)
    return `<w:ffData>${common}<w:checkBox>${size}${v('default', usual)}${isTicked}</w:checkBox></w:ffData>`
  }
  if (kind === LIST) {
    const chosen = state === AS_USUAL ? '' : v('result', state)
    const entries = listAt(data, placeBehind(data, numberAt + 2, 5))
    return (
      `<w:ffData>${common}<w:ddList>${chosen}${v('default', usual)}` +
      `${entries.map(text => said('listEntry', text)).join('')}</w:ddList></w:ffData>`
    )
  }
  const longest = data.u16(at + 6)
  const type = TEXT_KINDS[(bits >> 11) & 7] ?? 'regular'
  return (
    `<w:ffData>${common}<w:textInput>${type === 'regular' ? '' : v('type', type)}${said('default', usualText)}` +
    `${longest ? v('maxLength', longest) : ''}${said('format', format)}</w:textInput></w:ffData>`
  )
}

/** The place behind so many texts. */
function placeBehind(data: Bytes, start: number, texts: number): number {
  let at = start
  for (let text = 0; text < texts; text++) at += 2 + data.u16(at) * 2 + 2
  return at
}

const MOST_ENTRIES = 25

/** A table of texts: its mark, how many there are, and how much stands behind each. Some programs count in four bytes. */
function listAt(data: Bytes, start: number): string[] {
  const texts: string[] = []
  let at = start + (data.u16(start + 6) === 0 ? 8 : 6)
  const extra = data.u16(at - 2)
  for (let count = Math.min(data.u16(start + 2), MOST_ENTRIES); count > 0 && at < data.length; count--) {
    const letters = Math.min(data.u16(at), 255)
    texts.push(data.text(at + 2, letters))
    at += 2 + letters * 2 + extra
  }
  return texts
}
