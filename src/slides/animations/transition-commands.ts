// The Transitions tab: kinds, directions and times.

import type { TransitionKind } from '../../deck/types'
import { big, labelled, type RibbonTab } from '../../editor/ribbon'
import type { Command } from '../../shell/frame/command'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { choices } from './choices'
import { readSeconds, showSeconds } from './edit/seconds'
import {
  applyToAll,
  setAfter,
  setDuration,
  setKind,
  TRANSITION_DIRS,
  type TransitionDir,
  USUAL_TIME,
} from './edit/transition'
import type { Previews } from './preview'
import { startField } from './time-field'

/**
 * Each row gives a command and its button: transitionTab lays the buttons out in this order,
 * transitionCommands builds the commands and takes the command's name for the icon too. 'none'
 * stands for a slide without a transition.
 */
const KINDS: readonly (readonly [kind: TransitionKind | 'none', command: string, label: string])[] = [
  ['none', 'trNone', 'Yoʻq'],
  ['fade', 'trFade', 'Soʻnish##anim'],
  ['push', 'trPush', 'Surish##tr'],
  ['wipe', 'trWipe', 'Artish##tr'],
  ['split', 'trSplit', 'Ajralish##tr'],
  ['cover', 'trCover', 'Qoplash##tr'],
  ['uncover', 'trUncover', 'Ochilish##tr'],
  ['zoom', 'trZoom', 'Yaqinlashish'],
  ['cut', 'trCut', 'Keskin##tr'],
]

/**
 * The key names the side that the movement goes to, not the one it comes from: t reads from bottom
 * to top, l from right to left. A function, so that the texts are translated when the menu opens
 * and not when the module loads.
 */
const DIR_LABELS = (): Readonly<Record<TransitionDir, string>> => ({
  t: _t('Pastdan yuqoriga'),
  b: _t('Yuqoridan pastga'),
  l: _t('Oʻngdan chapga'),
  r: _t('Chapdan oʻngga'),
  hout: _t('Gorizontal, markazdan'),
  hin: _t('Gorizontal, markazga'),
  vout: _t('Vertikal, markazdan'),
  vin: _t('Vertikal, markazga'),
  in: _t('Kattalashib'),
  out: _t('Kichrayib'),
})

export const transitionTab = (): RibbonTab => ({
  tab: 'trans',
  label: _t('Oʻtishlar'),
  // SECONDS is declared further down, which works because the groups are built on call, after the
  // module has been evaluated.
  groups: () => [
    { label: _t('Slaydga oʻtish effekti'), blocks: KINDS.map(([, command]) => big(command)) },
    {
      label: _t('Vaqt'),
      blocks: [
        {
          column: [
            {
              label: _t('Davomiylik, s'),
              field: { input: 'trDur', title: _t('Davomiylik, s'), width: 56, attributes: SECONDS },
            },
            {
              label: _t('Avtomatik, s'),
              field: {
                input: 'trAfter',
                title: _t('Shuncha soniyadan keyin keyingi slaydga oʻtadi (boʻsh — bosilganda)'),
                width: 56,
                attributes: { ...SECONDS, placeholder: '—' },
              },
            },
            labelled('trDirMenu'),
          ],
        },
      ],
    },
    { label: _t('Qoʻllash'), blocks: [big('trPreview'), big('trAll')] },
  ],
})

const SECONDS = { inputmode: 'decimal', autocomplete: 'off' }

export function transitionCommands(previews: Previews): CommandTable {
  // While the master is open nothing is written and nothing reported. Otherwise the work comes
  // first and the report after it.
  const change = (stage: Stage, work: () => void) => {
    if (stage.master) return
    work()
    stage.changed([])
  }
  const kinds = KINDS.map(([kind, name, label]): [string, Command<Stage>] => [
    name,
    {
      label,
      icon: name,
      // A slide without a transition lights the button of 'none'; while the master is open no kind
      // is lit.
      on: ({ master, slide }) => !master && (slide.tr?.t ?? 'none') === kind,
      run(stage) {
        change(stage, () => setKind(stage.slide, kind))
        // Played after the change, since the preview shows what the deck holds by then. The master
        // is asked about again because change() returns there without a sign.
        if (kind !== 'none' && !stage.master) void previews.transition()
      },
    },
  ])
  return {
    ...Object.fromEntries(kinds),
    trDirMenu: {
      label: 'Yoʻnalish',
      icon: 'moveDir',
      opensMenu: true,
      run(stage, { anchor }) {
        const { tr } = stage.slide
        // Undefined for a kind without directions; it gets a message in place of a menu, as does a
        // slide without a transition.
        const dirs = tr && TRANSITION_DIRS[tr.t]
        if (!tr || !dirs) return toast(_t('Bu effektning yoʻnalishi yoʻq'))
        const labels = DIR_LABELS()
        choices(
          anchor,
          dirs.map(dir => [dir, labels[dir]]),
          tr.dir,
          dir => {
            change(stage, () => {
              tr.dir = dir
            })
            void previews.transition()
          },
        )
      },
    },
    trPreview: {
      label: 'Koʻrib chiqish',
      short: 'Koʻrib\nchiqish',
      icon: 'movePreview',
      inReadOnly: true,
      run: stage => (stage.master ? undefined : previews.transition()),
    },
    trAll: {
      label: 'Hamma slaydlarga',
      short: 'Hamma\nslaydlarga',
      icon: 'toAllSlides',
      run(stage) {
        if (stage.master) return
        applyToAll(stage.deck.slides, stage.slide)
        stage.changed('deck')
        toast(_t('Oʻtish effekti barcha slaydlarga qoʻllandi'))
      },
    },
  }
}

/** Puts the two fields to work; the ribbon must stand. */
export function startTransitionFields(stage: Stage): void {
  startField(stage, 'trDur', {
    // Undefined where the slide has no transition, which switches the field off. A transition
    // without a time of its own shows the usual one.
    value: ({ tr }) => tr && showSeconds(tr.dur ?? USUAL_TIME),
    set(slide, text) {
      const ms = readSeconds(text)
      // Text that can't be read changes nothing; startField then writes the old time back into the
      // field.
      if (ms !== undefined) setDuration(slide, ms)
    },
  })
  startField(stage, 'trAfter', {
    // An empty string, not undefined, so the field stays usable on a slide without a transition.
    value: ({ tr }) => (tr?.after === undefined ? '' : showSeconds(tr.after)),
    set: (slide, text) => setAfter(slide, readSeconds(text)),
  })
}
