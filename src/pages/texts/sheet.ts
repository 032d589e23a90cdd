// The texts of the spreadsheet in Russian and English. A page in Uzbek doesn't load them.

import { formulaHelp } from '../../shell/texts/dictionary/formula-help'
import { formulas } from '../../shell/texts/dictionary/formulas'
import { language } from '../../shell/texts/dictionary/language'
import { printing } from '../../shell/texts/dictionary/printing'
import { sheetAssist } from '../../shell/texts/dictionary/sheet/assist'
import { sheetCharts } from '../../shell/texts/dictionary/sheet/charts'
import { sheetData } from '../../shell/texts/dictionary/sheet/data'
import { sheetFiles } from '../../shell/texts/dictionary/sheet/files'
import { sheetModel } from '../../shell/texts/dictionary/sheet/model'
import { sheet } from '../../shell/texts/dictionary/sheet/sheet'
import { sheetTools } from '../../shell/texts/dictionary/sheet/tools'
import { sheetformats } from '../../shell/texts/dictionary/sheetformats'
import { templateNames, templateWords } from '../../shell/texts/dictionary/templates'
import { bringTexts } from '../../shell/texts/texts-script'
import { everywhere } from './everywhere'

// Brings the common dictionaries and the spreadsheet's own in one call, among them the formulas
// and, as a separate set, their help. Names and words of templates are separate sets too: the home
// screen brings the names alone, while the spreadsheet, like the word processor, brings both. A
// set that is imported but left out of the list isn't brought.
bringTexts(
  ...everywhere,
  printing,
  sheet,
  sheetData,
  sheetModel,
  sheetTools,
  sheetFiles,
  sheetformats,
  formulas,
  formulaHelp,
  sheetAssist,
  sheetCharts,
  language,
  templateNames,
  templateWords,
)
