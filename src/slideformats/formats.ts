// All that reads and writes files of presentations. The editor has it in a script of its own.
import { extractMacros } from '../office/package/macros'
import { retypePackage } from '../office/package/retype'
import { writeZip } from '../shell/zip/write'
import { hasHoles } from './ppt/holes'
import { readPpt } from './ppt/read-ppt'
import { writePptx } from './pptx/write/write-pptx'
import { readPresentation } from './read-presentation'

export const slideFormats = {
  hasHoles,
  readPpt,
  readPresentation,
  extractMacros,
  retypePackage,
  writePptx,
  /** For slides as pictures. */
  writeZip,
}
