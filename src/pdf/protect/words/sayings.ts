// All that a document says beside the drawings of its pages: its outline and facts, its fields and comments, what scripts
// and other programs left in it. Each can be made to say something else.
import { _t } from '../../../shell/texts/translate'
import type {
  PDFArray,
  PDFDict,
  PDFDocument,
  PDFObject,
  PDFRawStream as RawStream,
  Writer,
} from '../../lib/writer'
import { everyText, stringOf } from './texts'

export interface Saying {
  /** For the user. */
  where: string
  text: string
  /** Stands on a page: to change it would change what people filled in or wrote there. */
  isSeen: boolean
  /** It only names the place that something leads to. */
  isTarget: boolean
  /** What isn't a plain text can't be written anew: it goes. */
  say(text: string): void
}

interface Entry {
  holder: PDFDict | PDFArray
  key: string
  value: PDFObject
  where: string
  isSeen: boolean
}

/** What leads back up, and what draws. */
const LEFT_OUT = new Set(['Parent', 'AP', 'DR', 'Resources', 'Thumb'])
/** Of the document; names of places and attached files have roads of their own. */
const APART = new Set(['Pages', 'Names', 'Dests', 'EmbeddedFiles'])
const SHOWN = new Set(['V', 'RV', 'Opt', 'CA'])

export function* sayingsOf(writer: Writer, document: PDFDocument): Generator<Saying> {
  const { decodePDFRawStream, PDFArray, PDFDict, PDFHexString, PDFName, PDFRawStream } = writer
  const { context, catalog } = document
  const key = (name: string) => PDFName.of(name)
  const nameIn = (from: PDFDict, name: string) => `${from.lookup(key(name)) ?? ''}`.slice(1)
  const seen = new Set<PDFObject>(document.getPages().map(({ node }) => node))

  function entriesOf(holder: PDFObject | undefined, where: string, isSeen = false): Entry[] {
    if (holder instanceof PDFArray)
      return holder.asArray().map((value, at) => ({ holder, key: `${at}`, value, where, isSeen }))
    if (!(holder instanceof PDFDict) || holder.has(key('EF'))) return []
    const isField = ['FT', 'Kids'].some(name => holder.has(key(name)))
    const field = isField && stringOf(writer, holder.lookup(key('T')))
    const isText = nameIn(holder, 'Subtype') === 'FreeText'
    return holder.entries().flatMap(([name, value]): Entry[] => {
      const entry = name.decodeText()
      if (LEFT_OUT.has(entry)) return []
      const isShown = SHOWN.has(entry) || (isText && (entry === 'Contents' || entry === 'RC'))
      const place = field ? _t('«{name}» maydoni', { name: field }) : where
      return [{ holder, key: entry, value, where: place, isSeen: isSeen || isShown }]
    })
  }

  function* read(waiting: Entry[]): Generator<Saying> {
    for (let entry = waiting.pop(); entry; entry = waiting.pop()) {
      const { where, isSeen } = entry
      const value = context.lookup(entry.value)
      const isTarget = entry.key === 'Dest' || entry.key === 'D'
      const text = isTarget && value instanceof PDFName ? value.decodeText() : stringOf(writer, value)
      if (text !== undefined) {
        const say = (now: string) =>
          put(entry, value instanceof PDFName ? key(now) : PDFHexString.fromText(now))
        yield { where, text, isSeen, isTarget, say }
      } else if (value && !seen.has(value)) {
        seen.add(value)
        if (!(value instanceof PDFRawStream)) waiting.push(...entriesOf(value, where, isSeen))
        else if (!/Image|Form/.test(nameIn(value.dict, 'Subtype')))
          yield { where, text: textIn(value), isSeen, isTarget, say: () => put(entry, undefined) }
      }
    }
  }

  function put({ holder, key: name }: Entry, value: PDFObject | undefined): void {
    if (holder instanceof PDFArray) holder.set(Number(name), value ?? writer.PDFNull)
    else if (value) holder.set(key(name), value)
    else holder.delete(key(name))
  }

  function textIn(stream: RawStream): string {
    try {
      return everyText(decodePDFRawStream(stream).decode())
    } catch {
      return everyText(stream.contents) // Packed in a way of its own.
    }
  }

  const facts = _t('Hujjat maʼlumotlari')
  const others = _t('Koʻrinmaydigan boshqa maʼlumotlar')
  const areas: Readonly<Record<string, string>> = {
    AcroForm: _t('Forma maydonlari'),
    Outlines: _t('Mundarija'),
    Metadata: facts,
    PageLabels: _t('Sahifalar nomi'),
  }
  const names = catalog.lookup(key('Names'))
  yield* read(entriesOf(context.lookup(context.trailerInfo.Info), facts))
  yield* read(
    [...entriesOf(catalog, others), ...entriesOf(names, others)]
      .filter(entry => !APART.has(entry.key))
      .map(entry => ({ ...entry, where: areas[entry.key] ?? others })),
  )
  for (const [index, { node }] of document.getPages().entries()) {
    const notes = _t('{n}-sahifadagi izoh va havolalar', { n: index + 1 })
    const lists = node.Resources()?.lookup(key('Properties'))
    yield* read([
      ...entriesOf(lists, others),
      ...entriesOf(node, others)
        .filter(entry => entry.key !== 'Contents')
        .map(entry => (entry.key === 'Annots' ? { ...entry, where: notes } : entry)),
    ])
  }
}
