// The hidden page that the desktop shell prints, opened as "print.html?job=…".
import { showPrintJob } from '../print/pictures/print-screen'
import { native } from '../shell/base/native'
import { limitConnections } from '../shell/start/connections'
import { printing } from '../shell/texts/dictionary/printing'
import { shared } from '../shell/texts/dictionary/shared'
import { startLanguage } from '../shell/texts/interface-language'
import { addRows } from '../shell/texts/translate'

// Registers the texts and starts the language before showing the job named in the address; without
// a print host from the desktop shell nothing is shown.
addRows(shared, printing)
startLanguage()
limitConnections()

const host = native()?.printHost
// A missing job parameter is passed on as an empty string.
if (host) void showPrintJob(host, new URLSearchParams(location.search).get('job') ?? '')
