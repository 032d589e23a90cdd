// The objects of a PDF file in the order in which they stand there, found by their headers: so a file with a broken
// table of places can be read too.
import {
  type Dictionary,
  findLastText,
  findText,
  hasText,
  isDigit,
  isSpace,
  Reader,
  referenced,
  type Value,
} from './syntax'

export interface FileObject {
  number: number
  generation: number
  value: Value
  /** The data of a stream, as stored. */
  data?: Uint8Array
}

export function* objectsOf(bytes: Uint8Array): Generator<FileObject> {
  let lengths: Map<number, number> | undefined
  for (let header = nextHeader(bytes, 0); header; ) {
    const reader = new Reader(bytes, header.body)
    const { number, generation } = header
    try {
      const value = reader.value()
      if (value instanceof Map && reader.take('stream')) {
        const length = value.get('/Length')
        const elsewhere = referenced(length)
        if (elsewhere !== undefined) lengths ??= wholeNumbers(bytes)
        const known = elsewhere === undefined ? Number(length) : lengths?.get(elsewhere)
        const [start, end] = streamData(bytes, reader.at, known)
        yield { number, generation, value, data: bytes.subarray(start, end) }
        reader.at = end
      } else yield { number, generation, value }
    } catch {
      // Not an object after all, or a broken one: no reader could use it.
    }
    header = nextHeader(bytes, reader.at)
  }
}

/** The newest state of one object: a file grows at its end. */
export function lastObject(bytes: Uint8Array, number: number): Value | undefined {
  const start = `${number} `
  for (let at = findLastText(bytes, start); at >= 0; at = at > 0 ? findLastText(bytes, start, at - 1) : -1) {
    const header = /^\d+\s+\d+\s+obj/.exec(String.fromCharCode(...bytes.subarray(at, at + 30)))?.[0]
    if (!header || isDigit(bytes[at - 1])) continue
    try {
      return new Reader(bytes, at + header.length).value()
    } catch {
      // Stands in a text: the search goes on.
    }
  }
  return undefined
}

interface Header {
  number: number
  generation: number
  /** Where the object's value begins. */
  body: number
}

function nextHeader(bytes: Uint8Array, from: number): Header | undefined {
  for (let at = findText(bytes, 'obj', from); at >= 0; at = findText(bytes, 'obj', at + 3)) {
    const header = headerAt(bytes, at)
    if (header) return header
  }
  return undefined
}

/** Reads "12 0 obj" backwards from its last word. */
function headerAt(bytes: Uint8Array, word: number): Header | undefined {
  let at = word
  const numberBefore = (): number | undefined => {
    const end = at
    while (isSpace(bytes[at - 1])) at--
    const last = at
    while (isDigit(bytes[at - 1])) at--
    return at === last || last === end ? undefined : Number(String.fromCharCode(...bytes.subarray(at, last)))
  }
  const generation = numberBefore()
  const number = generation === undefined ? undefined : numberBefore()
  return number === undefined || generation === undefined ? undefined : { number, generation, body: word + 3 }
}

/** Lengths of streams may stand in objects of their own. */
function wholeNumbers(bytes: Uint8Array): Map<number, number> {
  const found = new Map<number, number>()
  for (let header = nextHeader(bytes, 0); header; header = nextHeader(bytes, header.body)) {
    const text = /^\s*(\d+)\s*endobj/.exec(
      String.fromCharCode(...bytes.subarray(header.body, header.body + 30)),
    )?.[1]
    if (text) found.set(header.number, Number(text))
  }
  return found
}

const [CR, LF] = [13, 10]

/** From where to where the data goes; a length that doesn't lead to "endstream" is wrong. */
function streamData(bytes: Uint8Array, word: number, length = Number.NaN): [start: number, end: number] {
  let start = word
  if (bytes[start] === CR) start++
  if (bytes[start] === LF) start++
  let after = start + length
  for (let i = 0; i < 15 && isSpace(bytes[after]); i++) after++
  if (hasText(bytes, 'endstream', after)) return [start, start + length]
  const mark = findText(bytes, 'endstream', start)
  let end = mark < 0 ? bytes.length : mark
  if (bytes[end - 1] === LF) end--
  if (bytes[end - 1] === CR) end--
  return [start, Math.max(start, end)]
}

/** The dictionary that leads to the whole document; undefined when the bytes are no PDF file. */
export function trailerOf(bytes: Uint8Array): Dictionary | undefined {
  const start = findLastText(bytes, 'startxref')
  const words = start < 0 ? '' : String.fromCharCode(...bytes.subarray(start, start + 40))
  const place = Number(/^startxref\s+(\d+)/.exec(words)?.[1])
  const header = findText(bytes.subarray(0, 1024), '%PDF-')
  return (
    trailerAt(bytes, place) ??
    (header > 0 ? trailerAt(bytes, place + header) : undefined) ??
    anyTrailer(bytes)
  )
}

function trailerAt(bytes: Uint8Array, place: number): Dictionary | undefined {
  if (!(place > 0 && place < bytes.length)) return undefined
  try {
    const reader = new Reader(bytes, place)
    if (reader.take('xref')) {
      reader.at = findText(bytes, 'trailer', reader.at) + 'trailer'.length
    } else {
      reader.value()
      reader.value()
      if (!reader.take('obj')) return undefined
    }
    const trailer = reader.value()
    return trailer instanceof Map && trailer.has('/Root') ? trailer : undefined
  } catch {
    return undefined
  }
}

/** Of a file whose table can't be found: everything that its trailers say, the later ones first. */
function anyTrailer(bytes: Uint8Array): Dictionary | undefined {
  const all: Dictionary = new Map()
  const add = (value: Value) => {
    if (value instanceof Map) for (const [key, item] of value) all.set(key, item)
  }
  for (const { value } of objectsOf(bytes))
    if (value instanceof Map && value.get('/Type') === '/XRef') add(value)
  for (let at = findText(bytes, 'trailer'); at >= 0; at = findText(bytes, 'trailer', at + 7))
    try {
      add(new Reader(bytes, at + 7).value())
    } catch {
      // The word stands in a text.
    }
  return all.has('/Root') ? all : undefined
}
