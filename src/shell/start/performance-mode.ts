// Three performance modes for strong and weak devices. The mode is fixed when the page loads, by the user's
// choice or by the power of the device. It decides the values below, which other modules read through
// `perf`, and the effects that the style sheet leaves out.

import {
  bench,
  classify,
  describeDevice,
  type Hardware,
  MODES,
  type PerformanceMode,
  processorTime,
} from '../base/device-power'
import { h } from '../base/dom'
import { native } from '../base/native'
import { readSetting, writeSetting } from '../base/settings-store'
import { _t } from '../texts/translate'
import { toast } from '../ui/toast'

/** Values for light, normal and high. Times in ms. */
export const KNOBS = {
  /** Rest after typing before page boundaries are found again. */
  pagesIdle: [700, 250, 150],
  /** Rest before the spell check, and before changed words are marked. */
  spellDelay: [3500, 1200, 800],
  spellPaint: [600, 150, 120],
  /** From a change to its write, and the longest time without one while changes go on. */
  autosaveDelay: [1500, 350, 350],
  autosaveMaxWait: [8000, 2000, 2000],
  /** Margins around the window within which PDF pages are drawn, and beyond which they are given up. */
  pdfNear: ['400px 150px', '900px 300px', '1600px 500px'],
  pdfFar: ['1600px 800px', '3000px 1500px', '4500px 2000px'],
  /** From a change of a slide to its new thumbnail. */
  thumbDelay: [1200, 300, 200],
} as const

export type Knob = keyof typeof KNOBS
type KnobValue<K extends Knob> = (typeof KNOBS)[K][number] extends string ? string : number

const CHOICE_KEY = 'kelvara.perf'

let mode: PerformanceMode | undefined
let automatic: PerformanceMode | undefined
let hardware: Hardware = {}

/** The value of the current mode; the fallback where no mode is set, as in a worker. */
export function perf<K extends Knob>(knob: K, fallback: KnobValue<K>): KnobValue<K> {
  return mode ? (KNOBS[knob][MODES.indexOf(mode)] as KnobValue<K>) : fallback
}

/** Chooses the mode of this page and marks the root element with it. */
export function startPerformanceMode(): void {
  hardware = describeDevice()
  automatic = undefined
  const forced = native()?.perf?.forced
  const choice = performanceChoice()
  mode = choice !== 'auto' ? choice : isMode(forced) ? forced : automaticMode()
  const root = document.documentElement
  root.classList.remove(...MODES.map(name => `perf-${name}`))
  root.classList.add(`perf-${mode}`)
  root.dataset.perf = mode
}

/** What the user chose; anything unknown in the store counts as automatic. */
export function performanceChoice(): PerformanceMode | 'auto' {
  const stored = readSetting(CHOICE_KEY)
  return isMode(stored) ? stored : 'auto'
}

/** Keeps the user's choice for the next page; this one keeps its mode. */
export function choosePerformance(choice: string): void {
  if (choice !== 'auto' && !isMode(choice)) return
  writeSetting(CHOICE_KEY, choice)
  try {
    native()?.perf?.set?.(choice)
  } catch {
    // The shell's own part is an extra: the page has the choice.
  }
}

/** The mode that fits the device, worked out once for each page. */
export function automaticMode(): PerformanceMode {
  if (!automatic) {
    hardware.bench = processorTime()
    automatic = classify(hardware)
  }
  return automatic
}

/** The row of the About box in which the user chooses the mode. */
export function performanceControl(): HTMLElement {
  const choice = performanceChoice()
  const list = h(
    'select',
    { id: 'aboutPerf', class: 'sel' },
    h('option', { value: 'auto' }, _t('Avtomatik ({mode})', { mode: modeLabel(automaticMode()) })),
    MODES.map(name => h('option', { value: name }, modeLabel(name))),
  )
  list.value = choice
  list.addEventListener('change', () => {
    choosePerformance(list.value)
    toast(_t('Unumdorlik rejimi oʻzgardi. Toʻliq kuchga kirishi uchun dasturni qayta oching.'), 4000)
  })
  return h(
    'div',
    { class: 'about-row about-perf' },
    h('label', { for: list.id }, h('b', null, `${_t('Unumdorlik rejimi')}:`)),
    ' ',
    list,
    ' ',
    h(
      'span',
      { class: 'about-muted' },
      _t(
        '«Yengil» — eski va kuchsiz kompyuterlar uchun: animatsiya va soyalarsiz, fon ishlari kamroq. Hozir: {mode}.',
        { mode: modeLabel(mode ?? 'oddiy') },
      ),
    ),
  )
}

const isMode = (value: unknown): value is PerformanceMode => MODES.some(name => name === value)

function modeLabel(name: PerformanceMode): string {
  if (name === 'yengil') return _t('Yengil##perf')
  return name === 'kuchli' ? _t('Kuchli##perf') : _t('Oddiy##perf')
}

/** What the page publishes. */
export const KelvaraPerf = {
  MODES,
  KNOBS,
  classify,
  bench,
  get mode() {
    return mode ?? 'oddiy'
  },
  get hw() {
    return hardware
  },
  choice: performanceChoice,
  autoMode: automaticMode,
  set: choosePerformance,
  get: (knob: string) =>
    Object.hasOwn(KNOBS, knob) ? KNOBS[knob as Knob][MODES.indexOf(mode ?? 'oddiy')] : undefined,
  control: performanceControl,
}
