// Forms that can be filled in: they are noticed, shown when asked for, and what is typed counts as unsaved work.

import { withControl } from '../../../shell/frame/late-panels'
import { isReading } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { noteTyping } from '../../file/opening/show-file'
import type { PdfCommands } from '../../screen/commands'
import { isDirty, type PdfScreen } from '../../screen/screen'
import { valueWritten } from './choices'
import { isTextField } from './layers'

const CLASS = 'show-fields'

export const fieldCommands: PdfCommands = {
  showFields: {
    label: 'Toʻldiriladigan maydonlarni koʻrsatish',
    short: 'Maydonlar',
    icon: 'table',
    on: () => document.body.classList.contains(CLASS),
    inReadOnly: true,
    run: () => void document.body.classList.toggle(CLASS),
  },
}

export function startFields(screen: PdfScreen): void {
  let told = false
  // Not "change": a field that goes while somebody is in it sends one, too.
  screen.area.addEventListener('input', ({ target }) => {
    const { file } = screen
    if (!file || !(target instanceof Element) || !target.closest('.annotationLayer')) return
    // After a save the fields of the old bytes stay until the new ones are drawn.
    const id = target.getAttribute('data-element-id')
    if (id && isTextField(target)) file.pdf.annotationStorage.setValue(id, { value: valueWritten(target) })
    noteTyping(screen, file)
  })

  const tell = async () => {
    const { file } = screen
    const fields = await file?.pdf.getFieldObjects().catch(() => null) // A broken form is none.
    if (screen.file !== file) return
    const count = Object.keys(fields ?? {}).length
    withControl('[data-cmd="showFields"]', control => {
      control.hidden = count === 0
    })
    // Who has unsaved work here knows the form already; who only reads on a phone is told when it can be filled in.
    if (count === 0 || told || isDirty(screen) || isReading()) return
    told = true
    const text = 'Bu PDFʼda toʻldiriladigan maydonlar bor ({n} ta). Maydonga bosib yozing, soʻng saqlang.'
    toast(_t(text, { n: count }), 5000)
  }
  screen.on('opened', tell)
  document.addEventListener('kelvara:view', () => void tell())
}
