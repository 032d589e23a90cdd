// Takes OOXML workbooks apart: as a worker, or in the page where workers can't run.

import { startReadingScript } from '../../sheetformats/extraction/answer'
import { READERS } from '../../sheetformats/extraction/extracted-book'
import { extractOoxml } from '../../sheetformats/extraction/ooxml/extract-ooxml'
import { startScript } from '../../shell/texts/script-texts'
// A worker can't load it for itself.
import './deflate-in-code'

startScript()
startReadingScript(extractOoxml, READERS.ooxml)
