// Paper, margins, and the room around paragraphs.
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big, bigMenu } from './controls'

/**
 * Describes the layout tab: page menus, the room before and after a paragraph, and the paragraph
 * dialog. The two spacing fields are put in a row each, so they stand one above the other.
 */
export const layoutTab = (): RibbonPanel => ({
  tab: 'layout',
  label: _t('Maket'),
  groups: [
    {
      label: _t('Sahifa sozlamalari'),
      blocks: [
        bigMenu('marginsMenu', 'margins', _t('Hoshiyalar')),
        bigMenu('orientMenu', 'orient', _t('Yoʻnalish##page')),
        bigMenu('sizeMenu', 'size', _t('Oʻlcham')),
      ],
    },
    {
      label: _t('Paragraf oraligʻi (pt)'),
      blocks: [
        {
          rows: [[spaceField('spBefore', _t('Oldidan oraliq'))], [spaceField('spAfter', _t('Keyin oraliq'))]],
        },
      ],
    },
    {
      label: _t('Paragraf'),
      blocks: [
        big('paraDialog', 'para', _t('Paragraf\nsozlamalari'), _t('Chekinishlar, oraliqlar, sahifalash')),
      ],
    },
  ],
})

/**
 * Has no `cmd`, so panels.ts never drops it. The label doubles as the select's title.
 */
const spaceField = (id: string, label: string) => ({ label, field: { select: id, title: label, width: 60 } })
