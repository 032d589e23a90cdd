// The print dialog for screens that draw no PDF themselves: it comes in a script of its own, for only the desktop shell shows it.
import { fromScript } from '../../shell/base/load-script'
import { native } from '../../shell/base/native'
import type { PrintCenter as Dialog } from './print-center'

export const PrintCenter: typeof Dialog = {
  available: () => Boolean(native()?.print),
  open: async request =>
    (await fromScript<typeof Dialog>('scripts/print-center.js', 'printCenter')).open(request),
}
