// The official apostrophes: put right in the whole document at once, and while people type.
import { fixElement } from '../../language/apostrophes/rules'
import { isEnabled, setEnabled } from '../../language/apostrophes/while-typing'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { rewriteText } from '../input/put-text'
import { keepSelection } from '../selection/keep-selection'
import type { TextCommands, TextSurface } from '../surface/text-surface'

export function startApostropheCommands(surface: TextSurface): TextCommands {
  return {
    fixApos: {
      label: 'Oʻ, gʻ va tutuq belgisini toʻgʻrilash',
      short: 'Oʻ, gʻ ni\ntoʻgʻrilash',
      tip: "Butun hujjatda o', g' va tutuq belgisini rasmiy koʻrinishga keltirish: Oʻzbek, bogʻ, maʼno",
      icon: 'replace',
      run() {
        if (!surface.root.isContentEditable) return
        // Must come before the first rewrite: a checkpoint taken later would already hold
        // corrected words.
        surface.checkpoint()
        // The callback hands its count out through this variable, which stays 0 when nothing had
        // to be put right.
        let n = 0
        keepSelection(surface, () => {
          // The rules hand over a text node with its new text, and the writing is left to
          // rewriteText, which gets the node from 0 to its full length.
          n = fixElement(surface.root, (node, text) =>
            rewriteText(surface, { node, start: 0, end: node.length }, text),
          )
        })
        // A run that corrected nothing isn't announced as a change, though the toast still answers
        // it.
        if (n > 0) surface.changed()
        toast(
          n > 0
            ? _t('{n} ta soʻz toʻgʻrilandi: oʻ, gʻ va tutuq belgisi rasmiy koʻrinishda', { n })
            : _t('Hammasi toʻgʻri — tuzatiladigan soʻz topilmadi'),
        )
      },
    },
    aposAuto: {
      label: 'Oʻ, gʻ yozganda oʻzi toʻgʻrilansin',
      short: 'Yozganda\navtomatik',
      tip: 'Yozayotganda soʻzlar oʻzi toʻgʻrilanadi: oʻ, gʻ va tutuq belgisi rasmiy koʻrinishda yoziladi',
      icon: 'check',
      inReadOnly: true,
      on: isEnabled,
      run() {
        setEnabled(!isEnabled())
        // Comes after the switch, since `on` reads isEnabled; the toast asks it again too and so
        // tells the new state.
        surface.showStates(true)
        toast(
          isEnabled()
            ? _t('Yozganda oʻ, gʻ avtomatik toʻgʻrilanadi')
            : _t('Avtomatik toʻgʻrilash oʻchirildi'),
        )
      },
    },
  }
}
