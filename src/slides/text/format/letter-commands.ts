// How letters look: bold, raised, coloured. Sizes and fonts have a file of their own.

import { roleStyle } from '../../../deck/text/role-style'
import type { TextRun } from '../../../deck/text/types'
import { themeOf } from '../../../deck/themes/theme-of'
import { exec } from '../../../richtext/format/letters'
import { toggleState } from '../../../richtext/format/selected-look'
import type { Command } from '../../../shell/frame/command'
import { COMMON } from '../../../shell/frame/common-commands'
import { showColour } from '../../../shell/frame/controls'
import { _t } from '../../../shell/texts/translate'
import { colorMenu } from '../../../shell/ui/color-menu'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { type Formatting, runsOf } from './targets'

/**
 * The part of a command that a toggle supplies. It is spread after the common entry, so its fields
 * win over those of the same name there.
 */
type Look = Pick<Command<Stage>, 'on' | 'duringEdit' | 'keysWhen'> & { run(stage: Stage): void }

export function letterCommands(format: Formatting): CommandTable {
  /** Elsewhere these keys belong to the browser, which zooms with them. */
  const isTyping = () => format.typing.open !== undefined
  /** A look that letters have or don't. It is taken off when all of them have it. */
  const toggle = <Field extends 'b' | 'i' | 'u' | 's' | 'va'>(
    name: string,
    field: Field,
    value: NonNullable<TextRun[Field]>,
  ): Look => {
    // Without the check of the length an empty selection would count as having the look. The value
    // must match exactly: "sub" does not count as "sup", so superscript on lowered letters raises
    // them.
    const inAll = (runs: readonly TextRun[]) => runs.length > 0 && runs.every(run => run[field] === value)
    return {
      duringEdit: true,
      // Superscript and subscript replace this with a stricter condition, spread after it.
      keysWhen: ({ selection }) => selection.primary !== undefined,
      on(stage) {
        // The order matters: an open text answers first, then the marked cells, and only then the
        // selected elements.
        const { open } = format.typing
        if (open) return toggleState(open.surface, name)
        // Of these looks only bold is kept for cells.
        const cell = field === 'b' ? format.cells.look() : undefined
        if (cell) return Boolean(cell.b)
        const { primary } = stage.selection
        // The button shows the primary element alone, while a run asks all the selected texts. For
        // a primary table the filter leaves nothing and the answer is false.
        return inAll(runsOf(format.texts(stage).filter(el => el === primary)))
      },
      run(stage) {
        if (field === 'b' && format.cells.look()) toggleBoldCells(format)
        else
          format.change(
            stage,
            surface => exec(surface, name),
            els => {
              const runs = runsOf(els)
              // Settled once, before a run is touched, so that all runs go the same way: one bold
              // and one plain become both bold, and the next time both lose the field.
              const off = inAll(runs)
              for (const run of runs)
                if (off) delete run[field]
                else run[field] = value
            },
          )
      },
    }
  }

  return {
    bold: { ...COMMON.bold, ...toggle('bold', 'b', true) },
    italic: { ...COMMON.italic, ...toggle('italic', 'i', true) },
    underline: { ...COMMON.underline, ...toggle('underline', 'u', true) },
    strike: { ...COMMON.strike, ...toggle('strikeThrough', 's', true) },
    superscript: { ...COMMON.superscript, ...toggle('superscript', 'va', 'sup'), keysWhen: isTyping },
    subscript: { ...COMMON.subscript, ...toggle('subscript', 'va', 'sub'), keysWhen: isTyping },
    colorMenu: {
      ...COMMON.colorMenu,
      swatch: '#c00000',
      duringEdit: true,
      run: (stage, { anchor = null }) =>
        colorMenu(anchor, color => setColor(format, stage, color), _t('Avtomatik (mavzu rangi)')),
    },
    highlightMenu: {
      label: 'Matnni belgilash rangi',
      icon: 'highlight',
      swatch: '#ffff00',
      duringEdit: true,
      run: (stage, { anchor = null }) =>
        colorMenu(anchor, color => setHighlight(format, stage, color), _t('Belgilashsiz')),
    },
    removeFormat: { ...COMMON.removeFormat, duringEdit: true, run: stage => clear(format, stage) },
  }
}

function clear(format: Formatting, stage: Stage): void {
  // Alignment stays, as it is no look of letters. When cells took the change, the rest of the
  // table must be left alone.
  const inCells = format.cells.change(look => {
    delete look.b
    delete look.c
  })
  if (inCells) return
  format.changeAll(
    stage,
    surface => exec(surface, 'removeFormat'),
    els => {
      for (const el of els) {
        // The element's own fs stays: a run of 40 in a box of 20 falls back to 20.
        delete el.color
        delete el.font
      }
      // The text and the kind of a field are not in this list and so survive. Tables have no runs
      // here; for them only the colour and font above are removed.
      for (const run of runsOf(els))
        for (const field of ['b', 'i', 'u', 's', 'va', 'c', 'hl', 'f', 'sz'] as const) delete run[field]
    },
  )
}

function toggleBoldCells({ cells }: Formatting): void {
  // Read before the change, so that all marked cells end up alike.
  const off = cells.look()?.b
  cells.change(look => {
    if (off) delete look.b
    else look.b = 1
  })
}

/** Null is the colour that the theme gives texts of this role. */
function setColor(format: Formatting, stage: Stage, color: string | null): void {
  // Going back to the automatic colour leaves the button's swatch as it was.
  if (color) showColour('colorMenu', color)
  const inCells = format.cells.change(look => {
    if (color) look.c = color
    else delete look.c
  })
  if (inCells) return
  const { open } = format.typing
  // The typed surface needs an actual colour even for null. The element's own colour is blanked in
  // a copy, so that the role's is found and the element stays untouched.
  const ofRole = open && roleStyle({ ...open.el, color: undefined }, themeOf(stage.deck)).color
  format.changeAll(
    stage,
    surface => exec(surface, 'foreColor', color ?? ofRole),
    els => {
      // The colour of a whole text is kept once, on the element. Colours of single runs are then
      // dropped, or those letters would keep their old one.
      for (const el of els)
        if (color) el.color = color
        else delete el.color
      for (const run of runsOf(els)) delete run.c
    },
  )
}

function setHighlight(format: Formatting, stage: Stage, color: string | null): void {
  if (color) showColour('highlightMenu', color)
  // Elements have no highlight of their own, so it is written to each run, and tables are left
  // out. For typed text "transparent" stands for none.
  format.change(
    stage,
    surface => exec(surface, 'hiliteColor', color ?? 'transparent'),
    els => {
      for (const run of runsOf(els))
        if (color) run.hl = color
        else delete run.hl
    },
  )
}
