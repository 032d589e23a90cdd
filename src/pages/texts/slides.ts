// The texts of the presentation editor in Russian and English. A page in Uzbek doesn't load them.

import { docRibbon } from '../../shell/texts/dictionary/doc/ribbon'
import { docTables } from '../../shell/texts/dictionary/doc/tables'
import { docText } from '../../shell/texts/dictionary/doc/text'
import { language } from '../../shell/texts/dictionary/language'
import { printing } from '../../shell/texts/dictionary/printing'
import { slideformats } from '../../shell/texts/dictionary/slideformats'
import { slidesDesign } from '../../shell/texts/dictionary/slides/design'
import { slidesElements } from '../../shell/texts/dictionary/slides/elements'
import { slidesMedia } from '../../shell/texts/dictionary/slides/media'
import { slidesMoves } from '../../shell/texts/dictionary/slides/moves'
import { slidesPage } from '../../shell/texts/dictionary/slides/page'
import { slidesPaper } from '../../shell/texts/dictionary/slides/paper'
import { slidesShapes } from '../../shell/texts/dictionary/slides/shapes'
import { slidesShow } from '../../shell/texts/dictionary/slides/show'
import { slides } from '../../shell/texts/dictionary/slides/slides'
import { slidesTemplates } from '../../shell/texts/dictionary/slides/templates'
import { slidesText } from '../../shell/texts/dictionary/slides/text'
import { bringTexts } from '../../shell/texts/texts-script'
import { everywhere } from './everywhere'

// Brings the common dictionaries and the presentation editor's own in one call. Three sets,
// docText, docRibbon and docTables, are the very ones that the word processor brings, so a row
// changed or removed there changes what this editor can say as well. Templates differ from the
// other editors: slidesTemplates is listed here, and the general sets of template names and words
// are not. A new dictionary needs a place in this list besides its import.
bringTexts(
  ...everywhere,
  printing,
  slides,
  slidesDesign,
  slidesElements,
  slidesMedia,
  slidesMoves,
  slidesPage,
  slidesPaper,
  slidesShapes,
  slidesShow,
  slidesTemplates,
  slidesText,
  slideformats,
  language,
  docText,
  docRibbon,
  docTables,
)
