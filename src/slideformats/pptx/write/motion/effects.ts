// What an animation does to its target, as the presets of presentation files: the behaviours that play one after the
// other or together, each aimed at the same target.
import type { SlideAnimation } from '../../../../deck/types'

/**
 * `id` and `subtype` are written as they are into the time node around the effect, while
 * `behaviours` gives the elements inside it. Each call of `node` takes a new id from the caller,
 * so its result belongs in one behaviour and must not be used twice.
 */
export interface Preset {
  id: number
  subtype: number
  /** `node` makes the time node of a behaviour. */
  behaviours(target: string, duration: number, node: TimeNode): string[]
}
/** A time node that lasts so long; `delay` moves its start. */
export type TimeNode = (duration: number, options?: { delay?: number; hold?: boolean }) => string

/**
 * The subtype of wipes and flights names the side by these numbers.
 */
const SIDES = { t: 1, r: 2, b: 4, l: 8 } as const
/** The way in which a wipe moves, named by the side that it comes from. */
const WIPES = { t: 'up', r: 'right', b: 'down', l: 'left' } as const
/**
 * The axis to move along and the place just off the slide. Positions are those of the shape's
 * centre, in shares of the slide: a shape 0.2 wide leaves to the right at 1 + 0.1 = 1.1, where its
 * left edge touches the slide's right one.
 */
const OUTSIDE = {
  t: ['ppt_y', '0-#ppt_h/2'],
  r: ['ppt_x', '1+#ppt_w/2'],
  b: ['ppt_y', '1+#ppt_h/2'],
  l: ['ppt_x', '0-#ppt_w/2'],
} as const

/**
 * `cls` decides first: playing ignores `fx`, and an emphasis other than `spin` grows. Just
 * entrances and exits look at `fx` and `dir`.
 */
export function presetOf({ cls, fx, dir = 'b' }: SlideAnimation): Preset {
  if (cls === 'play') return PLAY
  if (cls === 'emph') return fx === 'spin' ? SPIN : GROW
  const comes = cls === 'in'
  switch (fx) {
    case 'appear':
      // Bypasses `shown`, as the switch of visibility is the whole effect. It takes 1 ms whatever
      // duration is asked for.
      return {
        id: 1,
        subtype: 0,
        behaviours: (target, _, node) => [visibility(comes, target, node(1, { delay: 0, hold: true }))],
      }
    case 'wipe':
      return shown(22, SIDES[dir], comes, filter(comes, `wipe(${WIPES[dir]})`))
    case 'split':
      return shown(16, 21, comes, filter(comes, comes ? 'barn(inVertical)' : 'barn(outVertical)'))
    case 'zoom':
      // Width and height run between 0 and the shape's own size while it fades.
      return shown(53, 16, comes, (target, duration, node) => [
        ...['ppt_w', 'ppt_h'].map(name =>
          movement(name, ends(comes, '0', `#${name}`), target, node(duration, { hold: true })),
        ),
        ...filter(comes, 'fade')(target, duration, node),
      ])
    case 'fly': {
      const [axis, outside] = OUTSIDE[dir]
      // The axis that doesn't move is still written, from its own value to the same value.
      const other = axis === 'ppt_y' ? 'ppt_x' : 'ppt_y'
      return shown(2, SIDES[dir], comes, (target, duration, node) => [
        movement(other, [`#${other}`, `#${other}`], target, node(duration, { hold: true })),
        movement(axis, ends(comes, outside, `#${axis}`), target, node(duration, { hold: true })),
      ])
    }
    // Takes `fade` and every effect without a case above.
    default:
      return shown(10, 0, comes, filter(comes, 'fade'))
  }
}

/**
 * An exit is the entrance backwards, so the two ends change places.
 */
const ends = (comes: boolean, away: string, here: string): [string, string] =>
  comes ? [away, here] : [here, away]

/** What comes is visible from the start, what goes is hidden at the end. */
const shown = (id: number, subtype: number, comes: boolean, behaviours: Preset['behaviours']): Preset => ({
  id,
  subtype,
  behaviours(target, duration, node) {
    if (comes)
      return [
        visibility(true, target, node(1, { delay: 0, hold: true })),
        ...behaviours(target, duration, node),
      ]
    // The hiding lasts 1 ms and starts 1 ms before the end: at 499 for an effect of 500. A
    // duration of 1 gives 0, never less.
    return [
      ...behaviours(target, duration, node),
      visibility(false, target, node(1, { delay: Math.max(0, duration - 1), hold: true })),
    ]
  },
})

const attribute = (name: string): string => `<p:attrNameLst><p:attrName>${name}</p:attrName></p:attrNameLst>`

const visibility = (visible: boolean, target: string, node: string): string =>
  `<p:set><p:cBhvr>${node}${target}${attribute('style.visibility')}</p:cBhvr><p:to><p:strVal val="${visible ? 'visible' : 'hidden'}"/></p:to></p:set>`

const filter =
  (comes: boolean, name: string): Preset['behaviours'] =>
  (target, duration, node) => [
    `<p:animEffect transition="${comes ? 'in' : 'out'}" filter="${name}"><p:cBhvr>${node(duration)}${target}</p:cBhvr></p:animEffect>`,
  ]

/**
 * Times are in thousandths of a percent of the duration, so 100,000 is its end.
 */
function movement(name: string, [from, to]: [string, string], target: string, node: string): string {
  const value = (time: number, text: string) =>
    `<p:tav tm="${time}"><p:val><p:strVal val="${text}"/></p:val></p:tav>`
  return `<p:anim calcmode="lin" valueType="num"><p:cBhvr additive="base">${node}${target}${attribute(name)}</p:cBhvr><p:tavLst>${value(0, from)}${value(100_000, to)}</p:tavLst></p:anim>`
}

const PLAY: Preset = {
  ...{ id: 1, subtype: 0 },
  behaviours: (target, duration, node) => [
    `<p:cmd type="call" cmd="playFrom(0.0)"><p:cBhvr>${node(duration, { hold: true })}${target}</p:cBhvr></p:cmd>`,
  ],
}

/**
 * Angles are in 60,000ths of a degree: 21,600,000 is one full turn.
 */
const SPIN: Preset = {
  id: 8,
  subtype: 0,
  behaviours: (target, duration, node) => [
    `<p:animRot by="21600000"><p:cBhvr>${node(duration, { hold: true })}${target}${attribute('r')}</p:cBhvr></p:animRot>`,
  ],
}

/**
 * 150,000 is 150% of the size, both ways.
 */
const GROW: Preset = {
  id: 6,
  subtype: 0,
  behaviours: (target, duration, node) => [
    `<p:animScale><p:cBhvr>${node(duration, { hold: true })}${target}</p:cBhvr><p:by x="150000" y="150000"/></p:animScale>`,
  ],
}
