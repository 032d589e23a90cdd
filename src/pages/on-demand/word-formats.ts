// Files of text documents in and out, for the editor that opens or saves one.
import { publish } from '../../shell/base/publish'
import { startScript } from '../../shell/texts/script-texts'
import { wordFormats } from '../../wordformats/formats'

startScript()
publish({ wordFormats })
