// Formulas that look into other files. On the sheet they name the file as people know it,
// 'D:\hisobot\[Narxlar.xlsx]Aprel'!B1, so that it reads like a sheet of its own.
import { sheetPrefix } from '../../formula/addresses'

const FOLDER = /^.*[\\/]/s

/** A path or an address with its file in brackets, to stand before a sheet's name. */
export function bracketed(path: string): string {
  const plain = decoded(path.replace(/^file:\/\/\/(?=[a-z]:|\\\\)/i, ''))
  const folder = FOLDER.exec(plain)?.[0] ?? ''
  return `${folder}[${plain.slice(folder.length).replace(/[[\]]/g, '')}]`
}

function decoded(path: string): string {
  try {
    return /%[\da-f]{2}/i.test(path) ? decodeURIComponent(path) : path
  } catch {
    return path // A per cent sign of its own.
  }
}

/** A sheet in another file, as a formula names it. Where a name is meant, the sheet is empty. */
export const sheetElsewhere = (file: string, sheet: string): string => sheetPrefix(file + sheet)

const ELSEWHERE = /^(.*\[[^[\]]+\])([^[\]]*)$/s

/** The file, with its brackets, and the sheet in it; undefined for a sheet of the workbook itself. */
export function splitElsewhere(sheet: string): { file: string; sheet: string } | undefined {
  const [, file, name = ''] = ELSEWHERE.exec(sheet) ?? []
  return file === undefined ? undefined : { file, sheet: name }
}

/** The path by which a package refers to the file. */
export function pathOf(file: string): string {
  const path = file.replace(/\[([^[\]]+)\]$/, '$1').replace(/[\s%#"<>^`{|}]/g, encodeURIComponent)
  return /^(?:[a-z]:[\\/]|\\\\)/i.test(path) ? `file:///${path}` : path
}
