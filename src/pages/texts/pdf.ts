// The texts of the PDF screen in Russian and English. A page in Uzbek doesn't load them.

import { pdfConvert } from '../../shell/texts/dictionary/pdf/convert'
import { pdfMarks } from '../../shell/texts/dictionary/pdf/marks'
import { pdfPages } from '../../shell/texts/dictionary/pdf/pages'
import { pdf } from '../../shell/texts/dictionary/pdf/pdf'
import { pdfProtect } from '../../shell/texts/dictionary/pdf/protect'
import { pdfStamps } from '../../shell/texts/dictionary/pdf/stamps'
import { printing } from '../../shell/texts/dictionary/printing'
import { bringTexts } from '../../shell/texts/texts-script'
import { everywhere } from './everywhere'

bringTexts(...everywhere, printing, pdf, pdfMarks, pdfPages, pdfProtect, pdfStamps, pdfConvert)
