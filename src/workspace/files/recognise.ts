// What a file is, told by its content. Files come from messengers and mail with wrong extensions or none, so
// a name only settles what the content leaves open: a template, a show, or a file that says nothing.
import { openCompoundFile } from '../../office/binary/compound-file'
import { readDirectory, type ZipDirectory } from '../../shell/zip/directory'
import { extOf, OOXML, SHEET_EXT } from './file-types'

/** The file type of the bytes; the name's extension, perhaps empty, when they tell nothing. Never fails. */
export function sniff(data: ArrayBuffer | Uint8Array | null | undefined, name: string): string {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data ?? new ArrayBuffer(0))
  const ext = extOf(name)
  if (startsWith(bytes, 0x25, 0x50, 0x44, 0x46)) return 'pdf'
  if (startsWith(bytes, 0x50, 0x4b, 3, 4)) return packageType(bytes, ext) ?? ext
  if (startsWith(bytes, 0xd0, 0xcf)) return (isCompound(bytes) && compoundType(bytes, ext)) || ext
  return textType(bytes, ext) ?? ext
}

export const isCompound = (bytes: Uint8Array): boolean => startsWith(bytes, 0xd0, 0xcf, 0x11, 0xe0)

const startsWith = (bytes: Uint8Array, ...start: number[]): boolean =>
  start.every((byte, at) => bytes[at] === byte)

/** One character for each byte. */
function asCharacters(bytes: Uint8Array): string {
  let text = ''
  for (let at = 0; at < bytes.length; at += 8192)
    text += String.fromCharCode(...bytes.subarray(at, at + 8192))
  return text
}

// ZIP packages

const families = [
  ['word/document', 'docx'],
  ['xl/workbook.bin', 'xlsb'],
  ['xl/workbook', 'xlsx'],
  ['ppt/presentation', 'pptx'],
] as const

function packageType(bytes: Uint8Array, ext: string): string | null {
  const names = partNames(bytes)
  // The names stand in the file as plain text, at its front and its end, so a cut archive still shows them.
  // They are a last resort: a presentation may carry a whole workbook inside.
  const text = names ? '' : asCharacters(bytes.subarray(0, 65_536)) + asCharacters(bytes.subarray(-262_144))
  const holds = (part: string) => names?.some(name => name.startsWith(part)) ?? text.includes(part)

  const family = families.find(([part]) => holds(part))?.[1]
  if (family === 'xlsb') return family
  if (family) {
    if ((OOXML[family] as readonly string[]).includes(ext)) return ext
    const macros = names?.some(name => name.endsWith('/vbaproject.bin')) ?? text.includes('vbaProject.bin')
    return macros ? `${family.slice(0, 3)}m` : family
  }
  return openDocumentType(bytes, ext, names)
}

