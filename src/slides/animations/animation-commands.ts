// The Animation tab: effects for what is selected, and how they start.

import type { AnimationStart, SlideAnimation } from '../../deck/types'
import { big, labelled, type RibbonTab } from '../../editor/ribbon'
import type { Command } from '../../shell/frame/command'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { choices } from './choices'
import type { ChosenAnimations } from './chosen'
import { addEffect, type Effect, needsDir, removeAnimations, targetsOf } from './edit/animations'
import { readSeconds, showSeconds, within } from './edit/seconds'
import { EFFECT_CLASSES } from './effects'
import type { Previews } from './preview'
import { startField } from './time-field'

const SECONDS = { inputmode: 'decimal', autocomplete: 'off' }

/** In even columns of at most three, as the ribbon holds them. */
function columnsOf(names: readonly string[]) {
  // Four names make two columns of two, not three and one; six make two of three.
  const columns = Math.ceil(names.length / 3)
  const high = Math.ceil(names.length / columns)
  return Array.from({ length: columns }, (_, at) => ({
    column: names.slice(at * high, (at + 1) * high).map(labelled),
  }))
}

/**
 * The groups read STARTS, which is declared further down, so they can be built only once this
 * module has loaded.
 */
export const animationTab = (): RibbonTab => ({
  tab: 'anim',
  label: _t('Animatsiya'),
  groups: () => [
    ...EFFECT_CLASSES.map(({ label, effects }) => ({
      label: _t(label),
      blocks: columnsOf(effects.map(({ command }) => command)),
    })),
    {
      label: _t('Vaqt'),
      blocks: [
        {
          column: [
            {
              label: _t('Boshlanishi'),
              field: {
                select: 'anStart',
                title: _t('Boshlanishi'),
                width: 150,
                options: STARTS.map(([value, label]) => ({ value, label: _t(label) })),
              },
            },
            {
              label: _t('Davomiylik, s'),
              field: { input: 'anDur', title: _t('Davomiylik, s'), width: 56, attributes: SECONDS },
            },
            {
              label: _t('Kechikish, s'),
              field: { input: 'anDelay', title: _t('Kechikish, s'), width: 56, attributes: SECONDS },
            },
          ],
        },
        { rows: [['anDirMenu'], ['anPara']] },
      ],
    },
    { label: _t('Animatsiyalar'), blocks: ['anPreview', 'animPane', 'anRemove'].map(big) },
  ],
})

/**
 * The values are what an animation stores as its start; the labels are keys, translated when the
 * ribbon's groups are built.
 */
const STARTS: readonly (readonly [AnimationStart, string])[] = [
  ['click', 'Bosilganda'],
  ['with', 'Oldingisi bilan'],
  ['after', 'Oldingisidan keyin'],
]

/**
 * The commands look up the chosen animations when they run, change those objects in place and then
 * report to the stage. The list they report is empty, since only the slide's animations differ and
 * no element does.
 */
