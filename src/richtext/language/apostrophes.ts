// The official apostrophes: put right in the whole document at once, and while people type.
import { fixElement } from '../../language/apostrophes/rules'
import { isEnabled, setEnabled } from '../../language/apostrophes/while-typing'
import { _t } from '../../shell/texts/translate'
import { $$ } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import { keepSelection } from '../selection/keep-selection'
import type { TextCommands, TextSurface } from '../surface/text-surface'

export function startApostropheCommands(surface: TextSurface): TextCommands {
  const showSwitch = () => {
    for (const control of $$('[data-cmd="aposAuto"]')) control.classList.toggle('on', isEnabled())
  }
  surface.on('load', showSwitch)
  return {
    fixApos() {
      if (!surface.root.isContentEditable) return
      surface.checkpoint()
      let n = 0
      keepSelection(surface, () => {
        n = fixElement(surface.root)
      })
      if (n > 0) surface.changed()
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
