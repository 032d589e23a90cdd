// Fonts and sizes: the two lists of the ribbon, and the commands that step through sizes.

import { pt2px } from '../../../deck/size'
import { roleStyle } from '../../../deck/text/role-style'
import { THEMES } from '../../../deck/themes/built-in'
import { themeOf } from '../../../deck/themes/theme-of'
import { showChoice } from '../../../editor/states'
import { setFontSize, stepFont } from '../../../richtext/format/font-size'
import { exec } from '../../../richtext/format/letters'
import { selectedLook } from '../../../richtext/format/selected-look'
import { keepSelection } from '../../../richtext/selection/keep-selection'
import type { TextSurface } from '../../../richtext/surface/text-surface'
import { $$, h } from '../../../shell/base/dom'
import { COMMON } from '../../../shell/frame/common-commands'
import type { SelectControl } from '../../../shell/frame/controls'
import { withControl } from '../../../shell/frame/late-panels'
import { _t } from '../../../shell/texts/translate'
import { fontStack } from '../../../shell/ui/fonts'
import type { CommandTable } from '../../stage/commands'
import { isTextual } from '../../stage/pointer/start-pointer'
import type { Stage } from '../../stage/stage'
import { nextSize, SIZES, safeSize, setSize, stepSizes } from './sizes'
import { type Formatting, runsOf, type TextEl } from './targets'

/** What a user may choose for any text. */
export const FONTS: readonly string[] = [
  'Segoe UI',
  'Segoe UI Semibold',
  'Arial',
  'Calibri',
  'Cambria',
  'Candara',
  'Century Gothic',
  'Consolas',
  'Constantia',
  'Corbel',
  'Courier New',
  'Franklin Gothic Medium',
  'Georgia',
  'Impact',
  'Palatino Linotype',
  'Tahoma',
  'Times New Roman',
  'Trebuchet MS',
  'Verdana',
  'Bahnschrift',
]

/** Without repetitions, in the order of the alphabet. */
export const fontNames = (more: readonly string[]): string[] =>
  [...new Set([...FONTS, ...more])].sort((one, other) => one.localeCompare(other))

/**
 * Themes may share a font or use one of FONTS; fontNames drops the repetitions.
 */
const ofThemes = (): string[] => Object.values(THEMES).flatMap(({ fonts }) => [fonts.title, fonts.body])

export const fontList = (): SelectControl => ({
  select: 'fontFamily',
  title: _t('Shrift'),
  width: 160,
  options: fontNames(ofThemes()),
})
export const sizeList = (): SelectControl => ({
  select: 'fontSize',
  title: _t('Shrift oʻlchami'),
  width: 56,
  options: SIZES.map(String),
})

export function sizeCommands(format: Formatting): CommandTable {
  const step = (direction: 1 | -1) => ({
    duringEdit: true as const,
    // Selected letters each take a step. At a bare caret the whole text gets one size, a step away
    // from the one at the caret. holdsText has to run first: it restores the selection that
    // selectedLook then reads.
    run: (stage: Stage) =>
      format.changeAll(
        stage,
        surface => {
          const { open } = format.typing
          if (!open || holdsText(surface)) sizeLetters(surface, () => stepFont(surface, direction, nextSize))
          else sizeWhole(open.el, surface, nextSize(Number(selectedLook(surface)?.fontSize), direction))
        },
        els => {
          for (const el of els) stepSizes(el, direction, themeOf(stage.deck))
        },
      ),
  })
  // The step is spread last, so its run and duringEdit win over those of the common command.
  return {
    growFont: { ...COMMON.growFont, ...step(1) },
    shrinkFont: { ...COMMON.shrinkFont, ...step(-1) },
  }
}

