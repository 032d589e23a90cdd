// Takes workbook files apart, all but OOXML: as a worker, or in the page where workers can't run.

import { startReadingScript } from '../../sheetformats/extraction/answer'
import { extractBook } from '../../sheetformats/extraction/extract-book'
import { READERS } from '../../sheetformats/extraction/extracted-book'
import { startScript } from '../../shell/texts/script-texts'
// A worker can't load it for itself.
import './deflate-in-code'

startScript()
startReadingScript(extractBook, READERS.other)