function partNames(bytes: Uint8Array): string[] | null {
  let directory: ZipDirectory | null
  try {
    directory = readDirectory(bytes)
  } catch {
    return null // Too many entries: the guard of the editor refuses it with its own words.
  }
  if (!directory?.entries.length) return null
  return directory.entries.map(entry => entry.name.replace(/\\/g, '/').replace(/^\//, '').toLowerCase())
}

const openDocuments = [
  ['spreadsheet', 'ods', 'ots'],
  ['presentation', 'odp', 'otp'],
  ['text', 'odt', 'ott'],
] as const

/** An OpenDocument package names its kind in its first entry, which is stored as it is. */
function openDocumentType(bytes: Uint8Array, ext: string, names: string[] | null): string | null {
  const start = asCharacters(bytes.subarray(0, 200))
  const found =
    openDocuments.find(([kind]) => start.includes(`opendocument.${kind}`)) ??
    // Some programs write workbooks without it; an archive that merely holds a workbook is none.
    (!start.includes('opendocument.') &&
    (names?.includes('content.xml') ?? true) &&
    [bytes.subarray(0, 65_536), bytes.subarray(-262_144)].some(part =>
      asCharacters(part).includes('opendocument.spreadsheet'),
    )
      ? openDocuments[0]
      : null)
  if (!found) return null
  const [kind, plain, template] = found
  return ext === template || start.includes(`opendocument.${kind}-template`) ? template : plain
}

// Old Office files

function compoundType(bytes: Uint8Array, ext: string): string | null {
  const names = openCompoundFile(bytes)?.names
  // A protected package of today, wrapped into a compound file: only its name tells what is inside. Some carry
  // an old document beside it that says no more than that.
  if (names && isEncrypted(names)) return ext
  const found = names && compoundKind(name => names.has(name.toLowerCase()), ext)
  if (found) return found
  // Of a damaged file the directory may still stand there. Its names take two bytes a letter and end with an empty one;
  // the same words in a text don't count.
  const text = asCharacters(bytes.subarray(0, 2 * 1024 * 1024))
  return compoundKind(name => text.includes(`${[...name].join('\0')}\0\0\0`), ext)
}

export const isEncrypted = (names: ReadonlySet<string>): boolean =>
  names.has('encryptedpackage') || names.has('encryptioninfo')

function compoundKind(has: (stream: string) => boolean, ext: string): string | null {
  if (has('WordDocument')) return ext === 'dot' ? ext : 'doc'
  if (has('PowerPoint Document')) return ext === 'pps' || ext === 'pot' ? ext : 'ppt'
  if (has('Workbook') || has('Book')) return ext === 'xlt' ? ext : 'xls'
  return null
}

// Text

function textType(bytes: Uint8Array, ext: string): string | null {
  const head = textHead(bytes.subarray(0, 4096))
  if (head.startsWith('{\\rtf')) return 'rtf'
  if (head.startsWith('<')) {
    const found = markupType(head.toLowerCase(), ext)
    if (found) return found
  }
  // Banking and accounting programs write texts under the names of workbooks and documents.
  if (['xls', 'xlt', 'xlsx'].includes(ext) && isPlainText(bytes))
    return /^[^\n]*\t/.test(head) ? 'tsv' : 'csv'
  if ((ext === 'doc' || ext === 'dot') && isPlainText(bytes)) return 'txt'
  return null
}

function markupType(head: string, ext: string): string | null {
  if (head.includes('urn:schemas-microsoft-com:office:spreadsheet') && !head.includes('<html')) return 'xmlss'
  if (
    head.includes('http://schemas.microsoft.com/office/word/2003/wordml') ||
    /progid\s*=\s*["']word\.document["']/.test(head)
  )
    return 'wordml'
  if (head.includes('<office:document')) {
    if (head.includes('opendocument.text"')) return 'fodt'
    if (head.includes('opendocument.spreadsheet"')) return 'fods'
  }
  if (/<html|<!doctype html|<table/.test(head)) {
    if (SHEET_EXT.includes(ext) || head.includes('urn:schemas-microsoft-com:office:excel')) return 'xlshtml'
    return ext === 'htm' ? 'htm' : 'html'
  }
  return ext === 'xml' ? 'xml' : null
}

/** UTF-16 as its byte-order mark tells; null for other texts. */
function utf16(bytes: Uint8Array): string | null {
  if (startsWith(bytes, 0xff, 0xfe)) return new TextDecoder('utf-16le').decode(bytes)
  if (startsWith(bytes, 0xfe, 0xff)) return new TextDecoder('utf-16be').decode(bytes)
  return null
}

/** The beginning of a text without its mark and leading space; ASCII in UTF-16 without a mark is read too. */
const textHead = (bytes: Uint8Array): string =>
  (
    utf16(bytes) ??
    asCharacters(bytes)
      .replaceAll('\0', '')
      .replace(/^\xef\xbb\xbf/, '')
  ).trimStart()

function isPlainText(bytes: Uint8Array): boolean {
  const start = bytes.subarray(0, 512)
  const text = utf16(start) ?? asCharacters(start).replace(/([\t-\r\x1b\x20-\xff])\0/g, '$1')
  return text.length > 0 && !/[\0-\x08\x0e-\x1a\x1c-\x1f]/.test(text)
}
