// How paragraphs stand: their side, the space between their lines, and the level at which they begin.

import { changeLevel } from '../../../deck/text/levels'
import { roleStyle } from '../../../deck/text/role-style'
import type { TextParagraph } from '../../../deck/text/types'
import { themeOf } from '../../../deck/themes/theme-of'
import { showDecimal } from '../../../shell/texts/decimals'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { changeParagraphs, chosenParagraphs } from './paragraphs'
import type { Formatting } from './targets'

/**
 * Multiples of the usual line, in the order of the menu.
 */
const SPACINGS = [1, 1.15, 1.5, 2, 2.5, 3]

/** Where there is no text to align the browser has its own use for these keys. */
const onText = ({ selection: { primary } }: Stage): boolean =>
  primary !== undefined && primary.type !== 'table'

export function paragraphCommands(format: Formatting): CommandTable {
  const align = (side: NonNullable<TextParagraph['align']>) => ({
    keysWhen: onText,
    duringEdit: true as const,
    on(stage: Stage) {
      const cell = format.cells.look()
      // A cell without a side counts as left, which is why choosing left below deletes the field.
      if (cell) return (cell.al ?? 'l') === side
      const [el] = format.texts(stage)
      const [paragraph] = chosenParagraphs(format, stage)
      // The first selected text and its first chosen paragraph decide for all. A paragraph without
      // a side of its own shows that of its role.
      return Boolean(el && paragraph) && (paragraph?.align ?? roleOf(stage, el)) === side
    },
    run(stage: Stage) {
      const inCells = format.cells.change(look => {
        if (side === 'l') delete look.al
        else look.al = side
      })
      // Marked cells have taken the side already; going on would look for texts to change as well.
      if (inCells) return
      changeParagraphs(format, stage, (paragraph, el) => {
        // The side that the role gives anyway is not stored, so the paragraph goes on following
        // its role. Where the role centres, "c" removes the field and "l" is written out.
        if (side === roleOf(stage, el)) delete paragraph.align
        else paragraph.align = side
      })
    },
  })
  const level = (step: 1 | -1) => ({
    duringEdit: true as const,
    // The size is worked out from the role and the theme, as the element need not carry one
    // itself.
    run: (stage: Stage) =>
      changeParagraphs(format, stage, (paragraph, el) =>
        changeLevel(paragraph, step, { ...el, size: roleStyle(el, themeOf(stage.deck)).size }),
      ),
  })
  return {
    alignL: { label: 'Chapga', icon: 'alignL', keys: 'Ctrl+L', ...align('l') },
    alignC: { label: 'Markazga', icon: 'alignC', keys: 'Ctrl+E', ...align('c') },
    alignR: { label: 'Oʻngga', icon: 'alignR', keys: 'Ctrl+R', ...align('r') },
    alignJ: { label: 'Ikki tomonga', icon: 'alignJ', keys: 'Ctrl+J', ...align('j') },
    levelUp: { label: 'Darajani oshirish', tip: 'Darajani oshirish (Tab)', icon: 'indent', ...level(1) },
    levelDown: {
      label: 'Darajani kamaytirish',
      tip: 'Darajani kamaytirish (Shift+Tab)',
      icon: 'outdent',
      ...level(-1),
    },
    spacingMenu: {
      label: 'Qatorlar oraligʻi',
      icon: 'spacing',
      duringEdit: true,
      menu(stage) {
        // No stored spacing counts as 1. A value outside the list, such as 1.3, leaves every row
        // unmarked.
        const now = chosenParagraphs(format, stage)[0]?.ls ?? 1
        return SPACINGS.map(lines => ({
          label: showDecimal(lines),
          on: lines === now,
          // The paragraphs are looked up again on the click; only the mark comes from the moment
          // when the menu was built.
          action: () =>
            changeParagraphs(format, stage, paragraph => {
              delete paragraph.ls
              // An exact height from a file would win over what was just chosen.
              delete paragraph.lh
              // A single line is stored as no field at all: 1.5 writes ls, and choosing 1
              // afterwards leaves neither ls nor lh.
              if (lines !== 1) paragraph.ls = lines
            }),
        }))
      },
    },
  }
}

/**
 * The side that a text has when its paragraphs name none; undefined when there is no element.
 */
const roleOf = ({ deck }: Stage, el: Parameters<typeof roleStyle>[0] | undefined) =>
  el && roleStyle(el, themeOf(deck)).align
