// The texts of the PDF screen in Russian and English. A page in Uzbek doesn't load them.

import { files } from '../../shell/texts/dictionary/files'
import { frame } from '../../shell/texts/dictionary/frame'
import { outside } from '../../shell/texts/dictionary/outside'
import { pdfConvert } from '../../shell/texts/dictionary/pdf/convert'
import { pdfMarks } from '../../shell/texts/dictionary/pdf/marks'
import { pdfPages } from '../../shell/texts/dictionary/pdf/pages'
import { pdf } from '../../shell/texts/dictionary/pdf/pdf'
import { pdfProtect } from '../../shell/texts/dictionary/pdf/protect'
import { pdfStamps } from '../../shell/texts/dictionary/pdf/stamps'
import { phone } from '../../shell/texts/dictionary/phone'
import { platform } from '../../shell/texts/dictionary/platform'
import { printing } from '../../shell/texts/dictionary/printing'
import { safety } from '../../shell/texts/dictionary/safety'
import { shared } from '../../shell/texts/dictionary/shared'
import { bringTexts } from '../../shell/texts/texts-script'

bringTexts(
  shared,
  safety,
  frame,
  phone,
  platform,
  printing,
  outside,
  files,
  pdf,
  pdfMarks,
  pdfPages,
  pdfProtect,
  pdfStamps,
  pdfConvert,
)
