// The list of keys that F1 shows: those of commands by name, and the others with what they do.
import type { KeySection } from '../../editor/shortcuts'
import { _t } from '../../shell/texts/translate'

/**
 * Built on each call, so _t runs when the list is asked for and not at import. A plain string is
 * the name of a command; a pair holds the caption of the keys and what they do. Pairs bind
 * nothing: those of the show repeat by hand what its key handler does, where PageDown, Space and
 * ArrowRight all mean next, so a change there needs one here. Esc stands in two sections because
 * its meaning depends on where it is pressed.
 */
export const keySections = (): readonly KeySection[] => [
  { title: _t('Fayl'), rows: ['save', 'saveAs', 'openFile', 'newFile', 'print'] },
  {
    title: _t('Namoyish'),
    rows: [
      'showFromStart',
      'showFromCurrent',
      'presenter',
      // These work in the show alone.
      ['→ / Space / PgDn', _t('Keyingi slayd yoki animatsiya')],
      ['← / PgUp', _t('Oldingisi')],
      ['Esc', _t('Namoyishni tugatish')],
    ],
  },
  {
    title: _t('Slaydlar'),
    rows: [
      'newSlide',
      ['PgUp / PgDn', _t('Oldingi / keyingi slayd')],
      ['Ctrl+D', _t('Nusxa (slayd yoki element)')],
      ['Delete', _t('Tanlangan slaydni oʻchirish (roʻyxatda)')],
    ],
  },
  {
    title: _t('Elementlar'),
    rows: [
      ['Tab / Shift+Tab', _t('Keyingi / oldingi elementni tanlash')],
      ['Enter / F2', _t('Matnni tahrirlash')],
      ['Esc', _t('Tahrirdan chiqish / belgilashni bekor qilish')],
      ['← ↑ → ↓', _t('Surish (Shift bilan — 10 baravar)')],
      'turnStepLeft',
      'turnStepRight',
      'group',
      'ungroup',
      'selectAll',
      'deleteEls',
    ],
  },
  {
    title: _t('Tahrirlash'),
    rows: [
      'undo',
      'redo',
      'copy',
      'cut',
      'paste',
      'bold',
      'italic',
      'underline',
      'growFont',
      'shrinkFont',
      'alignL',
      'alignC',
      'alignR',
      'alignJ',
      'link',
      'shortcuts',
    ],
  },
]
