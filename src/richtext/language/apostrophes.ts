// The official apostrophes: put right in the whole document at once, and while people type.
import { fixElement } from '../../language/apostrophes/rules'
import { isEnabled, setEnabled } from '../../language/apostrophes/while-typing'
import { _t } from '../../shell/texts/translate'
import { $$ } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'
import { keepSelection } from '../selection/keep-selection'

export function startApostropheCommands(editor: Editor): CommandTable {
  const showSwitch = () => {
    for (const control of $$('[data-cmd="aposAuto"]')) control.classList.toggle('on', isEnabled())
  }
  editor.on('settings', showSwitch)
  return {
    fixApos() {
      if (!editor.root.isContentEditable) return
      editor.checkpoint()
      let n = 0
      keepSelection(editor, () => {
        n = fixElement(editor.root)
      })
      if (n > 0) editor.changed()
      toast(
        n > 0
          ? _t('{n} ta soʻz toʻgʻrilandi: oʻ, gʻ va tutuq belgisi rasmiy koʻrinishda', { n })
          : _t('Hammasi toʻgʻri — tuzatiladigan soʻz topilmadi'),
      )
    },
    aposAuto() {
      setEnabled(!isEnabled())
      showSwitch()
      toast(
        isEnabled() ? _t('Yozganda oʻ, gʻ avtomatik toʻgʻrilanadi') : _t('Avtomatik toʻgʻrilash oʻchirildi'),
      )
    },
  }
}
