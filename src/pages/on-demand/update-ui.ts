// The dialogs about new versions for the editors, where only the About box asks for them. The home page has them itself.
import { UpdateUI } from '../../platform/updates/dialog/start-updates'
import { publish } from '../../shell/base/publish'
import { updates } from '../../shell/texts/dictionary/updates'
import { startScript } from '../../shell/texts/script-texts'

startScript(updates)
publish({ UpdateUI })
