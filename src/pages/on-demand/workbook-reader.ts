// Takes workbook files apart: as a worker, or in the page where workers can't run.

import { startReadingScript } from '../../sheetformats/extraction/answer'
import { startScript } from '../../shell/texts/script-texts'

startScript()
startReadingScript()
