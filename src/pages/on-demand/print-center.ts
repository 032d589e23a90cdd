// The print dialog of the desktop shell, for the screens that show no PDF.
import { PrintCenter } from '../../print/center/print-center'
import { publish } from '../../shell/base/publish'
import { startScript } from '../../shell/texts/script-texts'

startScript()
publish({ printCenter: PrintCenter })