/** Puts the lists to work when the ribbon has them. */
export function startFontLists(stage: Stage, format: Formatting): void {
  withControl<HTMLSelectElement>('#fontFamily', list => {
    for (const option of list.options) option.style.fontFamily = fontStack(option.value)
  })
  const listen = (id: string, choose: (value: string) => void) =>
    withControl<HTMLSelectElement>(`#${id}`, list =>
      list.addEventListener('change', () => {
        // While the deck is read-only the choice does nothing, and showLook below puts the list
        // back to what the text has.
        if (!stage.hooks.readOnly()) choose(list.value)
        // With no text open the keyboard goes from the list back to the stage, so that keys work
        // on the elements again.
        if (!format.typing.open) stage.focus()
        showLook(stage, format)
      }),
    )
  listen('fontFamily', font =>
    format.changeAll(
      stage,
      surface => exec(surface, 'fontName', fontStack(font)),
      els => {
        for (const el of els) el.font = font
        // The font of a run wins over that of its element: a run with 'Georgia' would keep it
        // although the element now says 'Arial'.
        for (const run of runsOf(els)) delete run.f
      },
    ),
  )
  listen('fontSize', value => {
    const points = safeSize(Number(value))
    format.changeAll(
      stage,
      surface => {
        const { open } = format.typing
        if (!open || holdsText(surface)) sizeLetters(surface, () => setFontSize(surface, points))
        else sizeWhole(open.el, surface, points)
      },
      els => {
        for (const el of els) setSize(el, points)
      },
    )
  })
  stage.on('states', () => showLook(stage, format))
}

/**
 * Tells whether letters are selected, and not merely a caret set. It also changes something: the
 * selection is first brought back into the text, since using a list may have taken it away.
 */
function holdsText(surface: TextSurface): boolean {
  surface.restoreSel()
  return getSelection()?.isCollapsed === false
}

/** Raised and lowered letters are smaller than the size around them, so a size of their own has to stand around them. */
function sizeLetters(surface: TextSurface, change: () => void): void {
  change()
  // Looked up after the change, which may just have made these pieces, and in the whole text
  // rather than in the selection.
  const inside = $$('sub [style*="font-size"], sup [style*="font-size"]', surface.root)
  if (!inside.length) return
  // Moving nodes about would disturb the selection, so it is kept over the loop.
  keepSelection(surface, () => {
    for (const piece of inside) {
      const mark = piece.closest('sub, sup')
      // The size moves out only if the piece holds all the text of its mark. If just the 2 of a
      // lowered 12 has a size, that size stays inside, or the 1 would change too.
      if (mark?.textContent !== piece.textContent) continue
      const around = h('span', { style: { fontSize: piece.style.fontSize } })
      piece.style.fontSize = ''
      // The new span takes the place of the mark before it takes the mark in. The other way round,
      // the span would have to be put into itself, which the DOM refuses.
      mark.replaceWith(around)
      around.append(mark)
    }
  })
  // The nodes were rearranged by hand, so the surface is told, and the text is read into the deck
  // again.
  surface.changed()
}

/** At a bare caret a size is meant for the whole text. */
function sizeWhole(el: TextEl, surface: TextSurface, points: number): void {
  // Set before changed() below, because the text is then read back against the style of this very
  // element.
  el.fs = points
  surface.root.style.fontSize = `${pt2px(points)}px`
  // Sizes on pieces inside would outrank the one that they inherit from the root. Their other
  // styles, such as colour, stay.
  for (const piece of $$('[style]', surface.root)) {
    piece.style.fontSize = ''
    piece.style.removeProperty('--bs')
  }
  surface.changed()
}

/**
 * While typing, the lists show the look of the selection. Otherwise the first run of the primary
 * element decides, and what it lacks comes from the role: runs of 18 and 24 show 18. With no
 * textual element chosen, the body font of the theme stands there and the size is empty.
 */
function showLook(stage: Stage, { typing }: Formatting): void {
  const theme = themeOf(stage.deck)
  const { primary } = stage.selection
  if (typing.open) {
    const { fontFamily = '', fontSize = '' } = selectedLook(typing.open.surface) ?? {}
    showChoice('fontFamily', fontFamily)
    showChoice('fontSize', fontSize)
  } else if (primary && isTextual(primary)) {
    const role = roleStyle(primary, theme)
    const [run] = runsOf([primary as TextEl])
    showChoice('fontFamily', run?.f ?? role.font)
    showChoice('fontSize', String(run?.sz ?? role.size))
  } else {
    showChoice('fontFamily', theme.fonts.body)
    showChoice('fontSize', '')
  }
}
