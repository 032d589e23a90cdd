// The one road by which an outside file becomes a document: it is refused when it can't be one, recognised by
// its content, stored as a record with its bytes, and opened in its editor, which then reads the bytes.
import { openCompoundFile } from '../../office/binary/compound-file'
import { hasHole, SECTOR } from '../../office/binary/holes'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { readDirectory } from '../../shell/zip/directory'
import { Store } from '../store/documents'
import { leaveNewer } from '../store/newer-files'
import type { DocKind, DocRecord } from '../store/types'
import { tellComing } from './coming-file'
import type { PickedFile } from './file-io'
import { addressOf, baseName, extOf, isTemplateExt, OOXML, typeOfExt } from './file-types'
import { askWhichState, documentsOfFile } from './newer/known-document'
import { holdsSame, lookAt, markOf, noteCopy } from './newer/outside-file'
import { isCompound, isEncrypted, sniff } from './recognise'
import { canOpen } from './screens'

const packages = new Set<string>([
  ...Object.values(OOXML).flat(),
  'xlsb',
  'ods',
  'ots',
  'odt',
  'ott',
  'odp',
  'otp',
])

/**
 * Stores the file as a new document and opens it; false when it was refused and the user has seen why.
 * Editors pass `go` to save their own document before they leave, and their kind: where the spreadsheet asked, a text
 * or a web page means its table.
 */
export async function importAndOpen(
  file: PickedFile | null | undefined,
  go: (address: string) => unknown = address => location.assign(address),
  from?: DocKind,
): Promise<boolean> {
  if (!file) return false
  const { name, handle = null } = file
  const bytes = file.data instanceof Uint8Array ? file.data : new Uint8Array(file.data)
  const ext = preferred(sniff(bytes, name) || extOf(name), from)
  const refusal = refusalOf(name, bytes, ext)
  const type = typeOfExt(ext)
  if (refusal || !type || !canOpen(ext)) {
    const [title, text] = refusal ?? (type ? notYet(ext) : unknownType(ext))
    await modal(title, h('p', null, text))
    return false
  }
  const title = baseName(name) || _t('Nomsiz')
  const mark = markOf(bytes, (await lookAt(handle))?.time)
  const { own: known, ahead } = await documentsOfFile(type, name, handle, mark)
  // Of a template a new document is made each time.
  const isOlder = ahead !== undefined && !isTemplateExt(ext)
  const wanted = isOlder && (await askWhichState(title, ahead))
  if (wanted === null) return false
  if (isOlder && wanted === 'document') {
    go(addressOf(ahead))
    return true
  }
  if (known) {
    if (!holdsSame(known.fileMark, mark))
      await leaveNewer(known.id, { where: 'file', bytes: bytes.slice().buffer, mark })
    go(addressOf(known))
    return true
  }
  const record: DocRecord = {
    id: Store.newId(),
    type,
    // Beside the one that was changed.
    name: isOlder ? _t('{name} (fayldagi holat)', { name: title }) : title,
    updated: Date.now(),
    importData: file.data instanceof ArrayBuffer ? file.data : bytes.slice().buffer,
    importExt: ext,
    handle,
    fileMark: mark,
  }
  noteCopy(record, name, mark)
  await Store.put(record)
  // The spreadsheet alone asks.
  if (type === 'sheet') tellComing(record.id, ext)
  go(addressOf(record))
  return true
}

function preferred(ext: string, from?: DocKind): string {
  if (from !== 'sheet') return ext
  if (ext === 'txt') return 'csv'
  return ext === 'html' || ext === 'htm' ? 'xlshtml' : ext
}

type Refusal = readonly [title: string, text: string]

/** In bytes. */
const ROW = 64

/** Why the bytes can't be a document, whatever editor their type belongs to. */
function refusalOf(name: string, bytes: Uint8Array, ext: string): Refusal | null {
  if (name.startsWith('~$'))
    return [
      _t('Vaqtinchalik fayl'),
      _t(
        '«{name}» — Word/Excel hujjat ochiq turganda yaratadigan yordamchi (vaqtinchalik) fayl, unda hujjat matni yoʻq. Asl faylni (nomi «~$» siz) oching.',
        { name },
      ),
    ]
  if (bytes.length === 0)
    return [
      _t('Fayl boʻsh'),
      _t(
        '«{name}» boʻsh (0 bayt). Fayl toʻliq yuklab olinmagan yoki saqlanmagan boʻlishi mumkin — uni qaytadan yuklab oling.',
        { name },
      ),
    ]
  // No file begins with a row of zeros; a few bytes are none.
  const isLost = bytes.length >= ROW && hasHole(bytes.subarray(0, SECTOR), Math.min(bytes.length, SECTOR))
  const state = isLost ? 'damaged' : packageState(bytes, ext)
  if (state === 'protected')
    return [
      _t('Faylni ochib boʻlmadi'),
      _t(
        '«{name}» parol bilan himoyalangan yoki eski formatdagi Office fayli. Parolni olib tashlab, oddiy .{ext} qilib saqlang.',
        { name, ext },
      ),
    ]
  if (state === 'damaged')
    return [
      _t('Faylni ochib boʻlmadi'),
      _t(
        '«{name}» buzilgan yoki toʻliq yuklab olinmagan (bu haqiqiy .{ext} fayl emas). Faylni qaytadan yuklab oling.',
        { name, ext },
      ),
    ]
  return null
}

function packageState(bytes: Uint8Array, ext: string): 'protected' | 'damaged' | 'fine' {
  if (bytes[0] === 0xd0 && bytes[1] === 0xcf) {
    // A protected package may also bear the name of an old format.
    const names = isCompound(bytes) && typeOfExt(ext) ? openCompoundFile(bytes)?.names : null
    return packages.has(ext) || (names && isEncrypted(names)) ? 'protected' : 'fine'
  }
  if (!packages.has(ext)) return 'fine'
  try {
    const directory = readDirectory(bytes)
    // A download that broke off has lost its directory, which stands at the end.
    if (!directory?.entries.length) return 'damaged'
    return directory.entries.some(entry => entry.encrypted) ? 'protected' : 'fine'
  } catch {
    return 'fine' // Far too many entries: the guard of the editor refuses it with its own words.
  }
}

/** The suite knows the type, but can't read it so far. */
export const notYet = (ext: string): Refusal => [
  _t('Bu fayl turi ochilmaydi'),
  _t('Kelvara .{ext} fayllarini hozircha ocha olmaydi.', { ext }),
]

function unknownType(ext: string): Refusal {
  const known = _t(
    'Kelvara Word, Excel, PowerPoint, OpenDocument, PDF, RTF, CSV va oddiy matn fayllarini ochadi. Faylni yuborgan odamdan uni shu turlardan birida saqlab berishini soʻrang.',
  )
  const first = ext ? `${_t('Kelvara .{ext} faylini ocha olmaydi.', { ext })} ` : ''
  return [_t('Bu fayl turi ochilmaydi'), first + known]
}
