// The texts of the word processor in Russian and English. A page in Uzbek doesn't load them.

import { doc } from '../../shell/texts/dictionary/doc/doc'
import { docFiles } from '../../shell/texts/dictionary/doc/files'
import { docReferences } from '../../shell/texts/dictionary/doc/references'
import { docReview } from '../../shell/texts/dictionary/doc/review'
import { docRibbon } from '../../shell/texts/dictionary/doc/ribbon'
import { docTables } from '../../shell/texts/dictionary/doc/tables'
import { docText } from '../../shell/texts/dictionary/doc/text'
import { language } from '../../shell/texts/dictionary/language'
import { printing } from '../../shell/texts/dictionary/printing'
import { templateNames, templateWords } from '../../shell/texts/dictionary/templates'
import { wordformats } from '../../shell/texts/dictionary/wordformats'
import { bringTexts } from '../../shell/texts/texts-script'
import { everywhere } from './everywhere'

// Hands all dictionaries of the word processor to bringTexts in a single call. The sets common to
// the pages are spread in first, and the editor's own sets follow, together with those for
// printing, languages, templates and formats. A new dictionary has to be listed in this call as
// well: importing it alone brings nothing to the page.
bringTexts(
  ...everywhere,
  printing,
  doc,
  docFiles,
  docRibbon,
  docTables,
  docText,
  docReferences,
  docReview,
  language,
  templateNames,
  templateWords,
  wordformats,
)
