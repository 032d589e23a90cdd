// Draws the ready-made documents for the cards of the home screen.
import { publish } from '../../shell/base/publish'
import { slidesTemplates } from '../../shell/texts/dictionary/slides/templates'
import { templateNames, templateWords } from '../../shell/texts/dictionary/templates'
import { startScript } from '../../shell/texts/script-texts'
import { templatePicture } from '../../workspace/templates/pictures'

startScript(templateNames, templateWords, slidesTemplates)
publish({ templatePicture })
