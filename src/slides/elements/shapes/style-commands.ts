// The look of shapes, text boxes, lines and pictures: fill, outline, line ends, transparency.

import type { Fill, LineEnd, Outline } from '../../../deck/elements'
import { themeOf } from '../../../deck/themes/theme-of'
import { showDecimal } from '../../../shell/texts/decimals'
import { _t } from '../../../shell/texts/translate'
import { colorMenu } from '../../../shell/ui/color-menu'
import type { MenuItem } from '../../../shell/ui/menu'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { dashPicture, endsPicture, widthPicture } from './line-pictures'

/**
 * One view of the fields that different kinds of elements carry, so that a single function can set
 * them all.
 */
interface Look extends Omit<Fill, 'fill'>, Outline {
  fill?: string | null
  arrowStart?: LineEnd
  arrowEnd?: LineEnd
}
/** Null takes a field away. */
type Changes = { [Field in keyof Look]: Look[Field] | null }

/**
 * One fitting element is enough: in a mixed selection, styleShapes leaves out those that can't
 * take the change.
 */
const isStyled = ({ selection }: Stage) =>
  selection.els.some(({ type }) => type !== 'chart' && type !== 'table')

/** Charts have a ground, and nothing else that can be chosen here. */
const isPainted = ({ selection }: Stage) => selection.els.some(({ type }) => type !== 'table')

/** They can only be seen on a line. */
const OF_LINES = ['sw', 'dash', 'arrowStart', 'arrowEnd'] as const

/**
 * Applies one set of changes to everything selected that can take it, and reports them together in
 * one call. Charts take part only when the fill changes, tables never.
 */
function styleShapes(stage: Stage, changes: Changes): void {
  // Text being edited is closed before the selection is read and changed.
  stage.hooks.endText()
  const chosen = stage.selection.els.filter(el => el.type !== 'chart' || 'fill' in changes)
  // Tables are dropped in a second step so that the toast can tell the cases apart: something
  // chosen but only tables, or nothing that this change could apply to.
  const els = chosen.filter(el => el.type !== 'table')
  if (!els.length) {
    toast(
      chosen.length
        ? _t('Jadval uchun mavzu ranglari ishlatiladi')
        : _t('Avval shakl yoki elementni tanlang'),
    )
    return
  }
  const { text } = themeOf(stage.deck).colors
  for (const el of els) {
    const look = el as Look
    // Null deletes the field and every other value is set. Fields not named in `changes` stay as
    // they are.
    for (const [field, value] of Object.entries(changes)) {
      if (value === null) delete look[field as keyof Look]
      else Object.assign(look, { [field]: value })
    }
    // Asked with `in`, because a null fill counts too: choosing no fill must also remove a
    // gradient or a picture fill.
    if ('fill' in changes) {
      delete look.grad
      delete look.imgFill
    }
    // A width, dash or end chosen for an element without an outline gives it one in the theme's
    // text colour. Values of null don't, so choosing a solid line or no ends brings no outline,
    // and neither does removing the outline itself.
    if (!look.stroke && OF_LINES.some(field => changes[field])) look.stroke = text
  }
  stage.changed(els)
}

const POINTS = [0.75, 1, 1.5, 2.25, 3, 4.5, 6]

export const styleCommands: CommandTable = {
  fillMenu: {
    label: 'Toʻldirish',
    ready: isPainted,
    icon: 'fill',
    opensMenu: true,
    // colorMenu calls back with the chosen colour, and only then is the selection styled.
    run: (stage, { anchor = null }) =>
      colorMenu(anchor, fill => styleShapes(stage, { fill }), _t('Toʻldirishsiz')),
  },
  strokeMenu: {
    label: 'Kontur',
    ready: isStyled,
    icon: 'outline',
    opensMenu: true,
    run: (stage, { anchor = null }) =>
      colorMenu(anchor, stroke => styleShapes(stage, { stroke }), _t('Kontursiz')),
  },
  widthMenu: {
    label: 'Qalinlik',
    ready: isStyled,
    icon: 'lineW',
    menu: stage =>
      POINTS.map(points => {
        // A px is 0.75 pt, so 2.25 pt gives 3 and 1 pt gives 1.33. Since `row` compares exactly, a
        // width set here is recognised later only because the rounding is the same.
        const sw = Math.round((points / 0.75) * 100) / 100
        return row(stage, `${showDecimal(points)} pt`, { sw }, widthPicture(sw))
      }),
  },
  dashMenu: {
    label: 'Chiziq turi',
    ready: isStyled,
    icon: 'dash',
    menu: stage => [
      row(stage, _t('Toʻgʻri chiziq'), { dash: null }, dashPicture(null)),
      row(stage, _t('Shtrix'), { dash: 'dash' }, dashPicture('dash')),
      row(stage, _t('Nuqtali'), { dash: 'sysDot' }, dashPicture('sysDot')),
      row(stage, _t('Shtrix-nuqta'), { dash: 'dashDot' }, dashPicture('dashDot')),
      row(stage, _t('Uzun shtrix'), { dash: 'lgDash' }, dashPicture('lgDash')),
    ],
  },
  arrowMenu: {
    label: 'Uchlari',
    tip: 'Chiziq uchlari (strelkalar)',
    ready: isStyled,
    icon: 'arrowEnds',
    // The first four rows settle both ends. The last three name only the end, so whatever the
    // start has remains.
    menu: stage => [
      row(stage, _t('Uchlarisiz'), { arrowStart: null, arrowEnd: null }, endsPicture(null, null)),
      row(stage, _t('Oxirida strelka'), { arrowStart: null, arrowEnd: true }, endsPicture(null, true)),
      row(stage, _t('Boshida strelka'), { arrowStart: true, arrowEnd: null }, endsPicture(true, null)),
      row(stage, _t('Ikki uchida strelka'), { arrowStart: true, arrowEnd: true }, endsPicture(true, true)),
      '-',
      row(stage, _t('Oxirida doira'), { arrowEnd: 'oval' }, endsPicture(null, 'oval')),
      row(stage, _t('Oxirida romb'), { arrowEnd: 'diamond' }, endsPicture(null, 'diamond')),
      row(stage, _t('Oxirida ochiq strelka'), { arrowEnd: 'arrow' }, endsPicture(null, 'arrow')),
    ],
  },
  alphaMenu: {
    label: 'Shaffoflik',
    ready: isStyled,
    icon: 'alpha',
    // Stored as opacity: 20% becomes 0.8. For 0% the field is removed, which is the same as fully
    // opaque.
    menu: stage =>
      [0, 20, 40, 60, 80].map(percent =>
        row(stage, `${percent}%`, { fa: percent ? (100 - percent) / 100 : null }),
      ),
  },
}

/** Marked when the primary element has this look already. */
function row(stage: Stage, label: string, changes: Changes, icon?: string): MenuItem {
  const look = (stage.selection.primary ?? {}) as Record<string, unknown>
  // A missing field equals null, so the row for a solid line is marked on an element without
  // `dash`. Every field of the row must match, and without a primary element none is marked.
  const holds =
    stage.selection.primary &&
    Object.entries(changes).every(([field, value]) => (look[field] ?? null) === value)
  return { label, icon, on: Boolean(holds), action: () => styleShapes(stage, changes) }
}
