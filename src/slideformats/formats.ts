// All that reads and writes files of presentations. The editor has it in a script of its own.
import { hasHoles } from './ppt/holes'
import { readPpt } from './ppt/read-ppt'
import { writePptx } from './pptx/write/write-pptx'
import { readPresentation } from './read-presentation'

export const slideFormats = { hasHoles, readPpt, readPresentation, writePptx }
