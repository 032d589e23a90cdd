// The texts of the word processor in Russian and English. A page in Uzbek doesn't load them.

import { doc } from '../../shell/texts/dictionary/doc/doc'
import { docFiles } from '../../shell/texts/dictionary/doc/files'
import { docReferences } from '../../shell/texts/dictionary/doc/references'
import { docReview } from '../../shell/texts/dictionary/doc/review'
import { docRibbon } from '../../shell/texts/dictionary/doc/ribbon'
import { docTables } from '../../shell/texts/dictionary/doc/tables'
import { docText } from '../../shell/texts/dictionary/doc/text'
import { files } from '../../shell/texts/dictionary/files'
import { frame } from '../../shell/texts/dictionary/frame'
import { language } from '../../shell/texts/dictionary/language'
import { outside } from '../../shell/texts/dictionary/outside'
import { phone } from '../../shell/texts/dictionary/phone'
import { platform } from '../../shell/texts/dictionary/platform'
import { printing } from '../../shell/texts/dictionary/printing'
import { safety } from '../../shell/texts/dictionary/safety'
import { shared } from '../../shell/texts/dictionary/shared'
import { templateNames, templateWords } from '../../shell/texts/dictionary/templates'
import { wordformats } from '../../shell/texts/dictionary/wordformats'
import { bringTexts } from '../../shell/texts/texts-script'

bringTexts(
  shared,
  safety,
  frame,
  phone,
  platform,
  printing,
  outside,
  doc,
  docFiles,
  docRibbon,
  docTables,
  docText,
  docReferences,
  docReview,
  files,
  language,
  templateNames,
  templateWords,
  wordformats,
)
