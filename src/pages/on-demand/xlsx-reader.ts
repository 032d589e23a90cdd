// Takes OOXML workbooks apart: as a worker, or in the page where workers can't run.

import { startReadingScript } from '../../sheetformats/extraction/answer'
import { READERS } from '../../sheetformats/extraction/extracted-book'
import { extractOoxml } from '../../sheetformats/extraction/ooxml/extract-ooxml'
import { startScript } from '../../shell/texts/script-texts'

startScript()
startReadingScript(extractOoxml, READERS.ooxml)
