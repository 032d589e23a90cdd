// The content of the built-in templates, for the editor that opens one.
import { publish } from '../../shell/base/publish'
import { templateNames, templateWords } from '../../shell/texts/dictionary/templates'
import { startScript } from '../../shell/texts/script-texts'
import { makeTemplates } from '../../workspace/templates/templates'

startScript(templateNames, templateWords)
publish({ TEMPLATES: makeTemplates() })
