// All that reads and writes files of text documents. The word processor has it in a script of its own.
import { extractMacros } from '../office/package/macros'
import { retypePackage } from '../office/package/retype'
import { readDoc } from './doc/read-doc'
import { lossesOf } from './docx/losses'
import { readDocx } from './docx/read/read-docx'
import { writeDocx, writeDocxPieces } from './docx/write/write-docx'
import { gathered } from './gather-lists'
import { readOdt } from './odt/read-odt'
import { readRtf } from './rtf/read/read-rtf'
import { writeRtf } from './rtf/write/write-rtf'
import { wordXmlToDocx } from './word-2003/convert'

export const wordFormats = {
  readDoc,
  readDocx,
  readOdt,
  readRtf,
  wordXmlToDocx,
  gathered,
  lossesOf,
  extractMacros,
  retypePackage,
  writeDocx,
  writeDocxPieces,
  writeRtf,
}
