// Files of presentations in and out, for the editor that opens or saves one.
import { publish } from '../../shell/base/publish'
import { startScript } from '../../shell/texts/script-texts'
import { slideFormats } from '../../slideformats/formats'

startScript()
publish({ slideFormats })
