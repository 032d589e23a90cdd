// Any file that opens as a workbook, by its kind. Delimited texts may ask the user first.

import { hasHoleInText } from '../office/binary/holes'
import { damagedText } from '../shell/texts/failure'
import { readDbf } from './dbf'
import type { WorkbookKind } from './kinds'
import { type ReadWorkbook, readWorkbook } from './read-workbook'
import { extractAside } from './reading-worker'
import { readCsv } from './text/csv'
import { csvDialog } from './text/csv-dialog'

/**
 * Reads a file that has passed the guard against ZIP bombs. `ask` shows the dialog for delimited texts; without it,
 * or when it is cancelled, everything about them is guessed.
 */
export async function readSheetFile(
  bytes: Uint8Array,
  ext: string,
  ask = true,
  signal?: AbortSignal,
): Promise<ReadWorkbook> {
  const read = await readKind(bytes, ext, ask, signal)
  const end = TEXTS.get(ext)
  return (end !== undefined && hasHoleInText(bytes, end || undefined)) || breaksOff(bytes, ext)
    ? { ...read, partly: read.partly ?? damagedText() }
    : read
}

/** Files that are nothing but text, with the sign that ends them. */
const TEXTS = new Map([
  ['csv', ''],
  ['tsv', ''],
  ['fods', '>'],
  ['xmlss', '>'],
  ['xlshtml', '>'],
])

const ROOTS: Readonly<Record<string, RegExp>> = {
  fods: /<\/(?:\w+:)?document\s*>[\s\0]*$/,
  xmlss: /<\/(?:\w+:)?Workbook\s*>[\s\0]*$/,
}

/** What has lost its end is read as far as it goes. */
export const breaksOff = (bytes: Uint8Array, ext: string): boolean =>
  ROOTS[ext]?.test(new TextDecoder().decode(bytes).replaceAll('\0', '')) === false

async function readKind(
  bytes: Uint8Array,
  ext: string,
  ask: boolean,
  signal?: AbortSignal,
): Promise<ReadWorkbook> {
  if (ext === 'csv' || ext === 'tsv') {
    const delimiter = ext === 'tsv' ? '\t' : undefined
    const options = (ask && (await csvDialog(bytes, delimiter))) || { delimiter }
    const read = await readCsv(bytes, options)
    if (read.workbook.keep?.text) read.workbook.keep.text.ext = ext
    return read
  }
  if (ext === 'dbf') return readDbf(bytes)
  return readWorkbook(bytes, ext as WorkbookKind, (request, take) => extractAside(request, take, { signal }))
}