export function animationCommands(chosen: ChosenAnimations, previews: Previews): CommandTable {
  function give(stage: Stage, effect: Effect): unknown {
    // On a master nothing counts as a target. The effects in animMenu get here without the check
    // in `ready`, so this has to be asked again.
    const targets = stage.master ? [] : targetsOf(stage.selection.els)
    if (targets.length === 0) return toast(_t('Avval animatsiya beriladigan elementni tanlang'))
    // A picked animation of a target is turned into the new effect, even one of another class:
    // with a picked entrance, a spin replaces it instead of joining it.
    const touched = addEffect(stage.slide, targets, effect, chosen.one)
    // A single touched animation becomes the picked one, so the fields that follow speak of it
    // alone. After several none is picked, and the fields speak of all that belong to the
    // selection.
    chosen.pick(touched.length === 1 ? touched[0] : undefined)
    stage.changed([])
    return previews.animations()
  }
  // The class must match too, as fade, fly, zoom and appear are offered both for coming and for
  // going.
  const isGiven = ({ cls, fx }: Effect) => chosen.all.some(anim => anim.cls === cls && anim.fx === fx)

  // Keyed by the command names that the tab's columns list, such as inFade, so a new entry in
  // EFFECT_CLASSES gets its button and its command together.
  const effects = EFFECT_CLASSES.flatMap(({ cls, effects: offered }) =>
    offered.map((effect): [string, Command<Stage>] => [
      effect.command,
      {
        label: effect.label,
        icon: icon(effect.icon, `fx-${cls}`),
        ready: stage => !stage.master && stage.selection.els.length > 0,
        on: () => isGiven(effect),
        run: stage => give(stage, effect),
      },
    ]),
  )
  return {
    ...Object.fromEntries(effects),
    animMenu: {
      label: 'Animatsiya...',
      icon: 'movePreview',
      run(stage) {
        const rows = EFFECT_CLASSES.flatMap(({ cls, label, effects: offered }): MenuItem[] => [
          { header: _t(label) },
          ...offered.map(effect => ({
            label: _t(effect.label),
            icon: icon(effect.icon, `fx-${cls}`),
            action: () => give(stage, effect),
          })),
        ])
        // It comes from the menu of an element, and opens over that.
        const { left = 0, top = 0 } = boxOf(stage) ?? {}
        // An element that begins beyond the left or top of the window would take the menu along: a
        // left of -40 counts as 0 and gives x = 16. Without a node on the stage the menu opens at
        // 16, 16.
        menu(null, rows, { x: Math.max(0, left) + 16, y: Math.max(0, top) + 16, focus: true })
      },
    },
    anDirMenu: {
      label: 'Yoʻnalish',
      // Only the first chosen animation decides, and with none chosen this is false.
      ready: () => chosen.all.slice(0, 1).some(needsDir),
      icon: 'moveDir',
      opensMenu: true,
      run(stage, { anchor }) {
        const [first] = chosen.all
        if (!first || !needsDir(first)) return toast(_t('Bu effektning yoʻnalishi yoʻq'))
        const sides = [
          ['b', _t('Pastdan##anim')],
          ['t', _t('Yuqoridan##anim')],
          ['l', _t('Chapdan##anim')],
          ['r', _t('Oʻngdan##anim')],
        ] as const
        // The tick shows the direction of the first one, though the choice goes to all that have a
        // direction.
        choices(anchor, sides, first.dir ?? 'b', dir => {
          // The chosen ones are looked up anew when a direction is picked, not when the menu
          // opens. Those without a side are passed over, as addEffect keeps no `dir` on them
          // either.
          for (const anim of chosen.all.filter(needsDir)) anim.dir = dir
          stage.changed([])
          void previews.animations()
        })
      },
    },
    anPara: {
      label: 'Matn paragraflari bittadan (bosilganda) chiqadi',
      ready: () => chosen.all.length > 0,
      icon: 'byParagraph',
      // The first one speaks for all, here and in `run`: if it goes by paragraph and the others
      // don't, a press takes the setting from all of them.
      on: () => Boolean(chosen.all[0]?.para),
      run(stage) {
        const { all } = chosen
        if (all.length === 0) return
        // Settled before the loop, which changes the first animation itself; asked inside, the
        // answer would flip after the first round.
        const apart = !all[0]?.para
        for (const anim of all) {
          if (apart) anim.para = true
          else delete anim.para
        }
        stage.changed([])
      },
    },
    anPreview: {
      label: 'Koʻrib chiqish',
      short: 'Koʻrib\nchiqish',
      // The whole slide is played, so any animation on it is enough and none has to be chosen.
      ready: stage => Boolean(stage.slide.anims?.length),
      icon: 'movePreview',
      inReadOnly: true,
      run: previews.animations,
    },
    anRemove: {
      label: 'Animatsiyani olib tashlash',
      short: 'Olib\ntashlash',
      ready: () => chosen.all.length > 0,
      icon: 'trash',
      run(stage) {
        // Taken before the removal, as `chosen.all` is worked out from what is still on the slide.
        const { all } = chosen
        if (all.length === 0) return
        removeAnimations(stage.slide, all)
        // The picked object is let go too; it would count as picked again if that same object came
        // back to the slide.
        chosen.pick(undefined)
        stage.changed([])
      },
    },
  }
}

const boxOf = ({ selection, view }: Stage): DOMRect | undefined =>
  view.nodeOf(selection.primary?.id ?? '')?.getBoundingClientRect()

/** Puts the list and the two fields to work; the ribbon must stand. */
export function startAnimationFields(stage: Stage, chosen: ChosenAnimations): void {
  // Gives back a function, which is why the setters below end in a call. The animations are looked
  // up at that call, so a field writes to what is chosen then.
  const each = (work: (anim: SlideAnimation) => void) => () => {
    for (const anim of chosen.all) work(anim)
  }
  // Shown for an animation that has no time of its own, in milliseconds; it is not stored by being
  // shown.
  const usual = ({ cls }: SlideAnimation) => (cls === 'emph' ? 1000 : 500)
  const field = (id: string, value: (anim: SlideAnimation) => string, set: (text: string) => void) =>
    startField(stage, id, {
      // With several chosen the field shows the first one's value, while a new value is written to
      // all. With none chosen there is no value.
      value: () => chosen.all[0] && value(chosen.all[0]),
      set: (_slide, text) => set(text),
    })

  field(
    'anStart',
    ({ start = 'click' }) => start,
    start =>
      each(anim => {
        anim.start = start as AnimationStart
      })(),
  )
  field(
    'anDur',
    anim => showSeconds(anim.dur ?? usual(anim)),
    text => {
      // Text that is no time leaves the durations alone. "1,5" is stored as 1500, "0" is raised to
      // 60 and "45" lowered to 20000.
      const ms = readSeconds(text)
      if (ms !== undefined)
        each(anim => {
          anim.dur = within(ms, 60, 20_000)
        })()
    },
  )
  field(
    'anDelay',
    ({ delay = 0 }) => showSeconds(delay),
    text => {
      const ms = readSeconds(text)
      each(anim => {
        // Zero, an empty field and text that is no time all take the delay away, so no delay is
        // stored as a missing key and not as 0. The longest is a minute.
        if (ms) anim.delay = Math.min(60_000, ms)
        else delete anim.delay
      })()
    },
  )
}
