// The menus of paper, its orientation and its margins.

import {
  PAGE_SIZES,
  type PageSettings,
  type PaperSize,
  pageDims,
  setMargins,
} from '../../richtext/model/page-settings'
import { CM } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import { showDecimal } from '../../shell/texts/decimals'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { decimalField, readDecimal, round } from '../blocks/decimal-field'
import { MARGINS } from '../editing/choices'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { changePage } from '../headers/room'

/**
 * Three menus that change the page, all through `entry` and `setPage`, which refuses settings that
 * leave too little room for text and otherwise hands them to changePage. Custom margins take the
 * same path after a dialog. Menus are built from the editor's settings when asked for, so the
 * marked row is the current one.
 */
export const pageCommands: CommandTable = {
  marginsMenu: {
    label: 'Hoshiyalar',
    icon: 'margins',
    // The arrays are compared as text, such as "96,96,96,96", since two arrays are never equal by
    // ===. setMargins leaves out what a header has added, so a preset stays marked when the header
    // grows.
    menu: editor => [
      ...MARGINS.map(({ label, margins }) =>
        entry(editor, _t(label), { margins }, `${margins}` === `${setMargins(editor.settings)}`),
      ),
      '-',
      { label: _t('Maxsus hoshiyalar...'), action: () => void askMargins(editor) },
    ],
  },
  orientMenu: {
    label: 'Yoʻnalish##page',
    icon: 'orient',
    menu: editor => [
      entry(editor, _t('Kitob (tik)'), { orient: 'portrait' }, editor.settings.orient === 'portrait'),
      entry(editor, _t('Albom (yotiq)'), { orient: 'landscape' }, editor.settings.orient === 'landscape'),
    ],
  },
  sizeMenu: {
    label: 'Oʻlcham',
    icon: 'size',
    menu: editor =>
      (Object.keys(PAGE_SIZES) as PaperSize[]).map(size =>
        entry(editor, size, { size }, size === editor.settings.size),
      ),
  },
}

const entry = (editor: Editor, label: string, settings: Partial<PageSettings>, now: boolean): MenuItem => ({
  label,
  on: now,
  // The answer can be dropped: a refusal has already shown its toast.
  action: () => void setPage(editor, settings),
})

/** The least that margins leave for text in either direction, in px. */
const LEAST = 2 * CM

/** Changes paper or margins; false where no text would fit between them. */
async function setPage(editor: Editor, changes: Partial<PageSettings>): Promise<boolean> {
  // A merged copy is tested first, so a refused change leaves the editor's settings as they were.
  const settings = { ...editor.settings, ...changes }
  const [width, height] = pageDims(settings)
  const [top, right, bottom, left] = settings.margins
  // On paper 21 cm wide, margins of 10 cm on both sides leave 1 cm, less than the 2 cm required,
  // and are refused.
  if (width - left - right < LEAST || height - top - bottom < LEAST) {
    toast(_t('Bu hoshiyalar orasida qogʻozda matnga joy qolmaydi'))
    return false
  }
  await changePage(editor, changes)
  return true
}

async function askMargins(editor: Editor, margins = setMargins(editor.settings)): Promise<void> {
  const labels = [_t('Yuqori (sm)'), _t('Oʻng (sm)'), _t('Pastki (sm)'), _t('Chap (sm)')]
  const fields = margins.map((px, side) => {
    const field = decimalField({ step: 0.1, min: 0, max: 20 }, { 'aria-label': labels[side] })
    field.input.value = showDecimal(round(px / CM))
    return field
  })
  const [top, right, bottom, left] = fields.map(({ element }, side) =>
    h('label', { class: 'field' }, h('span', null, labels[side]), element),
  )
  // Shown as top, bottom, left, right, while the fields stay in the order top, right, bottom, left
  // that the settings use.
  const form = h('div', { class: 'margins-form' }, top, bottom, left, right)
  const ok = await modal(_t('Maxsus hoshiyalar'), form, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  if (!ok) return
  // Negative input counts as 0, and centimetres become whole pixels.
  const [mt = 0, mr = 0, mb = 0, ml = 0] = fields.map(({ input }) =>
    Math.round(Math.max(0, readDecimal(input.value)) * CM),
  )
  const typed: PageSettings['margins'] = [mt, mr, mb, ml]
  // Refused margins open the dialog again with what was typed, until they fit or the user cancels.
  if (!(await setPage(editor, { margins: typed }))) await askMargins(editor, typed)
}
