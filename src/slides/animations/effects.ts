// The effects that the editor offers, with their names. The same effect may come, go or stand out.
import type { SlideAnimation } from '../../deck/types'
import type { Effect } from './edit/animations'

export interface OfferedEffect extends Effect {
  /** The name of its command. */
  command: string
  icon: string
  label: string
}

const effect = (
  cls: SlideAnimation['cls'],
  fx: SlideAnimation['fx'],
  label: string,
  name = `${fx[0]?.toUpperCase()}${fx.slice(1)}`,
): OfferedEffect => ({ cls, fx, label, icon: `fx${name}`, command: `${cls}${name}` })

export interface EffectClass {
  cls: SlideAnimation['cls']
  label: string
  effects: readonly OfferedEffect[]
}

export const EFFECT_CLASSES: readonly EffectClass[] = [
  {
    cls: 'in',
    label: 'Kirish##anim',
    effects: [
      effect('in', 'appear', 'Paydo boʻlish'),
      effect('in', 'fade', 'Soʻnish##anim'),
      effect('in', 'fly', 'Uchib kirish'),
      effect('in', 'wipe', 'Artib ochilish'),
      effect('in', 'zoom', 'Yaqinlashish'),
      effect('in', 'split', 'Ajralib ochilish'),
    ],
  },
  {
    cls: 'emph',
    label: 'Urgʻu##anim',
    effects: [effect('emph', 'spin', 'Aylanish'), effect('emph', 'grow', 'Kattalashish')],
  },
  {
    cls: 'out',
    label: 'Chiqish##anim',
    effects: [
      effect('out', 'fade', 'Soʻnish##anim'),
      effect('out', 'fly', 'Uchib chiqish'),
      effect('out', 'zoom', 'Kichrayib yoʻqolish'),
      effect('out', 'appear', 'Yoʻqolish'),
    ],
  },
]

/** The name of an effect in the list, whatever its class. */
export const FX_LABELS: Readonly<Record<string, string>> = {
  appear: 'Paydo boʻlish',
  fade: 'Soʻnish##anim',
  fly: 'Uchib kirish',
  wipe: 'Artib ochilish',
  zoom: 'Yaqinlashish',
  split: 'Ajralib ochilish',
  spin: 'Aylanish',
  grow: 'Kattalashish',
  play: 'Ijro etish',
}
